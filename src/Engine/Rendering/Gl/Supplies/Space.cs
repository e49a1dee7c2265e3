namespace Skeinvale.Engine;

/// <summary>Hands out runs of a growing row of places: the first gap that is long enough.</summary>
internal sealed class Space(int size)
{
    readonly List<(int At, int Length)> gaps = [(0, size)];
    readonly int large = size * 8;

    public int Size { get; private set; } = size;

    public int Take(int length)
    {
        for (int i = 0; i < gaps.Count; i++)
        {
            var gap = gaps[i];
            if (gap.Length < length) continue;
            if (gap.Length == length) gaps.RemoveAt(i);
            else gaps[i] = (gap.At + length, gap.Length - length);
            return gap.At;
        }
        // Doubling is quickest; once it is large it would leave a furnished room 50 MB of empty places.
        int more = Math.Max(Size < large ? Size : Size / 4, length);
        Return(Size, more);
        Size += more;
        return Take(length);
    }

    public void Return(int at, int length)
    {
        if (length == 0) return;
        int i = 0;
        while (i < gaps.Count && gaps[i].At < at) i++;
        gaps.Insert(i, (at, length));
        if (i + 1 < gaps.Count && at + length == gaps[i + 1].At) Join(i);
        if (i > 0 && gaps[i - 1].At + gaps[i - 1].Length == at) Join(i - 1);

        void Join(int first)
        {
            gaps[first] = (gaps[first].At, gaps[first].Length + gaps[first + 1].Length);
            gaps.RemoveAt(first + 1);
        }
    }
}
