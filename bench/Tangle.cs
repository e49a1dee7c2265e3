using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>Lets four players tie up a room at random, and tells what went wrong with it: the worst that children can do.</summary>
static class Tangle
{
    const int Players = 4;
    const float StuckAfter = 10;   // seconds

    /// <summary>One pair of hands that presses whatever it likes.</summary>
    sealed class Child(HeadlessGame game, int number, Random dice)
    {
        static readonly (string Button, float Every, float HeldUpTo)[] habits =
        [
            ("south", 3, 0.3f), ("rightTrigger", 2.5f, 2.5f), ("leftTrigger", 9, 0.2f), ("north", 14, 0.2f), ("leftShoulder", 5, 0.2f), ("rightShoulder", 11, 1.6f),
        ];

        readonly float[] until = new float[habits.Length];
        readonly bool[] isHeld = new bool[habits.Length];
        float untilTurn, still;
        Vector3 anchor;

        public float LongestStill { get; private set; }
        public BodyMovement Spider => PlayerManager.Instance!.GetContext(number)!.Player!;

        public void Play(float time)
        {
            var pad = game.Pad(number);
            if ((untilTurn -= time) <= 0)
            {
                untilTurn = 0.4f + 2 * dice.NextSingle();
                float angle = dice.NextSingle() * MathF.Tau;
                pad.Stick(MathF.Sin(angle), MathF.Cos(angle)).Look(dice.NextSingle() * 1.2f - 0.6f, dice.NextSingle() * 0.6f - 0.3f);
            }
            for (int i = 0; i < habits.Length; i++)
            {
                if ((until[i] -= time) > 0) continue;
                var (button, every, upTo) = habits[i];
                isHeld[i] = !isHeld[i];
                until[i] = (isHeld[i] ? upTo : 2 * every) * dice.NextSingle();
                if (isHeld[i]) pad.Press(button);
                else pad.Release(button);
            }
            still = Vector3.Distance(anchor, Spider.Transform.Position) > 1.5f ? 0 : still + time;
            if (still == 0) anchor = Spider.Transform.Position;
            LongestStill = MathF.Max(LongestStill, still);
            if (still <= StuckAfter) return;
            var spider = Spider;
            Console.WriteLine($"  player {number + 1} stuck at {spider.Transform.Position:0.0}, {spider.State}, on {spider.TargetTransform.Parent?.Object.Name}, tethers {WebGraphManager.Instance!.WebThreadList.Count(PlayerManager.Instance!.GetContext(number)!.Builder!.IsHangingFrom)}");
            still = 0;
        }
    }

    public static void Run(string scene, float minutes, int seed)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new NamedRoom(scene), seed);
        game.StepUntil(static () => PlayerManager.MainPlayer != null && !SceneController.IsLoading);
        for (int i = 0; i < Players; i++) game.Pad(i);
        game.StepFrames();
        MultiplayerRegistry.ReassignDevices(MultiplayerRegistry.Get(0), [Devices.Gamepads[0]], Scheme.Gamepad);
        for (int i = 1; i < Players; i++) MultiplayerRegistry.Join([Devices.Gamepads[i]], Scheme.Gamepad);
        game.Step(1);
        var inside = NamedRoom.Inside();
        var things = Scenes.FindAll<MovableObject>();
        foreach (var thing in things)
        {
            string name = thing.Object.SavedPath;
            thing.OnDestroy.Add(_ => Console.WriteLine($"  {name} is gone"));
        }
        Child[] children = [.. Enumerable.Range(0, Players).Select(i => new Child(game, i, new Random(seed * 10 + i)))];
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
