namespace Skeinvale;

/// <summary>
/// Circles the spider with the player's camera. At first it stands where that stood, and the spider keeps its place in the picture.
/// </summary>
sealed class PhotoCamera
{
    const float Steepest = 85;          // degrees
    const float Nearest = 3.2f;         // units from the spider's middle: legs reach as far. What is still missing the lens does
    const float NearSide = 0.5f;        // units from the spider's middle to what is to be sharp
    const float Usual = 12;             // units, for whoever looked out of the spider's own eyes
    const float DetourTime = 0.1f;      // seconds to go round something
    const float ArmReach = 1;           // halves of the picture's height
    const float ArmSpeed = 0.8f;        // a second

    CameraController rig = null!;
    CameraReach reach = null!;
    float startDistance, startTilt, opened, arm;
    Vector2 start, turned;              // degrees to the right and up: where the camera looked first, and since
    Vector2 aside;                      // where the spider is seen, in units to the right and up at a distance of one
    Vector3 detour, detourVelocity;

    /// <summary>Degrees about the spider.</summary>
    public float Roll { get; set; }
    /// <summary>How often the first distance was halved; below 0, doubled.</summary>
    public float Nearer { get; set; }
    /// <summary>From the lens to what it sees of the spider first.</summary>
    public float Distance { get; private set; }

    /// <summary>Takes the camera as it stands.</summary>
    public void Begin(CameraController from)
    {
        rig = from;
        reach = from.Object.Get<CameraReach>()!;
        var (eye, body) = (rig.MainCamera.Transform, rig.FollowCameraFollowTarget.Body);
        var seen = Vector3.Transform(body - eye.Position, Quaternion.Conjugate(eye.Rotation));
        bool isSeen = seen.Z > Nearest;
        // Who looks up sees more, with the spider at the picture's lower edge: in a narrower one it would be outside.
        opened = HalfOf(rig.MainCamera.FieldOfView) / HalfOf(rig.driver.verticalFieldOfView);
        aside = isSeen ? new Vector2(seen.X, seen.Y) / seen.Z : default;
        var way = isSeen ? Turn.Unit(body - eye.Position) : eye.Forward;
        startDistance = isSeen ? seen.Length() : Usual;
        start = new Vector2(float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)),
            float.RadiansToDegrees(MathF.Asin(Math.Clamp(way.Y, -1, 1))));
        // A spider on the wall may have turned the whole view.
        startTilt = isSeen ? Turn.AngleAbout(Vector3.UnitZ, Quaternion.Conjugate(Towards(start)) * eye.Rotation * Aside(1)) : 0;
        // No aim, and no marks over anybody's head.
        rig.MainCamera.Omits = GameLayers.AllPlayerCameras.With(new LayerMask(1u << GameLayers.Sign));
        Reset();
    }

    public void End() => rig.MainCamera.Omits = default;

    public void Reset()
    {
        (turned, arm, Roll, Nearer) = (default, 0, 0, 0);
        detour = detourVelocity = default;
        Place(0);
    }

    /// <param name="by">Degrees to the right and up.</param>
    public void Look(Vector2 by)
    {
        turned += by;
        // It may have begun straight above the spider, but by hand nobody gets there.
        turned.Y = Math.Clamp(start.Y + turned.Y, MathF.Min(-Steepest, start.Y), MathF.Max(Steepest, start.Y)) - start.Y;
    }

    public void Raise(float by) => arm = Math.Clamp(arm + by * ArmSpeed * Time.RealDelta, -ArmReach, ArmReach);

    /// <param name="seconds">In which it may go round things; 0: it is there.</param>
    public void Place(float seconds)
    {
        var camera = rig.MainCamera;
        var body = rig.FollowCameraFollowTarget.Body;
        float wanted = startDistance * MathF.Pow(2, -Nearer), lens = MathF.Min(1, wanted / Nearest);
        float high = HalfOf(rig.driver.verticalFieldOfView) * opened * lens;
        camera.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(high));

        var look = Towards(start + turned);
        float distance = MathF.Max(wanted, Nearest);
        var sitter = Sitter(body, wanted);
        var pivot = sitter + Vector3.Transform(Vector3.UnitY, look) * arm * high * distance;
        var ideal = pivot - Vector3.Transform(Vector3.UnitZ, look) * distance;
        var round = reach.FindForPicture(body, ideal) - ideal;
        detour = seconds == 0 ? round : Smoothing.Approach(detour, round, ref detourVelocity, DetourTime, seconds);
        var place = ideal + detour;
        if (detour.LengthSquared() > 0.0001f) look = Turn.Look(pivot - place, Vector3.UnitY);
        Distance = Vector3.Distance(place, sitter) - NearSide;
        camera.Transform.SetWorld(place, look * Turn.About(Vector3.UnitZ, startTilt + Roll) * Quaternion.Conjugate(Aside(lens)));
    }

    /// <summary>From afar the whole spider, and close up its face: there is more to see than in a flank.</summary>
    Vector3 Sitter(Vector3 body, float wanted)
    {
        const float face = 0.65f;       // of the way to a point before its eyes
        if (rig.OwnerPlayer is not { } spider) return body;
        float close = Smoothing.Gently(Math.Clamp((2 * Nearest - wanted) / (1.5f * Nearest), 0, 1));
        return Vector3.Lerp(body,
            rig.FollowCameraFollowTarget.Eyes(Vector3.Transform(Vector3.UnitZ, spider.StableVisualRotation)),
            close * face);
    }

    static Quaternion Towards(Vector2 way) => Turn.About(Vector3.UnitY, way.X) * Turn.About(Vector3.UnitX, -way.Y);

    static float HalfOf(float fieldOfView) => MathF.Tan(float.DegreesToRadians(fieldOfView / 2));

    /// <summary>From the middle of the picture to where the spider is seen.</summary>
    Quaternion Aside(float lens) => Turn.FromTo(Vector3.UnitZ, Turn.Unit(new Vector3(aside * lens, 1)));
}
