/*
 * Runs the web graph of joints and threads inside headless games and checks where hung things end
 * up and which threads and joints remain. Most tests use the small yard scene built here, while
 * the last three open a second game with a larger scene. A test first steps the game so the scene
 * is up, then makes joints and ties them through the two static helpers, steps again and compares
 * heights and counts. The helpers reach the graph through its static instance, so they need a
 * running game whose scene has a manager.
 */
namespace Skeinvale.Game.Tests;

public class WebGraphTests : IDisposable
{
    /// <summary>Two posts that stay and a box that doesn't.</summary>
    sealed class Yard : SceneScript
    {
        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(60, 60), "floor");
            // Each post spans x from -11 to -9 or from 9 to 11 and is 16 high, so the tests'
            // joints at x = -9 or 9 and y = 12 sit on the inner faces.
            foreach (int x in (int[])[-10, 10]) stage.Root.Add($"post {x}", new(x, 8, 0)).SolidBox(new(2, 16, 2));
            // Its centre rests at y = 1 and its top at y = 2, which is where the tests tie it.
            stage.Root.Add("box", new(0, 1, 0)).SolidBox(new(2, 2, 2)).MakeLoose(mass: 0.3f);
            stage.Root.Add("webs").Add<WebGraphManager>();
        }
    }

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no test sees the threads of
    /// another.
    /// </summary>
    readonly HeadlessGame game = new(new SkeinvaleGame(), new Yard());

    /// <summary>
    /// Looked up on each use instead of kept, because the instance changes with the game that is
    /// running.
    /// </summary>
    static WebGraphManager Graph => WebGraphManager.Instance!;
    static readonly WebLoadout silk = new(Color.White, 0.5f, WebStyles.Silk.webThread);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The position is in world space. Without a name the joint belongs to no object and is held by
    /// its threads alone.
    /// </summary>
    static WebJoint Joint(string? on, Vector3 at) => Graph.CreateWebJoint(on == null ? null : Scenes.FindNamed(on), at);
    static WebThread Tie(WebJoint from, WebJoint to) =>
        Graph.ConnectWebJoints(from, to, playAnimation: false, CosmeticItemsController.GetDefaultWebIndex(), silk)!;

    [Fact]
    public void A_thing_hangs_from_the_threads_it_is_tied_with_and_falls_when_they_are_cut()
    {
        game.StepFrames(2);
        var box = Scenes.FindNamed("box")!;
        var knot = Joint(null, new(0, 10, 0));
        WebThread[] threads =
        [
            Tie(Joint("post -10", new(-9, 12, 0)), knot), Tie(knot, Joint("post 10", new(9, 12, 0))),
            Tie(knot, Joint("box", new(0, 2, 0)))
        ];
        game.Step(seconds: 4);
        // On the floor its centre would be at y = 1, so at least 4 means that the threads have
        // lifted it.
        Assert.InRange(box.Transform.Position.Y, 4, 11);
        Assert.Equal(3, knot.ConnectedWebJoints.Count);

        Graph.DestroyWebThread(threads[2], playAnimation: false);
        game.Step(seconds: 2);
        Assert.InRange(box.Transform.Position.Y, 0, 2);
        // The two threads to the posts still count separately. Other tests here show such a pair
        // becoming one within some seconds, so a longer step could change this number.
        Assert.Equal(2, Graph.WebThreadList.Count);
    }

    [Fact]
    public void A_thread_is_seen_to_end_on_a_round_thing_that_is_solid_like_a_box()
    {
        game.StepFrames(2);
        var ball = Scenes.FindNamed("box")!.Look("ball in a box", static kit => kit.Ball(1));
        var line = Tie(Joint("box", new(1, 2, 1)), Joint("post 10", new(9, 12, 0))).Object.Get<LineRenderer>()!;
        // Its shape is traced on another thread.
        Assert.True(SpinWait.SpinUntil(() => ball.Get<MeshRenderer>()!.FindSurface(default, 1, out _), TimeSpan.FromSeconds(30)));
        game.Step(seconds: 1.5f);       // by then it was pulled up and round
        // The tied corner is about 1.73 from the centre, the ball's surface about 1. The first
        // point belongs to the joint passed first, here the one on the box.
        Assert.InRange(Vector3.Distance(line.Points[0], ball.Transform.Position), 0.9f, 1.05f);
    }

    [Fact]
    public void Loose_ends_vanish_and_a_thread_let_go_in_its_middle_becomes_whole_like_its_longer_half()
    {
        game.StepFrames(2);
        WebJoint left = Joint("post -10", new(-9, 12, 0)), right = Joint("post 10", new(9, 12, 0)), middle = Joint(null, new(4, 12, 0)),
            end = Joint(null, new(4, 6, 0)), last = Joint(null, new(4, 3, 0));
        // From x = -9 to 4 this half is 13 long, the other only 5, so its owner and white colour
        // must win over the red.
        var longer = Tie(left, middle);
        longer.SetOwnerPlayerId(2);
        Tie(middle, right).SetColor(new Color(1, 0, 0));
        // A chain of two threads that ends in nothing. Both must go before the middle joint is
        // left with just two threads and can be joined up.
        Tie(middle, end);
        Tie(end, last);
        var held = Joint("box", new(0, 2, 0));
        Tie(left, held);
        var corner = Joint(null, new(-4, 7, 0));     // of a triangle
        // Joining these two threads at the corner would only double the one from left to held, so
        // the expected count leaves no room for them.
        Tie(left, corner);
        Tie(corner, held);
        game.Step(seconds: 8);
        Assert.Equal(2, Graph.WebThreadList.Count);     // the one that holds the box, and the whole one
        var whole = Assert.Single(right.AttachedWebThreads);
        Assert.Equal((2, Color.White), (whole.OwnerPlayerId, whole.WebColor));
        Assert.Equal([left], right.ConnectedWebJoints);
        // Left, right and held remain.
        Assert.Equal(3, Graph.WebJointList.Count);
        Assert.Empty(Scenes.FindAll<DestroyedWebThreadVisuals>());
    }

    [Fact]
    public void Nothing_falls_because_threads_become_whole_below_it()
    {
        game.StepFrames(2);
        foreach (float z in (float[])[-0.7f, 0.7f])
        {
            // The two lines run 1.4 apart, so the box, 2 wide, lies across both. Each has a knot
            // halfway, right below the box.
            var middle = Joint(null, new(0, 10, z));
            Tie(Joint("post -10", new(-9, 10, z)), middle);
            Tie(middle, Joint("post 10", new(9, 10, z)));
        }
        var box = Scenes.FindNamed("box")!;
        // The underside starts at 10.6, a short drop above the threads at 10.
        box.Get<RigidBody>()!.Teleport(new(0, 11.6f, 0), Quaternion.Identity);
        game.Step(seconds: 5);
        Assert.InRange(box.Transform.Position.Y, 9, 11.5f);
        Assert.Equal(4, Graph.WebThreadList.Count);
        // Off the threads and beyond the posts, so nothing loads the knots any more and each pair
        // may become one thread.
        box.Get<RigidBody>()!.Teleport(new(20, 1, 0), Quaternion.Identity);
        game.Step(seconds: 5);
        Assert.Equal(2, Graph.WebThreadList.Count);
    }

    [Fact]
    public void A_cut_thread_snaps_back_to_both_its_ends()
    {
        game.StepFrames(2);
        Graph.DestroyWebThread(Tie(Joint("post -10", new(-9, 12, 0)), Joint("post 10", new(9, 12, 0))), playAnimation: true);
        game.StepFrames(6);
        var rests = Scenes.FindAll<DestroyedWebThreadVisuals>()
            .ConvertAll(static rest => rest.Object.Get<LineRenderer>()!.Points.ToArray());
        // Each remnant starts at its own post. The cast cuts off decimals, and sorting makes the
        // order of finding irrelevant.
        Assert.Equal([-9, 9], rests.ConvertAll(static points => (int)points[0].X).Order());
        Assert.All(rests, static points => Assert.InRange(Vector3.Distance(points[0], points[^1]), 3, 15));
        game.StepFrames(12);
        Assert.Empty(Scenes.FindAll<DestroyedWebThreadVisuals>());
    }

    [Fact]
    public void A_web_goes_with_the_thing_it_is_tied_to()
    {
        game.StepFrames(2);
        var thread = Tie(Joint("post 10", new(9, 12, 0)), Joint("box", new(0, 2, 0)));
        Scenes.FindNamed("box")!.Get<MovableObject>()!.DestroySafely();
        // No step lies between, so the remnants must already exist when the call returns.
        Assert.NotEmpty(Scenes.FindAll<DestroyedWebThreadVisuals>());
        game.Step(seconds: 3);
        Assert.False(thread.IsAlive());
        Assert.Empty(Graph.WebThreadList);
        // The joint on the post goes too, although the post itself stays.
        Assert.Empty(Graph.WebJointList);
    }

    [Fact]
    public void A_web_between_two_chairs_carries_cups_and_a_spider_dips_a_little_and_comes_to_rest()
    {
        using var room = new HeadlessGame(new SkeinvaleGame(), new ThreadSheet());
        room.StepFrames(2);
        // Copied to a list so that the later checks look at these same joints, whatever the graph
        // holds by then.
        var web = Graph.WebJointList.Where(static joint => joint.IsFree).ToList();
        int threads = Graph.WebThreadList.Count;
        var cups = Scenes.FindAll<MovableObject>().FindAll(static it => it.Object.Name.StartsWith("cup"));
        room.Step(seconds: 8);
        Assert.Equal(threads, Graph.WebThreadList.Count);
        Assert.Equal(5, cups.Count);
        Assert.All(cups, static cup => Assert.InRange(cup.Transform.Position.Y, 18, 26));
        Assert.Equal("web thread", Scenes.Find<BodyMovement>()!.TargetTransform.Parent!.Object.Name);
        Assert.InRange(web.Min(static joint => joint.Transform.Position.Y), 17, 22.9f);
        room.StepUntil(() => web.TrueForAll(static joint => joint.Knot.IsAsleep), within: 10);
    }

    sealed class WebToWalkOn : SceneScript
    {
        public override void Build(Stage stage)
        {
            new ThreadSheet().Build(stage);
            Level.AddEssentials(stage, LevelMusic.Tutorial, (new Vector3(60, 26, -8), 0));
        }
    }

    /// <summary>Elsewhere so heavy a pile is climbed, and what is climbed no web holds.</summary>
    [Theory, InlineData(90), InlineData(270)]
    public void A_pile_that_somebody_walks_at_stays_in_its_web(float heading)
    {
        using var room = new HeadlessGame(new SkeinvaleGame(), new WebToWalkOn());
        room.Pad(0);
        room.Step(5);
        var cups = Scenes.FindAll<MovableObject>().FindAll(static it => it.Object.Name.StartsWith("cup"));
        var (lower, upper) = (cups[1].GetRigidbody()!, cups[4].GetRigidbody()!);
        // The weight must be set before the pile is built, as it is the load the web has to bear.
        lower.Mass = upper.Mass = 2;
        room.Step(3);
        var turn = Turn.About(Vector3.UnitY, heading);
        // The offset turns with the heading, so the walker starts 3.4 away on one side of the cup
        // for 90 and on the opposite side for 270, facing it both times.
        PlayerManager.MainPlayer!.Respawn(lower.Position + Vector3.Transform(new(0, 1.5f, -3.4f), turn), turn);
        Scenes.Find<CameraMouseLook>()!.FacePlayerForward();
        room.Step(0.4f);
        // Stacked only now, just before the walk, with a gap of 0.05 so that the cups don't start
        // inside each other.
        upper.Teleport(lower.Position + new Vector3(0, cups[1].BoundsWith(0).Size.Y + 0.05f, 0), lower.Rotation);
        room.Pad(0).Stick(0, 1);
        room.Step(3);
        Assert.InRange(lower.Position.Y, 15, 26);
    }

    [Fact]
    public void Who_hangs_from_a_web_goes_on_hanging_and_who_leaves_takes_along_only_the_own_thread()
    {
        using var room = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        room.PlayTogether(players: 2);
        var (stays, leaves) = (
            PlayerManager.Instance!.GetContext(0)!.Builder!.PlayerWebJoint,
            PlayerManager.Instance!.GetContext(1)!.Builder!.PlayerWebJoint);
        var above = stays.Transform.Position + new Vector3(0, 20, 0);
        var middle = Joint(null, above - new Vector3(0, 10, 0));
        // The joint belongs to the floor but lies 20 above the player, which gives a fixed point
        // in mid-air.
        Tie(Joint("floor", above), middle);
        var (own, other) = (Tie(middle, stays), Tie(Joint("floor", above), leaves));
        room.Step(seconds: 5);
        MultiplayerRegistry.LeaveSlot(1);
        room.StepFrames(2);
        // Both threads held a player, but only the one tied to the player who left may be gone.
        Assert.Equal((true, false), (own.IsAlive(), other.IsAlive()));
    }
}
