namespace Skeinvale.Game.Tests;

public class FollowingTests : ClimbingRoomTests
{
    static readonly Vector3 Start = new(0, 0, -20);

    NPC[] BringThree()
    {
        spider.Respawn(Start, Quaternion.Identity);
        Template<NPC>[] all = [Neighbours.Dot(), Neighbours.Dash(), Neighbours.Comma()];
        var found = new NPC[3];
        for (int i = 0; i < 3; i++)
        {
            found[i] = all[i].Spawn(at: Start + new Vector3(2 * i - 2, 0, -3));
            game.Step(0.2f);
        }
        return found;
    }

    Transform? Ahead(NPC it) => it.Object.Get<BodyMovement>()!.FollowTarget;

    [Fact]
    public void Little_ones_queue_close_the_gap_and_go_home_when_the_player_falls()
    {
        var found = BringThree();
        Assert.Equal([spider.Transform, found[0].Transform, found[1].Transform], found.Select(Ahead));

        game.Pad(0).Stick(0, 1);
        game.Step(4);
        game.Pad(0).Stick(0, 0);
        game.Step(3);
        Assert.True(Vector3.Distance(Start, spider.Transform.Position) > 25, $"{spider.Transform.Position}");
        Assert.All(found, it => Assert.True(it.IsFollowing && Vector3.Distance(it.Transform.Position, spider.Transform.Position) < 12,
            $"{it} is at {it.Transform.Position}"));

        found[1].StopFollowing();
        Assert.Equal([spider.Transform, found[1].place, found[0].Transform], found.Select(Ahead));

        GameController.Instance!.RespawnPlayer(null);
        game.Step(12);
        Assert.Empty(FollowerManager.OfMainPlayer!.Followers);
        Assert.All(found, it =>
            Assert.True(Vector3.Distance(it.Transform.Position, it.place!.Position) < 3, $"{it} is at {it.Transform.Position}"));
    }

    [Fact]
    public void A_neighbour_on_its_round_stops_for_a_visitor_and_then_goes_on_from_where_it_is()
    {
        spider.Respawn(new Vector3(30, 0, -30), Quaternion.Identity);
        var marker = spider.Object.Home!.Object.Add("round")
            .Add<SplineFollower>(static it =>
                (it.Path, it.Speed) = (
                    new Spline(closed: true, new Vector3(-10, 0, -10), new Vector3(10, 0, -10), new Vector3(10, 0, -26),
                        new Vector3(-10, 0, -26)),
                    5));
        var walker = Neighbours.MrsCrumb().Spawn(at: new(-10, 0, -10), prepare: it => it.splineFollower = marker);
        float way = Walked(walker, 4);
        Assert.InRange(way, 14, 22);

        spider.Respawn(walker.Transform.Position + new Vector3(3, 0, 0), Quaternion.Identity);
        game.Step(1.5f);
        Assert.True(
            Walked(walker, 2) < 0.5f
            && Vector3.Dot(Turn.Unit(spider.Transform.Position - walker.Transform.Position), walker.Transform.Forward) > 0.8f,
            "It looks at who came.");

        walker.Object.Get<BodyMovement>()!.Rb.Teleport(new(0, 0, -29), Quaternion.Identity);     // carried off meanwhile
        spider.Respawn(new Vector3(30, 0, 30), Quaternion.Identity);
        game.Step(3);
        Assert.True(Vector3.Distance(walker.Transform.Position, new(0, 0, -26)) < 14, $"{walker.Transform.Position}");
        Assert.InRange(Walked(walker, 3), 9, 18);
    }

    [Fact]
    public void Whoever_stops_for_a_player_can_be_talked_to()
    {
        var marker = spider.Object.Home!.Object.Add("round")
            .Add<SplineFollower>(static it =>
                (it.Path, it.Speed) = (
                    new Spline(closed: true, new Vector3(-12, 0, -14), new Vector3(12, 0, -14), new Vector3(0, 0, -26)),
                    4));
        var walker = Neighbours.MrsCrumb().Spawn(at: new(-12, 0, -14), prepare: it => it.splineFollower = marker);
        for (float aside = 0; aside <= 4; aside++)
        {
            spider.Respawn(new Vector3(30, 0, 30), Quaternion.Identity);
            game.Step(4);
            var ahead = walker.Transform.Position + Vector3.Transform(new Vector3(aside, 0, 9), walker.Transform.Rotation);
            spider.Respawn(ahead, Quaternion.Identity);
            game.StepUntil(() => walker.HasVisitor, within: 20);
            game.Step(1.5f);
            Assert.True(spider.Object.GetBelow<SpiderInteraction>()!.GetClosestInteractable() != null,
                $"{Vector3.Distance(spider.Transform.Position, walker.Transform.Position)} units away");
        }
    }

