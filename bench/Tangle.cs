using System.Globalization;
using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>
/// Lets four players tie up a room at random and play with all its machines, and tells what went wrong with it: the worst that children can
/// do, for minutes or for ten hours.
/// </summary>
static class Tangle
{
    const int Players = 4;
    const int Reports = 20;             // of a long evening
    const int MostThreads = 1000;       // of a long evening: then somebody tidies up
    const float Beside = 2.5f;          // units from a machine at which somebody is set down

    public static void Run(string scene, float minutes, int seed)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new NamedRoom(scene), seed);
        game.StepUntil(static () => PlayerManager.MainPlayer != null && !SceneController.IsLoading);
        Child[] children = Child.JoinAll(game, Players, seed);
        foreach (var way in Scenes.FindAll<PlayerZone>()) way.IsArmed = way.Object.Get<Station>() != null;     // they stay in the room
        var inside = NamedRoom.Inside();
        var things = Scenes.FindAll<MovableObject>();
        foreach (var thing in things)
        {
            string name = thing.Object.SavedPath;
            thing.OnDestroy.Add(_ => Console.WriteLine($"  {name} is gone"));
        }
        var graph = WebGraphManager.Instance!;
        var steps = new List<double>();
        var watch = Stopwatch.StartNew();
        var dice = new Random(seed);
        var hung = graph.WebThreadList.ToHashSet();
        int pause = Math.Max(1, (int)minutes / Reports);
        for (int minute = 0; minute < minutes; minute++)
        {
            if (minute % pause == 0) SwitchOn();
            if (pause > 1 && graph.WebThreadList.Count > MostThreads) Sweep(graph, hung);
            SetDown(children[minute % Players].Spider, dice);
            if (minute % pause == 0) steps.Clear();
            for (int frame = 0; frame < 3600; frame++)
            {
                foreach (var child in children) child.Play(1 / 60f);
                game.StepFrames();
                steps.Add(PhysicsWorld.Current.StepMilliseconds);
                if (frame % 60 != 0) continue;
                foreach (var child in children) Check(child.Spider.Transform.Position, "a spider");
            }
            foreach (var joint in graph.WebJointList) Check(joint.Transform.Position, "a joint");
            foreach (var thing in things)
                if (thing.IsAlive()) Check(thing.Transform.Position, thing.Object.SavedPath);
            if ((minute + 1) % pause != 0) continue;
            steps.Sort();
            GC.Collect();
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"minute {minute + 1}: {graph.WebThreadList.Count} threads, "
                + $"{graph.WebJointList.Count} joints, {things.Count(static it => !it.IsAlive())} of {things.Count} things gone, "
                + $"step {steps[steps.Count / 2]:0.00} ms, 99 % {steps[steps.Count * 99 / 100]:0.0}, "
                + $"{Scenes.FindAll<Component>().Count} components, {GC.GetTotalMemory(true) / 1e6:0.0} "
                + $"MB, longest still {children.Max(static it => it.LongestStill):0} s, played {watch.Elapsed.TotalSeconds:0} s"));
        }

        void Check(Vector3 at, string what)
        {
            if (float.IsFinite(at.LengthSquared()) && inside.Contains(at)) return;
            Console.WriteLine($"  {what} is at {at}");
        }
    }

    static void Sweep(WebGraphManager graph, HashSet<WebThread> hung)
    {
        foreach (var thread in graph.WebThreadList.ToArray())
            if (!hung.Contains(thread)) graph.DestroyWebThread(thread, playAnimation: false);
    }

    static void SwitchOn()
    {
        foreach (var knob in Scenes.FindAll<Turnable>())
            if (knob.Object.Get<HingeJoint>() is { } hinge) hinge.TurnTo(1);
    }

    /// <summary>By chance nobody would find them all: each minute somebody begins anew beside a machine or a neighbour.</summary>
    static void SetDown(BodyMovement spider, Random dice)
    {
        var things = Scenes.FindAll<Component>().FindAll(static it => it is Activator or Interactable or Turnable or DeviceScreen);
        if (things.Count == 0) return;
        var thing = things[dice.Next(things.Count)].Transform;
        var place = new Collider[1];
        foreach (var way in (Vector3[])[thing.Up, -thing.Forward, thing.Forward, thing.Right, -thing.Right])
        {
            var at = thing.Position + way * Beside;
            if (Physics.OverlapSphere(at, 1, LayerMask.Of("Ground", "Movable"), place) > 0
                || Physics.CastRay(thing.Position, way, Beside, LayerMask.Of("Ground"), out _))
                continue;
            spider.Respawn(at, Quaternion.Identity);
            return;
        }
    }
}
