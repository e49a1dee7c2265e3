using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>Lets four players tie up a room at random, and tells what went wrong with it: the worst that children can do.</summary>
static class Tangle
{
    const int Players = 4;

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
        for (int minute = 0; minute < minutes; minute++)
        {
            steps.Clear();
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
            steps.Sort();
            GC.Collect();
            Console.WriteLine(FormattableString.Invariant($"minute {minute + 1}: {graph.WebThreadList.Count} threads, {graph.WebJointList.Count} joints, {things.Count(static it => !it.IsAlive())} of {things.Count} things gone, step {steps[steps.Count / 2]:0.00} ms, 99 % {steps[steps.Count * 99 / 100]:0.0}, {GC.GetTotalMemory(true) / 1e6:0} MB, longest still {children.Max(static it => it.LongestStill):0} s, played {watch.Elapsed.TotalSeconds:0} s"));
        }

        void Check(Vector3 at, string what)
        {
            if (float.IsFinite(at.LengthSquared()) && inside.Contains(at)) return;
            Console.WriteLine($"  {what} is at {at}");
        }
    }
}
