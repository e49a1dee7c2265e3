namespace Skeinvale.Bench;

/// <summary>Where somebody ends who sees what they want to get onto, looks at it and holds "forward".</summary>
static class StraightOn
{
    const float Tick = 1 / 60f, Patience = 12;     // seconds

    /// <param name="From">Where a row of beginnings is, up to <paramref name="To"/>.</param>
    sealed record Row(string Name, string Scene, Vector3 From, Vector3 To, Vector3 LooksAt, Func<Vector3, bool> IsThere);

    static readonly Row[] rows =
    [
        new("from the worktop to the fridge", "EA_Level_Kitchen", new(-114, 46, -79), new(-86, 46, -79), new(-101, 60, -64),
            static at => at.Y > 55 && at.Z > -65),
        new("onto the piano", "EA_Level_LivingRoom", new(14, 49.2f, 26), new(14, 49.2f, 76), new(-8, 54, 40),
            static at => at.Y > 78),
    ];

    public static void Print(int tries)
    {
        foreach (var room in rows.GroupBy(static it => it.Scene))
        {
            using var game = new HeadlessGame(new SkeinvaleGame(), new NamedRoom(room.Key));
            var pad = game.Pad(0);
            game.StepUntil(static () => PlayerManager.MainPlayer != null && !SceneController.IsLoading);
            game.Step(1);
            foreach (var row in room)
            {
                int there = 0;
                float seconds = 0;
                for (int i = 0; i < tries; i++)
                {
                    if (Play(game, pad, row, (i + 0.5f) / tries) is not { } time) continue;
                    there++;
                    seconds += time;
                }
                Console.WriteLine($"{row.Name,-32}{there,3} of {tries}, {seconds / Math.Max(1, there):0.0} s");
            }
        }
    }

    /// <returns>Seconds; none when it ended elsewhere.</returns>
    static float? Play(HeadlessGame game, TestPad pad, Row row, float share)
    {
        var spider = PlayerManager.MainPlayer!;
        pad.Stick(0, 0);
        var at = Vector3.Lerp(row.From, row.To, share);
        var way = row.LooksAt - at;
        spider.Respawn(at, Turn.Angles(0, float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), 0));
        game.StepFrames(4);
        PlayerManager.MainCameraRig!.OnRespawn();
        game.Step(0.7f);
        pad.Stick(0, 1);
        for (float now = 0; now < Patience; now += Tick)
        {
            game.StepFrames();
            if (row.IsThere(spider.Transform.Position)) return now;
        }
        return null;
    }
}
