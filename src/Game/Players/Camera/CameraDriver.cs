namespace Skeinvale;

/// <summary>Places a player's camera behind its look pivot: shaken by landings, and never lost behind a wall.</summary>
public sealed class CameraDriver : Component, ILateFrame
{
    public Camera mainCamera = null!;
    public Transform lookPivot = null!;
    public FollowTarget follow = null!;
    public Transform freeLook = null!;   // while its object is active, the camera is there
    public float distance = 10;
    public float verticalFieldOfView = 60;
    public float closeUp = 6;   // nearer than this it looks at the spider itself instead of over it

    // Landings shake it; see CameraController.
    public float shakeAmplitude, shakeFrequency;

    CameraReach reach = null!;

    protected override int Order => FrameOrder.CameraDriver;

    protected override void Created() => reach = Object.Get<CameraReach>()!;

    /// <summary>The spider is somewhere else: nothing of the old place counts.</summary>
    public void Jump() => reach.Forget();

    /// <summary>Takes its place at once, also while the world is frozen.</summary>
    public void Place()
    {
        mainCamera.FieldOfView = verticalFieldOfView;
        if (freeLook.Object.IsActive)
        {
            mainCamera.Transform.SetWorld(freeLook.Position, freeLook.Rotation);
            return;
        }
        var rotation = lookPivot.Rotation;
        var pivot = lookPivot.Position;
        var back = -Vector3.Transform(Vector3.UnitZ, rotation);
        float free = reach.Find(follow.Body, pivot, back, distance, out float rise);
        // Without this a spider near the camera would sit below the picture's edge.
        rise *= Math.Clamp(free / closeUp, 0.3f, 1);
        mainCamera.Transform.SetWorld(Vector3.Lerp(follow.SmoothBody, pivot, rise) + back * free, rotation * Shake());
    }

    public void LateFrame() => Place();

    /// <summary>Three slow waves that never meet: it looks like a hand, not like a machine.</summary>
    Quaternion Shake()
    {
        if (shakeAmplitude <= 0) return Quaternion.Identity;
        float t = Time.Now * shakeFrequency * MathF.Tau;
        return Turn.Angles(MathF.Sin(t) * shakeAmplitude, MathF.Sin(t * 0.79f + 1.3f) * shakeAmplitude * 0.7f, MathF.Sin(t * 1.31f + 2.1f) * shakeAmplitude * 0.5f);
    }
}