    [Fact]
    public void Nobody_leaps_away_in_the_middle_of_a_talk()
    {
        game.Dispose();
        using var kitchen = new HeadlessGame(new SkeinvaleGame(), new KitchenScene());
        kitchen.Pad(0).Stick(0, 0);
        kitchen.Step(1);
        var cook = Scenes.FindAll<WalkingNPC>().Find(static it => it.Object.Name.Contains("Crumb"))!;
        PlayerManager.MainPlayer!.Respawn(cook.Transform.Position + new Vector3(3, 0.5f, 0), Quaternion.Identity);
        kitchen.StepUntil(() => cook.HasVisitor);
        // It has waited long enough, and is on its way again.
        cook.ContinueDailyRoutine();
        cook.splineFollower!.Share += 0.5f;
        kitchen.Tap(0, "west");
        Assert.Equal(GameController.GameState.Dialogue, GameController.CurrentState);
        kitchen.Step(1);
        var at = cook.Transform.Position;
        kitchen.Step(6);
        Assert.InRange(Vector3.Distance(at, cook.Transform.Position), 0, 0.5f);
    }

    float Walked(Component who, float seconds)
    {
        float way = 0;
        for (float time = 0; time < seconds; time += 0.25f)
        {
            var before = who.Transform.Position;
            game.Step(0.25f);
            way += Vector3.Distance(before, who.Transform.Position);
        }
        return way;
    }

    /// <summary>On foot, with a leap, or, where nobody looks, however it can.</summary>
    [Theory]
    [InlineData("from the ceiling", 24, 39.9f, -14, 180)]
    [InlineData("from below the house", 0, -30, 0, 0)]
    public void Whoever_was_carried_off_finds_home(string where, float x, float y, float z, float turn)
    {
        var sitter = Neighbours.Velvet().Spawn(at: new(15, 10.7f, 10));     // on the table
        game.Step(0.5f);
        sitter.SetDown(new(x, y, z), Turn.Angles(turn, 0, 0));
        for (int i = 0; i < 60 && Vector3.Distance(sitter.Transform.Position, sitter.place!.Position) > 3; i++) game.Step(0.5f);
        Assert.True(Vector3.Distance(sitter.Transform.Position, sitter.place!.Position) <= 3,
            $"{where} only to {sitter.Transform.Position}");
    }

    [Theory]
    [InlineData("round one", 1, 40, 2.2f)]
    [InlineData("on a narrow board", 1, 2.4f, 0)]
    [InlineData("out of a crowd", 4, 40, 0)]
    public void Neighbours_walk_round_players_and_are_never_held_up_for_good(string where, int players, float breadth, float least)
    {
        game.PlayTogether(players);
        const float high = 20;
        var board = spider.Object.Home!.Object.Add("board", new(0, high - 0.5f, 0));
        board.Layer = GameLayers.Ground;
        board.Add<BoxCollider>(box => box.Size = new(breadth, 1, 40));
        Vector3 from = new(0, high, -12), goal = new(0, high, 12);
        var walker = Neighbours.Dot().Spawn(at: goal, prepare: static it => it.staysHome = true);
        game.Step(0.5f);
        walker.SetDown(from, Quaternion.Identity);
        for (int i = 0; i < players; i++)
            PlayerManager.Instance!.Contexts[i].Player!.Respawn(players == 1
                ? new(0.2f, high, 0)
                : from + Vector3.Transform(new(0, 0, 2.6f), Turn.About(Vector3.UnitY, 90 * i)), Quaternion.Identity);
        float nearest = float.MaxValue;
        for (int i = 0; i < 300 && Vector3.Distance(walker.Transform.Position, goal) > 2; i++)
        {
            game.Step(0.05f);
            nearest = MathF.Min(nearest, Vector3.Distance(walker.Transform.Position, spider.Transform.Position));
        }
        Assert.True(Vector3.Distance(walker.Transform.Position, goal) <= 2 && nearest >= least,
            $"{where}: {nearest} units from the player, it is at {walker.Transform.Position}");
    }

    [Fact]
    public void A_bee_squeezes_free_from_a_gap_that_is_too_narrow()
    {
        var room = spider.Object.Home!.Object;
        foreach (var (name, at, size) in new (string, Vector3, Vector3)[]
        {
            ("left", new(-3.4f, 20, 0), new(4, 12, 12)), ("right", new(3.4f, 20, 0), new(4, 12, 12)),
            ("back", new(0, 20, 6), new(12, 12, 1))
        })
        {
            var side = room.Add(name, at);
            side.Layer = GameLayers.Ground;
            side.Add<BoxCollider>(box => box.Size = size);
        }
        var bee = Flyers.Saffron().Spawn(at: new(0, 20, 0));
        game.Step(1);
        var goal = room.Add("goal", new(0, 20, 20)).Transform;      // the back is in between
        bee.SetFollowTarget(goal);
        game.StepUntil(() => Vector3.Distance(bee.Object.GetBelow<FlyingNPC>()!.Transform.Position, goal.Position) < 5, within: 20);
    }

