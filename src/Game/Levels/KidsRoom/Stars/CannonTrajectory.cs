namespace Skeinvale;

/// <summary>Shows in stitches where the cannon's shot will fly. They grow thick where it would stay in the sky.</summary>
public sealed class CannonTrajectory : Component, IFrame
{
    public StarShooter starShooter = null!;
    public Transform shootPoint = null!;
    public int resolution = 30;             // points
    public float timeStep = 0.05f;          // seconds between them

    /// <summary>For whoever looks at the lever, and not up into the sky.</summary>
    public readonly Signal onPlaceFoundEvent = new();

    const float Thick = 2;                  // times as wide
    const float Surely = 0.9f;              // of a place's reach

    readonly List<MagneticLock> places = [];
    LineRenderer lineRenderer = null!;
    float width;
    Vector3[] points = [];
    Vector3 gravityVector;
    float mass, drag;

    protected override void Created()
    {
        lineRenderer = Object.Get<LineRenderer>()!;
        lineRenderer.IsEnabled = false;
        width = lineRenderer.Width;
    }

    protected override void FirstFrame()
    {
        var cannonballTemplate = Star.In().Sample.Object.Get<RigidBody>()!;
        (mass, drag, gravityVector, points) = (cannonballTemplate.Mass, cannonballTemplate.LinearDamping, Physics.Gravity,
            new Vector3[resolution]);
        Scenes.Find<ShootingStars>()?.Object.GetAllBelow(places);
    }

    /// <summary>The star in the barrel would find a free place.</summary>
    public bool IsOnTarget { get; private set; }

    public void ShowLineRenderer(bool isShown) => (lineRenderer.IsEnabled, IsOnTarget) = (isShown, false);

    public void Frame()
    {
        if (!lineRenderer.IsEnabled) return;
        var (start, speed) = (shootPoint.Position, shootPoint.Forward * (starShooter.ShootForce / mass));
        for (int i = 0; i < points.Length; i++) points[i] = start + Flown(speed, i * timeStep);
        lineRenderer.SetPoints(points);
        bool wasOnTarget = IsOnTarget;
        IsOnTarget = MeetsPlace();
        if (IsOnTarget && !wasOnTarget) onPlaceFoundEvent.Raise();
        lineRenderer.Width = IsOnTarget ? width * Thick : width;
    }

    bool MeetsPlace()
    {
        if (!starShooter.IsStarLoaded) return false;
        foreach (var place in places)
            if (place.State == MagneticLock.MagneticLockState.Free)
                foreach (var point in points)
                    if (Vector3.Distance(point, place.Transform.Position) < place.distanceThreshold * Surely) return true;
        return false;
    }

    Vector3 Flown(Vector3 speed, float time)
    {
        if (drag < 0.0001f) return speed * time + gravityVector * (time * time / 2);
        var falling = gravityVector / drag;
        return falling * time + (speed - falling) * ((1 - MathF.Exp(-drag * time)) / drag);
    }
}
