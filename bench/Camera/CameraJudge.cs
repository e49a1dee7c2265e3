namespace Skeinvale.Bench;

/// <summary>Looks at each picture of a player's camera and notes what would bother the player.</summary>
sealed class CameraJudge(CameraController rig, BodyMovement spider, float tick)
{
    const float SpiderRadius = 1.1f;
    const int DotsEvery = 6;   // pictures

    public static readonly LayerMask Solid = LayerMask.Of("Ground", "WebbedObjectWithCameraCollision", "Movable", "WebbedObject");

    public readonly CameraFigures Figures = new();

    readonly Transform eye = rig.MainCamera.Transform;
    readonly Hit[] hits = new Hit[16];
    Quaternion lookBefore = rig.MainCamera.Transform.Rotation;
    Vector3 placeBefore = spider.VisualRoot!.Position, velocity;
    Vector2 stickBefore;
    float heldFor, unlookedFor = 9, hiddenFor;

    Vector3 Up => Vector3.Transform(Vector3.UnitY, spider.StableVisualRotation);

    public void Look(Vector2 stick, bool looks)
    {
        var body = spider.VisualRoot!.Position + Up * 0.8f;
        var seen = rig.MainCamera.ToViewport(body);
        heldFor = stick == stickBefore ? heldFor + tick : 0;
        unlookedFor = looks ? 0 : unlookedFor + tick;
        velocity = Vector3.Lerp(velocity, (spider.VisualRoot.Position - placeBefore) / tick, 0.25f);

        if (unlookedFor > 0.4f) Figures.Turns.Add(Turn.Between(lookBefore, eye.Rotation) / tick);
        if (stick.Length() > 0.5f && heldFor > 0.4f && velocity.Length() > 3 && spider.State == BodyMovement.MovementState.Walking)
            Figures.Errors.Add(Error(stick, body));
        if (seen.Z > 0.1f && SpiderRadius / (seen.Z * MathF.Tan(float.DegreesToRadians(rig.MainCamera.FieldOfView / 2))) > 0.25f)
            Figures.Large++;
        if (unlookedFor > 0.4f && IsAskew()) Figures.Askew++;
        bool isOut = seen.Z <= 0 || seen.X is < 0.03f or > 0.97f || seen.Y is < 0.03f or > 0.97f;
        hiddenFor = isOut || IsHidden(body) ? hiddenFor + tick : 0;
        if (unlookedFor > 0.4f) Figures.LongestHidden = MathF.Max(Figures.LongestHidden, hiddenFor);
        if (Figures.Frames++ % DotsEvery == 0)
        {
            Figures.Looks++;
            var (dotted, covered) = LookAround(seen.Z);
            if (dotted > 0.1f) Figures.Dotted++;
            if (covered > 0.5f) Figures.Covered++;
        }
        (lookBefore, placeBefore, stickBefore) = (eye.Rotation, spider.VisualRoot.Position, stick);
    }

    /// <summary>
    /// Degrees on the surface between the spider's way and the one the stick asks for: up the picture and to its right, as they lie
    /// on that surface. Where it is seen so flat that this means little, straight on from the viewer counts as well.
    /// </summary>
    float Error(Vector2 stick, Vector3 body)
    {
        var up = Up;
        var way = Turn.Unit(velocity.OnPlane(up));
        var at = eye.DirectionToLocal(body - eye.Position);
        var one = Turn.Unit(Vector3.Cross(up, MathF.Abs(up.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
        var two = Vector3.Cross(up, one);
        Vector2 a = InPicture(one), b = InPicture(two);
        float area = a.X * b.Y - a.Y * b.X, error = 180;
        if (MathF.Abs(area) > 0.02f) error = Between(Turn.Unit((one * b.Y - two * a.Y) / area), Turn.Unit((two * a.X - one * b.X) / area));
        if (MathF.Abs(Vector3.Dot(eye.Forward, up)) >= 0.75f) return error;

        // Away from the viewer, up the picture, and on a wall beside the viewer all between them.
        Vector3 away = Turn.Unit(eye.Forward.OnPlane(up)), higher = Turn.Unit(eye.Up.OnPlane(up));
        int steps = Vector3.Dot(away, higher) > -0.2f ? 10 : 1;
        for (int i = 0; i <= steps; i++)
        {
            var ahead = Turn.Unit(Vector3.Lerp(away, higher, (float)i / steps));
            var right = Vector3.Cross(up, ahead);
            if (up.Y < -0.5f && Vector3.Dot(right, eye.Right) < 0) right = -right;
            error = MathF.Min(error, Between(right, ahead));
        }
        return error;

        float Between(Vector3 right, Vector3 ahead) => Turn.Between(right * stick.X + ahead * stick.Y, way);

        Vector2 InPicture(Vector3 move)
        {
            var local = eye.DirectionToLocal(move);
            return new(local.X - at.X / at.Z * local.Z, local.Y - at.Y / at.Z * local.Z);
        }
    }

    /// <summary>The wall it is on lies slantwise in the picture, and nobody sees where up is.</summary>
    bool IsAskew()
    {
        var level = eye.DirectionToLocal(Turn.Unit(Vector3.Cross(Up, Vector3.UnitY)));
        return MathF.Abs(Up.Y) < 0.5f && eye.Forward.Y < -0.6f && MathF.Abs(MathF.Atan(level.Y / level.X)) is > 0.5f and < 1.2f;
    }

    bool IsHidden(Vector3 body)
    {
        foreach (var part in (ReadOnlySpan<Vector3>)[body, body + Up * 0.6f, body + eye.Right * 0.7f, body - eye.Right * 0.7f])
            if (!IsBlocked(eye.Position, part) && !IsBlocked(part, eye.Position)) return false;
        return true;
    }

    bool IsBlocked(Vector3 from, Vector3 to)
    {
        int count = Physics.CastRay(from, to - from, Vector3.Distance(from, to), Solid, hits);
        for (int i = 0; i < count; i++)
            if (Obstacle.ThingOf(hits[i].Collider) is { } thing && rig.MainCamera.ShareOf(thing) > 0.5f) return true;
        return false;
    }

    /// <summary>Shares of the picture: half seen through, and covered by furniture and things before the spider.</summary>
    (float Dotted, float Covered) LookAround(float ahead)
    {
        const int across = 9, high = 6;
        const float ground = 1.5f;    // units before the spider that belong to where it is
        int dotted = 0, covered = 0;
        for (int x = 0; x < across; x++)
            for (int y = 0; y < high; y++)
            {
                var (from, way) = rig.MainCamera.ToRay(new((x + 0.5f) / across, (y + 0.5f) / high));
                int count = Physics.CastRay(from, way, 60, Solid, hits);
                for (int i = 0; i < count; i++)
                {
                    float share = Obstacle.ThingOf(hits[i].Collider) is { } thing
                        ? rig.MainCamera.ShareOf(thing, hits[i].Point)
                        : 1;
                    if (share <= 0.03f) continue;
                    if (share < 0.9f) dotted++;
                    else if (!Obstacle.IsHouse(hits[i].Collider) && Vector3.Dot(hits[i].Point - eye.Position, eye.Forward) < ahead - ground)
                        covered++;
                    break;
                }
            }
        return (dotted / (float)(across * high), covered / (float)(across * high));
    }
}
