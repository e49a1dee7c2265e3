namespace Skeinvale;

/// <summary>Shows in stitches where the cannon's shot will fly.</summary>
public sealed class CannonTrajectory : Component, IFrame
{
    public StarShooter starShooter = null!;
    public Transform shootPoint = null!;
    public int resolution = 30;             // points
    public float timeStep = 0.05f;          // seconds between them

    LineRenderer lineRenderer = null!;
    Vector3[] points = [];
    Vector3 gravityVector;
    float mass, drag;

    protected override void Created()
    {
        lineRenderer = Object.Get<LineRenderer>()!;
        lineRenderer.IsEnabled = false;
    }

    protected override void FirstFrame()
    {
        var cannonballTemplate = Star.In().Sample.Object.Get<RigidBody>()!;
        (mass, drag, gravityVector, points) = (cannonballTemplate.Mass, cannonballTemplate.LinearDamping, Physics.Gravity,
            new Vector3[resolution]);
    }

    public void ShowLineRenderer(bool isShown) => lineRenderer.IsEnabled = isShown;

    public void Frame()
    {
        if (!lineRenderer.IsEnabled) return;
        var (start, speed) = (shootPoint.Position, shootPoint.Forward * (starShooter.ShootForce / mass));
        for (int i = 0; i < points.Length; i++) points[i] = start + Flown(speed, i * timeStep);
        lineRenderer.SetPoints(points);
    }

    Vector3 Flown(Vector3 speed, float time)
    {
        if (drag < 0.0001f) return speed * time + gravityVector * (time * time / 2);
        var falling = gravityVector / drag;
        return falling * time + (speed - falling) * ((1 - MathF.Exp(-drag * time)) / drag);
    }
}
