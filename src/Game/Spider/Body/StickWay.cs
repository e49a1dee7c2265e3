namespace Skeinvale;

/// <summary>From stick and camera to a way on the surface that a player's spider walks on.</summary>
sealed class StickWay(BodyMovement spider)
{
    // Degrees by which the view looks down or up along a wall: up to there forward is level, and from there it leads where one looks.
    const float SlightNod = 18, ClearNod = 45;

    readonly SurfaceInputMapper mapper = new();
    readonly HeldWay held = new(spider);

    public void Forget() => held.Forget();

    public void ForgetMapping() => mapper.ResetCarriedState();

    public Vector3 Find(Vector2 stick)
    {
        var up = spider.Up;
        var camera = spider.View?.MainCamera.OrNull()?.Transform;
        mapper.Solve(spider.ActiveMovementInputMapping, up, camera, out var vertical, out var horizontal);
        vertical = vertical.OnPlane(up);
        horizontal = horizontal.OnPlane(up);
        if (camera != null && LookedDownOn(camera) is > 0 and var down)
        {
            vertical = Vector3.Lerp(vertical, camera.Up.OnPlane(up), down);
            horizontal = Vector3.Lerp(horizontal, camera.Right.OnPlane(up), down);
        }
        if (LooksOutOfWall(out var over) is > 0 and var past)
        {
            vertical = Vector3.Lerp(vertical, over, past);
            horizontal = Vector3.Lerp(horizontal, Vector3.Cross(up, over), past);
        }
        float clarity = (vertical * stick.Y + horizontal * stick.X).Length() / MathF.Max(stick.Length(), 0.01f);
        var level = Turn.About(up, NodBeside(camera));
        vertical = Vector3.Transform(Turn.Unit(vertical), level);
        horizontal = Vector3.Transform(Turn.Unit(horizontal), level);
        return held.Follow(stick, vertical, horizontal, clarity);
    }

    /// <summary>
    /// How clearly one looks down a wall ahead, from 0 to 1: away from the viewer is down the picture there, and "up" means up.
    /// </summary>
    float LookedDownOn(Transform camera)
    {
        var up = spider.Up;
        bool isWallAhead = MathF.Abs(up.Y) < 0.5f && Vector3.Dot(up, camera.Forward) < 0;
        if (!isWallAhead || spider.OwnControlSettings.CameraUsesSpiderUp) return 0;
        return Math.Clamp((-Vector3.Dot(up, camera.Up) - 0.5f) / 0.2f, 0, 1);
    }

    /// <summary>
    /// How clearly one looks from a wall into the room, from 0 to 1. Nobody can walk there: "forward" goes on as over a table's edge.
    /// </summary>
    float LooksOutOfWall(out Vector3 over)
    {
        over = default;
        var up = spider.Up;
        if (MathF.Abs(up.Y) > 0.5f || spider.OwnControlSettings.CameraUsesSpiderUp || spider.View is not { } view) return 0;
        var heading = view.InputTransform.Forward;
        float past = Vector3.Dot(heading, up);
        over = Turn.Unit((heading - past * Vector3.UnitY).OnPlane(up));
        return Math.Clamp((past - 0.25f) / 0.25f, 0, 1);
    }

    /// <summary>
    /// Degrees from where the view looks along a wall beside it to the level. It nods by itself with whoever walks there: "forward" would
    /// lead down the wall, and a held way would be askew once the view looks up again.
    /// </summary>
    float NodBeside(Transform? camera)
    {
        if (camera == null || spider.OwnControlSettings.CameraUsesSpiderUp || spider.View is not { } view) return 0;
        var up = spider.Up;
        float beside = Math.Clamp((MathF.Abs(Vector3.Dot(up, camera.Right)) - 0.8f) / 0.15f, 0, 1);
        if (beside == 0) return 0;
        float nod = Turn.Between(camera.Forward.OnPlane(up), view.InputTransform.Forward.OnPlane(up), up);
        return beside * nod * Math.Clamp((ClearNod - MathF.Abs(nod)) / (ClearNod - SlightNod), 0, 1);
    }
}
