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
    public float frame = 0.8f;           // share of the picture within which the spider stays
    public float turnTime = 0.12f;       // seconds to turn after it
    public float firstPerson = 1;        // from this distance on it slips into the spider's eyes
    public float closeUp = 6;            // nearer than this it looks at the spider itself instead of over it

    // Landings shake it; see CameraController.
    public float shakeAmplitude, shakeFrequency;

    CameraReach reach = null!;
    Vector2 turned, turnVelocity;   // degrees

    protected override int Order => FrameOrder.CameraDriver;

    protected override void Created() => reach = Object.Get<CameraReach>()!;

    /// <summary>The spider is somewhere else: nothing of the old place counts.</summary>
    public void Jump()
    {
        reach.Forget();
        turned = turnVelocity = default;
    }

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
        var place = Vector3.Lerp(follow.SmoothBody, pivot, rise) + back * free;
        if (distance < firstPerson) place = Vector3.Lerp(reach.Towards(follow.Body, follow.Eyes), place, distance / firstPerson);
        place = reach.Outside(follow.Body, follow.Up, place, distance);
        mainCamera.Transform.SetWorld(place, KeepInView(follow.Body - place, rotation) * Shake());
    }

    public void LateFrame() => Place();

    /// <summary>Turns after a spider that would leave the picture: a fall, or a corner without room.</summary>
    Quaternion KeepInView(Vector3 spider, Quaternion rotation)
    {
        var seen = Vector3.Transform(spider, Quaternion.Conjugate(rotation));
        float high = MathF.Tan(float.DegreesToRadians(verticalFieldOfView / 2)) * frame, wide = high * mainCamera.Aspect;
        var beyond = Vector2.Zero;
        if (seen.LengthSquared() > 1)
        {
            beyond.X = Beyond(MathF.Atan2(seen.X, seen.Z), wide);
            seen = Vector3.Transform(seen, Turn.Angles(0, -beyond.X, 0));     // how high it then is in the picture
            beyond.Y = Beyond(MathF.Atan2(seen.Y, seen.Z), high);
        }
        turned = Smoothing.Approach(turned, beyond, ref turnVelocity, turnTime, Time.Delta);
        return rotation * Turn.Angles(-turned.Y, turned.X, 0);

        static float Beyond(float angle, float tangent) => float.RadiansToDegrees(angle - Math.Clamp(angle, -MathF.Atan(tangent), MathF.Atan(tangent)));
    }

    /// <summary>Three slow waves that never meet: it looks like a hand, not like a machine.</summary>
    Quaternion Shake()
    {
        if (shakeAmplitude <= 0) return Quaternion.Identity;
        float t = Time.Now * shakeFrequency * MathF.Tau;
        return Turn.Angles(MathF.Sin(t) * shakeAmplitude, MathF.Sin(t * 0.79f + 1.3f) * shakeAmplitude * 0.7f, MathF.Sin(t * 1.31f + 2.1f) * shakeAmplitude * 0.5f);
    }
}
