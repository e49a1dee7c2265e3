/*
 * Tests the centipede in two respects. PrintWay plays each listed way through the climbing room
 * and follows the parts frame by frame: the gaps between them, how suddenly they turn and how
 * often they are inside something. Cost then measures frame time and allocation for four players,
 * walking and at rest, as spiders and with 8 or 32 parts each. Each run has a game of its own, so
 * nothing carries over from one to the next.
 */
using System.Globalization;
using System.Diagnostics;

namespace Skeinvale.Bench;

/// <summary>Whether a centipede stays in one piece while it walks, jumps and swings, and what it costs beside spiders.</summary>
static class CentipedeFigures
{
    /// <summary>
    /// Frames measured for each cost, 40 s at 60 a second.
    /// </summary>
    const int Frames = 2400;
    const float Thick = 0.25f;      // units that a part must have free around its middle

    /// <summary>
    /// Turned is the heading in degrees. Without a button the spider only walks forward; with one
    /// it also jumps every two seconds and then holds that button.
    /// </summary>
    static readonly (string Name, Vector3 From, float Turned, float Seconds, string? Button)[] ways =
    [
        ("walks up a wall, along the ceiling and down", new(0, 0, 25), 0, 17, null),
        ("walks round a table's edge and below it", new(15, 10.6f, 10), 0, 6, null),
        ("walks over a thin shelf", new(-36, 18.25f, 5), 90, 6, null),
        ("walks over a ball", new(-15, 0, -32), 0, 6, null),
        ("walks up stairs", new(-20, 0, 4), 0, 8, null),
        ("jumps on the floor", new(0, 0, -30), 0, 6, "south"),
        ("jumps off a table", new(15, 10.6f, 12), 180, 6, "south"),
        ("jumps off a shelf", new(-34, 18.25f, 5), 90, 6, "south"),
        ("swings", new(0, 0, -30), 0, 8, "rightTrigger"),
    ];

    public static void Print()
    {
        foreach (var (name, from, turned, seconds, button) in ways) PrintWay(name, from, turned, seconds, button);
        foreach (bool walks in (bool[])[true, false])
        {
            double spiders = 0;
            // The plain spiders have to come first, since their time is the measure for the
            // others. If they take 0.2 ms and the centipedes 0.4 ms, the four heads cost as much
            // as 8 spiders.
            foreach (int parts in (int[])[0, 8, 32])
            {
                var (time, bytes) = Cost(parts, walks);
                if (parts == 0) spiders = time;
                string what = parts == 0
                    ? "four spiders"
                    : FormattableString.Invariant($"four heads with {parts} parts, as much as {4 * time / spiders:0.0} spiders");
                Console.WriteLine(FormattableString.Invariant(
                    $"{(walks ? "walking" : "at rest")}: {what}: {time:0.000} ms a frame, {bytes} bytes in most"));
            }
        }
    }

    static void PrintWay(string name, Vector3 from, float turned, float seconds, string? button)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new ClimbingRoom());
        game.Pad(0);
        Settings.CritterMode.Set(CritterModeType.Centipede);
        game.Step(0.5f);
        var spider = PlayerManager.MainPlayer!;
        var parts = spider.Critter.centipedeBody!.Segments;
        spider.Respawn(from, Turn.Angles(0, turned, 0));
        PlayerManager.MainCameraRig!.OnRespawn();
        game.Step(1);
        game.Pad(0).Stick(0, 1).Look(0, button == "rightTrigger" ? 0.4f : 0);
        var (before, paces, found) = (new Quaternion[parts.Count], new float[parts.Count], new Collider[1]);
        for (int i = 0; i < parts.Count; i++) before[i] = parts[i].Transform.Rotation;
        var (least, most, whip, inside) = (9f, 0f, 0f, 0);
        for (int frame = 0; frame < seconds * 60; frame++)
        {
            // Within each 120 frames, south goes down at 60, and at 66 it is let go and the button
            // pressed. That one is held for 84 frames, until frame 30 of the next round.
            if (button != null && frame % 120 == 60) game.Pad(0).Press("south");
            if (button != null && frame % 120 == 66) game.Pad(0).Release("south").Press(button);
            if (button != null && frame % 120 == 30) game.Pad(0).Release(button);
            game.StepFrames();
            // The first part is measured against a point above the spider's own root, each later
            // one against the part before it.
            var ahead = spider.VisualRoot!.ToWorld(Vector3.UnitY * CentipedeSegment.Height);
            for (int i = 0; i < parts.Count; i++)
            {
                var part = parts[i].Transform;
                float apart = Vector3.Distance(ahead, part.Position), turn = Turn.Between(before[i], part.Rotation);
                (least, most) = (MathF.Min(least, apart), MathF.Max(most, apart));
                // Compares this frame's turn with the last one's: 3° after 1° gives 2, while
                // steady turning gives nothing. The first frame is left out because there is no
                // earlier turn to compare with.
                if (frame > 0) whip = MathF.Max(whip, turn - paces[i]);
                (ahead, before[i], paces[i]) = (part.Position, part.Rotation, turn);
                if (Physics.OverlapSphere(part.Position, Thick, LayerMask.Of("Ground"), found) > 0) inside++;
            }
        }
        // The share is of all checks, one for each part and frame: with 8 parts over 6 s, 2880
        // checks, of which 29 inside make about 1 %.
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name,-44} {least:0.00} to {most:0.00} units apart, "
            + $"{100 * inside / (seconds * 60 * parts.Count):0.00} % inside things, a turn grows by up to {whip:0} degrees a frame"));
    }

    static (double Time, long Bytes) Cost(int parts, bool walks)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new ClimbingRoom());
        for (int i = 0; i < 4; i++) game.Pad(i).Stick(0.3f * i, 1).Look(0.2f, 0);
        game.StepFrames();
        for (int i = 1; i < 4; i++) MultiplayerRegistry.Join([Devices.Gamepads[i]], Scheme.Gamepad);
        game.StepFrames(2);
        if (parts > 0)
            foreach (var player in PlayerManager.Instance!.Contexts)
            {
                player.Settings.SetValue((int)CritterModeType.Centipede, DefaultSettingType.CritterMode);
                player.Settings.CentipedeSegments = parts;
            }
        game.Step(8);
        // Even the runs at rest walk for 8 s first, so that the spiders have left their starting
        // places, and then get 3 s to come to a stop before measuring.
        for (int i = 0; i < 4 && !walks; i++) game.Pad(i).Stick(0, 0).Look(0, 0);
        game.Step(3);
        var (times, taken) = (new double[Frames], new long[Frames]);
        for (int i = 0; i < Frames; i++)
        {
            // Only allocations on this thread are counted; work that the game gives to other
            // threads would not show in the bytes.
            long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            game.StepFrames();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            taken[i] = GC.GetAllocatedBytesForCurrentThread() - bytes;
        }
        // Both lists are sorted for their medians, which a few slow frames or rare large
        // allocations hardly move. Time and bytes are sorted apart, so the two results need not
        // come from the same frame.
        Array.Sort(times);
        Array.Sort(taken);
        return (times[Frames / 2], taken[Frames / 2]);
    }
}
