namespace Skeinvale.Bench;

/// <summary>
/// Finds gaps between furniture that one hardly gets out of: somebody is set down in them, who pushes the stick anywhere and jumps. Doors
/// stand open as players left them.
/// </summary>
static class Traps
{
    const float Patience = 8, Slow = 4;         // seconds until one is stuck, and those that nobody minds
    const float Away = 8;                       // units: twice a spider with its legs
    const float Body = 0.7f, Narrow = 2.5f;     // units around its middle, and from there to the walls on both sides

    static readonly Vector3[] sides = [Vector3.UnitX, Vector3.UnitZ, Turn.Unit(new(1, 0, 1)), Turn.Unit(new(1, 0, -1))];

    public static void Print(string scene, int places, int seed)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new NamedRoom(scene), seed);
        game.Pad(0);
        game.StepUntil(static () => PlayerManager.MainPlayer != null && !SceneController.IsLoading);
        game.Step(6);       // until then nothing breaks
        foreach (var way in Scenes.FindAll<PlayerZone>()) way.IsArmed = false;
        var spider = PlayerManager.MainPlayer!;
        var home = spider.Transform.Position + Vector3.UnitY * 3;
        var dice = new Random(seed);
        int stuck = 0;
        for (int i = 0; i < places; i++)
        {
            if (i % 10 == 0) OpenDoors(dice);
            game.StepFrames(10);
            var place = Gap(dice, home);
            float needed = GetOut(game, spider, place, dice);
            if (needed >= Patience) stuck++;
            if (needed < Slow) continue;
            Console.WriteLine(FormattableString.Invariant(
                $"{needed:0.0} s from {place:0.0}, now at {spider.Transform.Position:0.0}, up {spider.Up:0.0}: {Around(place)}"));
        }
        Console.WriteLine($"{scene}: stuck at {stuck} of {places} places");
    }

    /// <returns>Seconds.</returns>
    static float GetOut(HeadlessGame game, BodyMovement spider, Vector3 place, Random dice)
    {
        var pad = game.Pad(0);
        spider.OwnerBuilder!.Respawn();
        spider.Respawn(place, Turn.Angles(0, dice.NextSingle() * 360, 0));
        PlayerManager.MainCameraRig!.OnRespawn();
        game.StepFrames(10);
        int frame = 0, held = 60 * dice.Next(1, 5);
        for (; frame < Patience * 60 && Vector3.Distance(spider.Transform.Position, place) < Away; frame++)
        {
            if (frame % held == 0)
            {
                var (x, y) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
                pad.Stick(x, y);
            }
            if (frame % 90 == 45) pad.Press("south");
            if (frame % 90 == 60) pad.Release("south");
            game.StepFrames();
        }
        pad.Stick(0, 0).Release("south");
        return frame / 60f;
    }

    static void OpenDoors(Random dice)
    {
        foreach (var door in Scenes.FindAll<DoorSounds>())
        {
            if (door.Object.Get<HingeJoint>() is not { } hinge || door.Object.Get<RigidBody>() is not { IsKinematic: false } leaf) continue;
            float widest = MathF.Abs(hinge.MaxAngle) > MathF.Abs(hinge.MinAngle) ? hinge.MaxAngle : hinge.MinAngle;
            float turn = widest * (dice.Next(3) == 0 ? 0 : dice.NextSingle()) - hinge.Angle;
            leaf.Teleport(leaf.Position, leaf.Rotation * Turn.About(hinge.Axis, turn));
            leaf.Velocity = leaf.AngularVelocity = default;
        }
    }

    /// <summary>On some floor with a wall close by on two sides, and in the house.</summary>
    static Vector3 Gap(Random dice, Vector3 home)
    {
        var size = Scenes.Find<RoomSpace>()!.size;
        while (true)
        {
            var from = new Vector3(dice.NextSingle() - 0.5f, dice.NextSingle(), dice.NextSingle() - 0.5f) * size;
            if (!IsFree(from) || !Physics.CastRay(from, -Vector3.UnitY, 6, GameLayers.Solid, out var floor)) continue;
            var middle = floor.Point + Vector3.UnitY;
            bool isNarrow = Array.Exists(sides, side => IsWall(middle, side) && IsWall(middle, -side));
            if (isNarrow && IsFree(middle) && !IsBehindHouse(home, middle)) return floor.Point;
        }
    }

    static bool IsFree(Vector3 at) => Physics.OverlapSphere(at, Body, GameLayers.Solid, new Collider[1]) == 0;

    static bool IsWall(Vector3 from, Vector3 way) => Physics.CastRay(from, way, Narrow, GameLayers.Solid, out _);

    static bool IsBehindHouse(Vector3 home, Vector3 place)
    {
        var between = new Hit[32];
        int count = Physics.CastRay(home, place - home, Vector3.Distance(home, place), new(1u << GameLayers.Ground), between);
        return Array.Exists(between[..count], static it => Obstacle.IsHouse(it.Collider));
    }

    static string Around(Vector3 place)
    {
        var near = new Collider[12];
        int count = Physics.OverlapSphere(place + Vector3.UnitY, Narrow, GameLayers.Solid, near);
        return string.Join(", ", near[..count].Select(static it => it.Object.SavedPath).Distinct());
    }
}
