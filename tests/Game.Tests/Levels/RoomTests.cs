namespace Skeinvale.Game.Tests;

/// <summary>What holds in every furnished room. One joins by a list of its things in the folder "Things", named like its scene.</summary>
public class RoomTests
{
    static readonly string lists = Path.Combine(AppContext.BaseDirectory, "Levels", "Things");

    public static TheoryData<string> Rooms =>
        [.. Directory.GetFiles(lists).Select(static file => Path.GetFileNameWithoutExtension(file)).Order()];

    static HeadlessGame Enter(string room)
    {
        var game = new HeadlessGame(new SkeinvaleGame(), new Doorstep());
        Scenes.Switch(room);
        game.StepUntil(() => Scenes.Current == room);
        return game;
    }

    /// <summary>
    /// Saves know things by the names on the way to them. New ones may join the list; who takes one out gives up what players did with it.
    /// </summary>
    [Theory, MemberData(nameof(Rooms))]
    public void Every_thing_keeps_the_name_it_is_saved_under(string room)
    {
        using var game = Enter(room);
        var names = Scenes.FindAll<MovableObject>().ConvertAll(static it => it.Object.SavedPath[(it.Object.SavedPath.IndexOf('/') + 1)..]);
        Assert.Equal(names.Distinct(), names);
        Assert.Empty(File.ReadLines(Path.Combine(lists, $"{room}.txt")).Except(names));
        int coins = LevelList.Creative.Any(level => level.SceneName == room) ? CoinController.TotalCoinsPerLevel : 0;
        Assert.Equal(Enumerable.Range(0, coins), Scenes.FindAll<InteractableCoin>().Select(static it => it.coinId).Order());
    }

    /// <summary>
    /// A spider climbs everything, so there must be something to hold on to beside a lost button, and room for it and the spider.
    /// </summary>
    [Theory, MemberData(nameof(Rooms))]
    public void Every_lost_button_can_be_reached(string room)
    {
        const float near = 4, buttonSize = 0.8f;
        using var game = Enter(room);
        var around = new Collider[32];
        Tell(Scenes.FindAll<InteractableCoin>().Where(coin => !Around(coin, near).Any())
            .Select(static coin => $"{coin.Object.Name} hovers where nobody can stand"));
        Tell(from coin in Scenes.FindAll<InteractableCoin>()
             from solid in Around(coin, buttonSize)
             where solid.Object.GetAbove<MovableObject>() == null
             select $"{coin.Object.Name} is stuck in {solid.Object.SavedPath}");

        IEnumerable<Collider> Around(InteractableCoin coin, float radius) =>
            around.Take(Physics.OverlapSphere(coin.Transform.Position, radius, LayerMask.All, around));
    }

    /// <summary>
    /// Behind each door a board is missing in the floor. Who climbs down there falls into the net, and can't walk out below the house.
    /// </summary>
    [Theory, MemberData(nameof(Rooms))]
    public void The_shaft_behind_the_wallpaper_ends_at_the_safety_net(string room)
    {
        using var game = Enter(room);
        float net = Scenes.FindNamed("safety net")!.Get<Collider>()!.Bounds.Max.Y;
        Tell(Scenes.FindAll<Collider>()
            .Where(it => !it.IsTrigger && it.Object.Transform.Parent?.Object.Name == "shaft" && it.Bounds.Min.Y > net + 0.1f)
            .Select(static it => $"{it.Object.SavedPath} ends at {it.Bounds.Min.Y:0.0}"));
    }

    /// <summary>Couches and tables are easily gone round for ever, over and under them.</summary>
    [Theory]
    [InlineData("EA_Level_LivingRoom", 150), InlineData("EA_Level_HobbyRoom", 120), InlineData("EA_Level_KidsRoom", 120)]
    public void Who_only_walks_on_from_the_start_comes_to_the_town_on_the_ceiling(string room, float high)
    {
        using var game = Enter(room);
        game.Pad(0);
        game.Step(seconds: 1);
        game.Pad(0).Stick(0, 1);
        game.StepUntil(() => PlayerManager.MainPlayer!.Transform.Position.Y > high, within: 75);
    }

    /// <summary>A single corner at no place takes the shadows from the whole room.</summary>
    [Theory, MemberData(nameof(Rooms))]
    public void Every_shape_has_its_place(string room)
    {
        using var game = Enter(room);
        Tell(Scenes.FindAll<MeshRenderer>()
            .Where(static it => it.Model != null && !float.IsFinite(it.Bounds.Size.Length() + it.Bounds.Center.Length()))
            .Select(static it => $"{it.Object.SavedPath} ends nowhere"));
    }

