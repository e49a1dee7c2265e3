namespace Skeinvale.Bench;

/// <summary>Somebody who walks past the things on floors and tables and brushes them, or walks up to them to climb them.</summary>
sealed class BrushWalk : IDisposable
{
    const float Tick = 1 / 60f;
    const float Before = 3.5f;              // units to the thing
    const float Reaction = 0.35f;           // seconds from a thing in the way to a thumb that goes along it
    const float Past = 1, Far = 5;          // seconds and units along it, at most
    const float LeastStray = 5, MostStray = 15;     // degrees
    const float Patience = 3;               // seconds to get onto it
    const float Small = 4;                  // units; what goes on for longer is a wall

    readonly HeadlessGame game;
    readonly TestPad pad;
    readonly Box inside;
    Random dice = new(1);
    float stray, untilStray;

    /// <param name="Ground">Beside it.</param>
    /// <param name="Side">Where it faces.</param>
    /// <param name="Along">Past it.</param>
    readonly record struct Thing(Vector3 Ground, Vector3 Side, Vector3 Along);

    public BrushWalk(string scene)
    {
        game = new(new SkeinvaleGame(), new NamedRoom(scene));
        pad = game.Pad(0);
        game.StepUntil(static () => PlayerManager.MainPlayer != null && !SceneController.IsLoading);
        game.Step(1);
        foreach (var way in Scenes.FindAll<PlayerZone>()) way.IsArmed = false;
        inside = NamedRoom.Inside();
    }

    static BodyMovement Spider => PlayerManager.MainPlayer!;
    static CameraController Rig => PlayerManager.MainCameraRig!;
    static Vector3 At => Spider.Transform.Position;

    float Between(float least, float most) => least + dice.NextSingle() * (most - least);

    /// <param name="angle">Degrees between the way and the thing's side.</param>
    /// <returns>Whether it ends up on the thing.</returns>
    public bool Pass(int number, bool isSmall, float angle)
    {
        var (thing, way) = Begin(number, isSmall, angle);
        for (float now = 0; now < Before / 10 + Reaction + Past && Vector3.Dot(At - thing.Ground, thing.Along) < Far; now += Tick)
        {
            Push(now < Before / 10 + Reaction ? way : thing.Along);
            game.StepFrames();
            if (IsUp(thing)) return true;
        }
        return false;
    }

    /// <returns>Seconds until it is on it.</returns>
    public float? Climb(int number, bool isSmall, float angle)
    {
        var (thing, way) = Begin(number, isSmall, angle);
        for (float now = 0; now < Patience; now += Tick)
        {
            Push(way);
            game.StepFrames();
            if (IsUp(thing)) return now;
        }
        return null;
    }

    static bool IsUp(Thing thing) => Spider.Up.Y < 0.7f || At.Y > thing.Ground.Y + 1;

    (Thing, Vector3 Way) Begin(int number, bool isSmall, float angle)
    {
        game.Enter();
        (dice, untilStray) = (new Random(number * 7919), 0);
        pad.Stick(0, 0);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        for (int i = 0; i < 200000; i++)
        {
            if (Find(isSmall) is not { } thing) continue;
            var way = thing.Along * cos - thing.Side * sin;
            var from = thing.Ground - way * Before;
            if (!IsLevel(from) || !IsLevel(from + way * Before / 2) || !IsFree(from, way, Before - 0.3f)) continue;
            Spider.Respawn(from + new Vector3(0, 0.05f, 0),
                Turn.Angles(0, float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)) + Between(-40, 40), 0));
            game.StepFrames(4);
            Rig.OnRespawn();
            game.Step(0.7f);
            return (thing, way);
        }
        throw new InvalidOperationException("no things");
    }

    Thing? Find(bool isSmall)
    {
        var from = inside.Center + new Vector3(Between(-0.5f, 0.5f), Between(-0.5f, 0.5f), Between(-0.5f, 0.5f)) * inside.Size;
        if (!Physics.CastRay(from, -Vector3.UnitY, 40, CameraJudge.Solid, out var floor) || floor.Normal.Y < 0.97f) return null;
        if (floor.Object.Layer != GameLayers.Ground || floor.Object.GetAbove<InstantKillSurface>() != null) return null;
        var towards = Vector3.Transform(Vector3.UnitZ, Turn.About(Vector3.UnitY, Between(0, 360)));
        if (!Physics.CastRay(floor.Point + Vector3.UnitY, towards, 12, CameraJudge.Solid, out var hit)) return null;
        if (MathF.Abs(hit.Normal.Y) > 0.3f) return null;
        var side = Turn.Unit(hit.Normal with { Y = 0 });
        var along = Vector3.Cross(side, dice.Next(2) == 0 ? Vector3.UnitY : -Vector3.UnitY);
        var ground = (hit.Point + side * 0.6f) with { Y = floor.Point.Y };
        bool ends = !Physics.CastRay(ground + along * Small + Vector3.UnitY, -side, 1.5f, CameraJudge.Solid, out _);
        if (ends != isSmall || !IsFree(ground + side * 0.5f, along, 8)) return null;
        for (float far = 0; far <= 8; far += 2)
            if (!IsLevel(ground + side * 0.4f + along * far)) return null;
        return new(ground, side, along);
    }

    static bool IsFree(Vector3 from, Vector3 way, float far) =>
        !Physics.CastSphere(from + Vector3.UnitY * 1.2f, 0.5f, way, far, CameraJudge.Solid, out _)
        && Physics.OverlapSphere(from + Vector3.UnitY * 1.2f, 0.9f, CameraJudge.Solid, new Collider[1]) == 0;

    static bool IsLevel(Vector3 at) => Physics.CastRay(at + Vector3.UnitY, -Vector3.UnitY, 1.1f, CameraJudge.Solid, out var hit)
        && hit.Distance > 0.9f;

    void Push(Vector3 way)
    {
        if ((untilStray -= Tick) <= 0)
        {
            stray = Between(LeastStray, MostStray) * (dice.Next(2) * 2 - 1);
            untilStray = Between(0.4f, 1.2f);
        }
        way = Vector3.Transform(way, Turn.About(Vector3.UnitY, stray));
        pad.Stick(Vector3.Dot(way, Rig.InputTransform.Right), Vector3.Dot(way, Rig.InputTransform.Forward));
    }

    public void Dispose() => game.Dispose();
}
