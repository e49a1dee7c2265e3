namespace Skeinvale.Bench;

/// <summary>One thumb that only pushes forward, and another that looks round.</summary>
sealed class ForwardWalk : IDisposable
{
    const float Tick = 1 / 60f;

    readonly HeadlessGame game;
    readonly Random dice;
    readonly TestPad pad;

    public ForwardWalk(string scene, int seed)
    {
        game = new(new SkeinvaleGame(), scene == nameof(ClimbingRoom) ? new ClimbingRoom() : new NamedRoom(scene));
        dice = new(seed);
        pad = game.Pad(0);
        game.StepUntil(static () => PlayerManager.MainPlayer != null && !SceneController.IsLoading);
        game.Step(1);
    }

    static BodyMovement Spider => PlayerManager.MainPlayer!;
    static CameraController Rig => PlayerManager.MainCameraRig!;

    public Vector3 At => Spider.Transform.Position;
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Spider.StableVisualRotation);
    /// <summary>Where it went at the end of the last push.</summary>
    public Vector3 Way { get; private set; }

    /// <summary>It leans forward over a deep drop.</summary>
    public bool IsOverEdge => Vector3.Dot(Spider.MoveIntent, Up with { Y = 0 }) > 0
        && !Physics.CastRay(At + (Up with { Y = 0 }) * 4, -Vector3.UnitY, 9, CameraJudge.Solid, out _);

    public float Between(float least, float most) => least + dice.NextSingle() * (most - least);

    /// <summary>Somewhere around a place, on what is below, looking anywhere.</summary>
    public void Begin(Vector3 around, Vector2 spread)
    {
        pad.Stick(0, 0).Look(0, 0);
        var at = around + new Vector3(Between(-1, 1) * spread.X, 0, Between(-1, 1) * spread.Y);
        if (Physics.CastSphere(at, 0.3f, -Vector3.UnitY, 60, CameraJudge.Solid, out var ground)) at = ground.Point;
        Spider.Respawn(at + new Vector3(0, 0.05f, 0), Turn.Angles(0, Between(0, 360), 0));
        game.StepFrames(4);
        Rig.OnRespawn();
        game.StepFrames(40);
    }

    public bool WalkUntil(Func<Vector3, bool> isThere, float seconds)
    {
        pad.Stick(0, 1);
        for (float now = 0; now < seconds; now += Tick)
        {
            game.StepFrames();
            if (isThere(Up)) return true;
        }
        return false;
    }

    /// <returns>Whether it is still on the same surface, and moved.</returns>
    public bool Push(float seconds)
    {
        Vector3 up = Up, began = At;
        pad.Stick(0, 1);
        game.StepFrames((int)(seconds / Tick) - 6);
        var from = At;
        game.StepFrames(6);
        Way = Turn.Unit((At - from).OnPlane(Up));
        return Vector3.Dot(up, Up) > 0.97f && MathF.Abs(Vector3.Dot(At - began, up)) < 0.5f && Vector3.Distance(At, from) > 0.3f;
    }

    public void Rest(float seconds)
    {
        pad.Stick(0, 0);
        game.Step(seconds);
    }

    /// <summary>As far to the side as wanted, then a moment to see what is there.</summary>
    public void LookRound(float degrees)
    {
        var before = Turned;
        float turned = 0;
        for (int i = 0; i < 240 && MathF.Abs(turned) < MathF.Abs(degrees) - 3; i++)
        {
            pad.Look(MathF.CopySign(MathF.Abs(degrees - turned) > 30 ? 1 : 0.5f, degrees), 0);
            game.StepFrames();
            turned += Turn.Between(before, Turned, Vector3.UnitY);
            before = Turned;
        }
        pad.Look(0, 0);
        game.Step(0.3f);
    }

    static Vector3 Turned => Turn.Unit(Rig.InputTransform.Right with { Y = 0 });

    public float OffFrom(Vector3 way) => Turn.Between(way.OnPlane(Up), Way);

    /// <summary>Degrees between its way and where the player looks: into the depth, and on a wall also up the picture.</summary>
    public float OffFromLook()
    {
        var (eye, up) = (Rig.MainCamera.Transform, Up);
        Vector3 away = Turn.Unit(eye.Forward.OnPlane(up)), higher = Turn.Unit(eye.Up.OnPlane(up));
        if (MathF.Abs(up.Y) > 0.5f) return Turn.Between(MathF.Abs(eye.Forward.Y) > 0.94f ? higher : away, Way);
        float off = Turn.Between(away, Way);
        for (int i = 1; i <= 10; i++) off = MathF.Min(off, Turn.Between(Turn.Unit(Vector3.Lerp(away, higher, i / 10f)), Way));
        return off;
    }

    public void Dispose() => game.Dispose();
}