    [Theory, MemberData(nameof(Rooms))]
    public void Wherever_one_steps_it_sounds_like_something(string room)
    {
        using var game = Enter(room);
        var mute = Scenes.FindAll<Collider>()
            .Where(static it =>
                !it.IsTrigger && it.Object.GetAbove<BodyMovement>() == null && it.Object.GetAbove<EnvironmentMaterial>() == null);
        Assert.Equal([$"{room}/safety net"], mute.Select(static it => it.Object.SavedPath).Distinct());
    }

    [Theory, MemberData(nameof(Rooms))]
    public void Nothing_stirs_before_somebody_touches_it_and_what_is_thrown_down_comes_to_rest_in_the_room(string room)
    {
        using var game = Enter(room);
        // Fish, flies and trains have plans of their own.
        var things = Scenes.FindAll<MovableObject>()
            .FindAll(static it => it.Object.Get<FishWaterTrigger>() == null && it.Object.Get<RoundFlight>() == null
                && it.Object.Get<SplineFollower>() == null)
            .ConvertAll(static it => (Body: it.GetRigidbody()!, Place: it.Transform.Position));
        game.Step(10);
        const float settled = 0.7f;     // units: what hangs finds its balance
        Tell(things.Where(static it => !it.Body.IsAsleep || Vector3.Distance(it.Place, it.Body.Transform.Position) > settled)
            .Select(static it => $"{it.Body.Object.SavedPath} moved from {it.Place:0.0} to {it.Body.Transform.Position:0.0}"));

        // On their rounds they shove what lies in the way.
        foreach (var neighbour in Scenes.FindAll<BodyMovement>().Where(static it => !it.IsPlayer)) neighbour.Object.IsActive = false;
        var high = things.Where(static it => it.Place.Y > 20 && !it.Body.IsKinematic && it.Body.Object.Get<Joint>() == null)
            .Select(static it => it.Body).ToList();
        Assert.NotEmpty(high);
        var chance = new Random(4);
        foreach (var thing in high)
        {
            thing.Wake();
            thing.Velocity = Turn.Unit(-thing.Position with { Y = 0 }) * (12 + 16 * chance.NextSingle()) + new Vector3(0, 6, 0);
            thing.AngularVelocity = new Vector3(chance.NextSingle(), chance.NextSingle(), chance.NextSingle()) * 6;
        }
        game.Step(60);      // a jar rolls for long
        Assert.True(high.RemoveAll(static it => !it.IsAlive()) < high.Count, "most of it broke");
        high.AddRange(Scenes.FindAll<RigidBody>().Where(static it => it.Object.Name.StartsWith("piece ")));
        var floor = Scenes.FindNamed("floor")!.Get<Collider>()!.Bounds;
        Tell(high.Where(it => !IsOver(floor, it.WorldCenterOfMass))
            .Select(static it => $"{it.Object.SavedPath} left the room: {it.WorldCenterOfMass}"));
        // Whoever falls into one dances on it.
        var winds = Scenes.FindAll<WindArea>()
            .ConvertAll(static it => it.Object.Get<Collider>()!.Bounds)
            .ConvertAll(static wind => wind with { Size = wind.Size + new Vector3(4, 60, 4) });
        // Neighbours walk about, and may just have nudged something.
        high.RemoveAll(static it => it.IsAsleep);
        game.Step(10);
        Tell(high.Where(it =>
                !it.IsAsleep && it.Velocity.Length() > 0.5f && !winds.Exists(wind => Touches(wind, it.Object.Get<Collider>()!.Bounds)))
            .Select(static it => $"{it.Object.SavedPath} still moves at {it.Velocity.Length():0.0} near {it.Position}"));
    }

    /// <summary>A box dances even if only its corner is in the wind.</summary>
    static bool Touches(Box wind, Box thing) => (wind with { Size = wind.Size + thing.Size }).Contains(thing.Center);

    static bool IsOver(Box floor, Vector3 place) =>
        place.Y > -0.5f && MathF.Abs(place.X) <= floor.Max.X && MathF.Abs(place.Z) <= floor.Max.Z;

    static void Tell(IEnumerable<string> faults) => Assert.True(!faults.Any(), string.Join('\n', faults));
}
