namespace Skeinvale;

/// <summary>A fan of sphere casts with which a spider feels for the surface around it.</summary>
public sealed class RayConfigurationFan
{
    /// <summary>Turns with the way the spider wants to go, not with its body.</summary>
    public bool followDirection;
    public int numberOfRays;
    /// <summary>How far from the spider's middle the rays start, across the surface.</summary>
    public float radius;
    /// <summary>How high above the feet they start.</summary>
    public float verticalOffset;
    /// <summary>Degrees; 0 is straight ahead.</summary>
    public float directionAngle;
    /// <summary>Degrees from the first ray to the last.</summary>
    public float fanAngle;
    /// <summary>Degrees out of the surface; −90 is straight down.</summary>
    public float verticalAngle;
    public float rayLength;
    public float sphereRadius;

    internal Ray[] rays = [];

    internal readonly record struct Ray(Vector3 Origin, Vector3 Direction);
}
