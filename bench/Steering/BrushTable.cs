namespace Skeinvale.Bench;

/// <summary>How often somebody climbs what they only brush, and how soon who walks at something is on it.</summary>
static class BrushTable
{
    static readonly string[] rooms = ["Kitchen", "KidsRoom", "LivingRoom"];
    static readonly float[] angles = [10, 25, 40, 60, 75, 90];

    public static void Print(int tries)
    {
        var rows = new (int Brushed, int Climbed, float Seconds)[2, angles.Length];
        Parallel.ForEach(rooms, new ParallelOptions { MaxDegreeOfParallelism = 2 }, room =>
        {
            using var walk = new BrushWalk(room);
            for (int i = 0; i < tries * rows.Length; i++)
            {
                int size = i % 2, k = i / 2 % angles.Length;
                bool isUp = walk.Pass(i + 1, isSmall: size == 0, angles[k]);
                var took = walk.Climb(i + 1, isSmall: size == 0, angles[k]);
                lock (rows)
                {
                    ref var row = ref rows[size, k];
                    if (isUp) row.Brushed++;
                    if (took != null) row.Climbed++;
                    row.Seconds += took ?? 0;
                }
            }
        });
        Console.WriteLine("                  past it, and up it goes    held at it, and up there after");
        for (int size = 0; size < 2; size++)
            for (int k = 0; k < angles.Length; k++)
            {
                var (brushed, climbed, seconds) = rows[size, k];
                Console.WriteLine($"{(size == 0 ? "small" : "long")} things, {angles[k]}°".PadRight(22)
                    + FormattableString.Invariant($"{100f * brushed / (tries * rooms.Length),15:0} %")
                    + FormattableString.Invariant($"{100f * climbed / (tries * rooms.Length),20:0} %")
                    + FormattableString.Invariant($"{seconds / MathF.Max(1, climbed),10:0.00} s"));
            }
    }
}
