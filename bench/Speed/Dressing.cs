using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>What it costs to change a spider's looks, and to draw four that have dressed up.</summary>
static class Dressing
{
    const int Times = 1000;

    public static IEnumerable<Figure> Measure(string room)
    {
        using var house = new FullHouse(room);
        var players = PlayerManager.Instance!.Contexts.Select(static player => player.Player!.spiderCustomization).ToArray();
        double bare = house.Measure().Drawing;
        var looks = players[0];

        foreach (var (what, change) in new (string, Action<float>)[]
        {
            ("colour of the body", share => looks.SetBodyColor(new Color(share, 0.5f, 0.5f))),
            ("colour of the legs", share => { for (int i = 0; i < 3; i++) looks.SetLegColor(i, new Color(share, 0.5f, 0.5f)); }),
            ("fur of the whole spider", share =>
            {
                looks.SetBodyFluffiness(share);
                for (int i = 0; i < 3; i++) looks.SetLegFluffiness(i, share);
            }),
        })
        {
            change(0);
            long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            for (int i = 0; i < Times; i++) change(i / (float)Times);
            double took = Stopwatch.GetElapsedTime(start).TotalMilliseconds / Times;
            yield return new(what, took, "limit", 0.1);
            yield return new($"{what}: memory", (GC.GetAllocatedBytesForCurrentThread() - before) / Times, "limit", 0, Unit: "B");
        }

        double longest = 0;
        foreach (var item in CosmeticItemsController.Instance!.cosmeticItemsSo)
        {
            if (item.Type == CosmeticItemType.Web) continue;
            long start = Stopwatch.GetTimestamp();
            looks.Wear(item);
            double change = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            longest = Math.Max(longest, change + house.Frame());
            house.Frame();
        }
        yield return new("the longest frame in which something new is put on", longest, "limit", 33);

        var rig = PlayerManager.MainCameraRig!;
        for (int i = 0; i < 2; i++)
        {
            long start = Stopwatch.GetTimestamp();
            rig.EnableWardrobeCamera();
            double opened = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            yield return new($"a dressing room, seen for the {(i == 0 ? "first" : "second")} time", opened + house.Frame(), "limit", 33);
            rig.DisableWardrobeCamera();
        }

        Change(50);
        long rest = Settled();
        Change(Times);
        yield return new($"memory kept by {Times} changes of clothes", Math.Max(0, Settled() - rest) / 1e6, "limit", 0.2, Unit: "MB");

        foreach (var player in players)
        {
            player.ChangeHat(1, reset: true);
            player.ChangeAccessory(34, reset: true);
            player.ChangeShoe(38, reset: true);
            player.ChangeEye(44);
            player.SetAbdomenEnabled(true);
            player.SetBodyFluffiness(1);
        }
        yield return new("handing over four dressed spiders", house.Measure().Drawing, "four bare", bare, 1.5);

        void Change(int times)
        {
            for (int i = 0; i < times; i++)
            {
                looks.ChangeHat(i % 29, reset: true);
                looks.ChangeShoe(37 + i % 6, reset: true);
                looks.ChangeAccessory(29 + i % 8, reset: true);
                looks.ChangeEye(43 + i % 5);
                if (i % 10 == 0) house.Frame();
            }
            for (int i = 0; i < 10; i++) house.Frame();
        }

        static long Settled()
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            return GC.GetTotalMemory(forceFullCollection: true);
        }
    }
}
