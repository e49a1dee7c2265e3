/*
 * Prints how often players of each skill cross a room, then what the aiming search and swinging
 * cost there. Print shares the tries out among up to three games at once, and each game plays up
 * to five tries in a row before it is thrown away. SwingTry gives the figures of one try, which
 * are added up under a lock. PrintCost uses a fresh game of its own and times aiming first in the
 * bare room, then among the threads from HangWebs.
 */
using System.Globalization;
using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>Whether players of different skill get through a room on lines, and what aiming and swinging cost.</summary>
static class SwingTable
{
    const int InARow = 5, SideBySide = 3;

    public static void Print(int tries, string scene)
    {
        Console.WriteLine(SwingFigures.Head);
        foreach (var way in SwingWay.All.Where(way => way.Scene == scene))
            foreach (var skill in Skill.All)
            {
                var all = new SwingFigures();
                // Rounds up so that no try is lost: 12 tries make three rows, with seeds 1 to 5, 6
                // to 10 and 11 to 12. All skills get the same seeds and so can be compared.
                Parallel.For(0, (tries + InARow - 1) / InARow, new ParallelOptions { MaxDegreeOfParallelism = SideBySide }, row =>
                {
                    using var game = Enter(scene);
                    for (int seed = row * InARow + 1; seed <= Math.Min(tries, (row + 1) * InARow); seed++)
                    {
                        var figures = new SwingTry(game, skill, way, seed).Play();
                        lock (all) all.Add(figures);
                    }
                });
                Console.WriteLine(all.Row($"{skill.Name}, {way.Name}"));
            }
        PrintCost(scene);
    }

    static HeadlessGame Enter(string scene)
    {
        var game = new HeadlessGame(new SkeinvaleGame(), new NamedRoom(scene));
        game.Pad(0);
        game.StepUntil(static () => PlayerManager.MainPlayer != null);
        game.Step(1);
        return game;
    }

    /// <summary>
    /// Of one player's search for a target, looking about from the middle of the room; and what frames on a line allocate.
    /// </summary>
    static void PrintCost(string scene)
    {
        const int frames = 600;
        using var game = Enter(scene);
        var spider = PlayerManager.MainPlayer!;
        var web = spider.OwnerBuilder!;
        // Must come before HangWebs, whose threads stay in the room.
        Aim("a room without webs");

        spider.Respawn(new Vector3(0, 100, -20), Quaternion.Identity);
        game.Pad(0).Look(0, 1);
        game.StepFrames(40);
        game.Pad(0).Press("rightTrigger").Stick(0.4f, 1);
        // Counting starts only once the line holds and the spider is in the air; another second
        // lets the start of the swing pass.
        game.StepUntil(() => web.WebActive && spider.State == BodyMovement.MovementState.Jumping);
        game.Step(1);
        // Counts this thread alone, so work that the game gives to other threads isn't in the
        // result.
        long taken = GC.GetAllocatedBytesForCurrentThread();
        game.StepFrames(frames);
        // If the line was lost on the way, some of the frames were not on a line, which is why the
        // row says so.
        Console.WriteLine($"on a line: {(GC.GetAllocatedBytesForCurrentThread() - taken) / frames} bytes a frame, "
            + $"{(web.WebActive ? "still" : "no longer")} swinging after {frames} frames");
        game.Pad(0).Release("rightTrigger").Stick(0, 0);
        HangWebs(900);
        Aim("900 threads");

        void Aim(string among)
        {
            spider.Respawn(new Vector3(0, 60, 0), Quaternion.Identity);
            game.Pad(0).Look(0.4f, 0.1f);
            var times = new List<double>(frames);
            for (int i = 0; i < frames; i++)
            {
                game.StepFrames();
                long start = Stopwatch.GetTimestamp();
                // Calls the search once more after each frame, so that the clock covers this call
                // and not the rest of the frame.
                web.CamerasPlaced();
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            times.Sort();
            // Of 600 sorted times these are the entries at 300 and 594, so the second leaves out
            // only the five slowest.
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"aiming among {among}: median {times[frames / 2]:0.000} ms, "
                + $"one in a hundred {times[frames * 99 / 100]:0.000} ms a "
                + $"player and frame"));
        }
    }

    /// <summary>From 10 to 25 units long, all over the room.</summary>
    static void HangWebs(int threads)
    {
        var graph = WebGraphManager.Instance!;
        var floor = Scenes.FindNamed("floor")!;
        var look = new WebLoadout(Color.White, 0.5f, WebStyles.Silk.webThread);
        // A fixed seed hangs the same threads on each run, which keeps the times comparable.
        var chance = new Random(3);
        for (int i = 0; i < threads; i++)
        {
            // Starts lie within 80 of the middle in X and Z and between 10 and 100 high; the other
            // end may reach beyond that.
            var at = new Vector3(160 * chance.NextSingle() - 80, 10 + 90 * chance.NextSingle(), 160 * chance.NextSingle() - 80);
            var way = Turn.Unit(new Vector3(chance.NextSingle(), chance.NextSingle(), chance.NextSingle()) - new Vector3(0.5f))
                * (10 + 15 * chance.NextSingle());
            graph.ConnectWebJoints(graph.CreateWebJoint(floor, at), graph.CreateWebJoint(floor, at + way), playAnimation: false,
                CosmeticItemsController.GetDefaultWebIndex(), look);
        }
    }
}