    [Fact]
    public void A_bee_rests_on_its_round_and_then_goes_on()
    {
        spider.Respawn(new Vector3(30, 0, 30), Quaternion.Identity);
        Vector3 from = new(-14, 6, -14), seat = new(14, 6, -14);
        var bee = Flyers.Saffron().Spawn(at: from, prepare: it => (it.type, it.splineFollower) = (FlyingNPCType.FLYING,
            spider.Object.Home!.Object.Add("round")
                .Add<SplineFollower>(marker => (marker.Path, marker.Speed) =
                    (new Spline(closed: true, from, seat, new Vector3(0, 6, -26)), 8))));
        bee.RestAt(seat, seconds: 6);
        game.StepUntil(IsThere, within: 8);
        game.Step(5);
        Assert.True(IsThere());
        game.StepUntil(() => !IsThere(), within: 4);

        bool IsThere() => Vector3.Distance(bee.point.Position, seat) < 4;
    }

    [Fact]
    public void A_neighbour_can_be_fetched_on_a_thread_and_goes_back()
    {
        spider.Respawn(Start, Quaternion.Identity);
        var neighbour = Neighbours.Latch().Spawn(at: Start + new Vector3(0, 0, 12));
        game.Step(1);
        game.AimAt(neighbour.Object.Get<BodyMovement>()!.Rb.WorldCenterOfMass);
        game.Pad(0).Press("rightTrigger");
        float fastest = 0;
        for (int i = 0; i < 60; i++)
        {
            game.Step(0.05f);
            fastest = MathF.Max(fastest, neighbour.Object.Get<BodyMovement>()!.Rb.Velocity.Length());
        }
        Assert.InRange(Vector3.Distance(neighbour.Transform.Position, spider.Transform.Position), 0, 6);
        Assert.True(fastest < 20, $"It tumbled about at {fastest}.");
        game.Pad(0).Release("rightTrigger");
        spider.Respawn(new Vector3(30, 0, 30), Quaternion.Identity);
        game.StepUntil(() => Vector3.Distance(neighbour.Transform.Position, neighbour.place!.Position) < 2);
    }

    [Fact]
    public void A_bee_comes_along_after_a_talk_and_home_when_the_player_falls()
    {
        spider.Respawn(Start, Quaternion.Identity);
        var bee = Flyers.Saffron().Spawn(at: Start + new Vector3(4, 3, 0));
        game.Step(1);
        bee.StartFollowing();
        game.Pad(0).Stick(0, 1);
        game.Step(4);
        Assert.InRange(Vector3.Distance(bee.point.Position, spider.Transform.Position), 0, 10);
        GameController.Instance!.RespawnPlayer(null);
        game.Pad(0).Stick(0, 0);
        game.StepUntil(() => Vector3.Distance(bee.point.Position, Start + new Vector3(4, 3, 0)) < 2);
        Assert.False(bee.IsFollowing);
    }

    [Fact]
    public void A_bee_waits_over_the_water_for_a_diver()
    {
        game.Dispose();
        using var other = new HeadlessGame(new SkeinvaleGame(), new LivingRoomScene());
        other.Pad(0).Stick(0, 0);
        other.Step(1);
        var diver = PlayerManager.MainPlayer!;
        var aquarium = Scenes.FindAll<BoxCollider>().Find(static it => it.Object.Layer == GameLayers.Water)!.Bounds;
        var bee = Flyers.Saffron().Spawn(at: aquarium.Center with { Y = aquarium.Max.Y + 6 });
        diver.Respawn(aquarium.Center, Quaternion.Identity);
        bee.StartFollowing();
        other.Step(3);
        Assert.InRange(diver.Transform.Position.Y, aquarium.Min.Y - 1, aquarium.Max.Y);
        Assert.InRange(bee.point.Position.Y, aquarium.Max.Y, aquarium.Max.Y + 8);
    }

    [Fact]
    public void Who_is_hit_by_an_apple_is_knocked_off_its_feet_and_walks_back()
    {
        var neighbour = Neighbours.Latch().Spawn(at: Start);
        game.Step(1);
        Fruit.Apple().Spawn(at: Start + new Vector3(-6, 0.2f, 0)).Velocity = new Vector3(24, 2, 0);
        game.StepUntil(() => Vector3.Distance(neighbour.Transform.Position, Start) > 2, within: 2);
        game.StepUntil(() => Vector3.Distance(neighbour.Transform.Position, Start) < 2);
    }
}
