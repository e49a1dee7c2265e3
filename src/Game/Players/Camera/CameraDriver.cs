namespace Skeinvale;

/// <summary>Places a player's camera behind its look pivot: shaken by landings, and never lost behind a wall.</summary>
public sealed class CameraDriver : Component, ILateFrame
{
    public Camera mainCamera = null!;
    public Transform lookPivot = null!;
    public float distance = 10;
    public Vector3 shoulderOffset;
    public float verticalFieldOfView = 60;
    public LayerMask obstacles;               // what the camera does not go through
    public float radius = 0.5f;               // room it keeps around itself
    public float nearest = 1.2f;              // it never comes closer to the pivot than this
    public float easeOutTime = 0.35f;         // seconds to back away again once the way is free

    // Landings shake it; see CameraController.
    public float shakeAmplitude, shakeFrequency;

    float clearDistance = float.MaxValue, clearVelocity;

    protected override int Order => FrameOrder.CameraDriver;

    /// <summary>Takes its place at once, also while the world is frozen.</summary>
    public void Place()
    {
        mainCamera.FieldOfView = verticalFieldOfView;
        var rotation = lookPivot.Rotation;
        var pivot = lookPivot.Position + Vector3.Transform(shoulderOffset, rotation);
        var back = -Vector3.Transform(Vector3.UnitZ, rotation);
        mainCamera.Transform.SetWorld(pivot + back * FreeDistance(pivot, back), rotation * Shake());
    }

    public void LateFrame() => Place();

    /// <summary>Comes in at once when something stands between, and backs away slowly: a post passing by does not pump the picture.</summary>
    float FreeDistance(Vector3 pivot, Vector3 back)
    {
        float free = distance;
        if (distance > nearest && Physics.CastSphere(pivot, radius, back, distance, obstacles, out var hit)) free = MathF.Max(hit.Distance, MathF.Min(nearest, distance));
        if (free <= clearDistance) (clearDistance, clearVelocity) = (free, 0);
        else clearDistance = Smoothing.Approach(clearDistance == float.MaxValue ? free : clearDistance, free, ref clearVelocity, easeOutTime, Time.Delta);
        return clearDistance;
    }

    /// <summary>Three slow waves that never meet: it looks like a hand, not like a machine.</summary>
    Quaternion Shake()
    {
        if (shakeAmplitude <= 0) return Quaternion.Identity;
        float t = Time.Now * shakeFrequency * MathF.Tau;
        return Turn.Angles(MathF.Sin(t) * shakeAmplitude, MathF.Sin(t * 0.79f + 1.3f) * shakeAmplitude * 0.7f, MathF.Sin(t * 1.31f + 2.1f) * shakeAmplitude * 0.5f);
    }
}
