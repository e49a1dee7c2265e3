using System.Runtime.Intrinsics;

namespace Skeinvale.Engine;

/// <summary>
/// Boxes around all threads, so that casts and loose things find the few that matter. Its shape stays until threads come or go;
/// moving only refits the boxes.
/// </summary>
internal sealed class StrandTree
{
    const int LeafSize = 4;
    /// <summary>Halved each time, more threads than there can be memory for.</summary>
    const int Deepest = 32;

    public struct Branch
    {
        public Vector3 Min, Max;
        /// <summary>Leaf: first line and how many. Else: where the second child stands (the first follows at once) and 0.</summary>
        public int First, Count;
    }

    Branch[] branches = [];
    int[] order = [];
    float[] keys = [];
    int count;

    public void Build(ReadOnlySpan<StrandNet.Line> lines, ReadOnlySpan<StrandNet.Node> nodes)
    {
        count = 0;
        if (order.Length < lines.Length) (order, keys) = (new int[lines.Length * 2], new float[lines.Length * 2]);
        for (int i = 0; i < lines.Length; i++) order[i] = i;
        if (branches.Length < lines.Length * 2) branches = new Branch[lines.Length * 4];
        if (lines.Length > 0) Split(0, lines.Length, lines, nodes);
        Refit(lines, nodes);
    }

    void Split(int from, int to, ReadOnlySpan<StrandNet.Line> lines, ReadOnlySpan<StrandNet.Node> nodes)
    {
        int own = count++;
        if (to - from <= LeafSize)
        {
            (branches[own].First, branches[own].Count) = (from, to - from);
            return;
        }
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        for (int i = from; i < to; i++)
        {
            var middle = Middle(lines[order[i]], nodes);
            (min, max) = (Vector3.Min(min, middle), Vector3.Max(max, middle));
        }
        var size = max - min;
        int axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        for (int i = from; i < to; i++) keys[i] = Middle(lines[order[i]], nodes)[axis];
        Array.Sort(keys, order, from, to - from);
        int half = (from + to) / 2;
        Split(from, half, lines, nodes);
        (branches[own].First, branches[own].Count) = (count, 0);
        Split(half, to, lines, nodes);
    }

    static Vector3 Middle(in StrandNet.Line line, ReadOnlySpan<StrandNet.Node> nodes) => (nodes[line.A].At + nodes[line.B].At) / 2;

    public void Refit(ReadOnlySpan<StrandNet.Line> lines, ReadOnlySpan<StrandNet.Node> nodes)
    {
        for (int i = count - 1; i >= 0; i--)
        {
            ref var it = ref branches[i];
            if (it.Count == 0)
            {
                it.Min = Vector3.Min(branches[i + 1].Min, branches[it.First].Min);
                it.Max = Vector3.Max(branches[i + 1].Max, branches[it.First].Max);
                continue;
            }
            Vector3 min = new(float.MaxValue), max = new(float.MinValue);
            for (int k = it.First; k < it.First + it.Count; k++)
            {
                ref readonly var line = ref lines[order[k]];
                Vector3 a = nodes[line.A].At, b = nodes[line.B].At, wide = new(line.Radius);
                min = Vector3.Min(min, Vector3.Min(a, b) - wide);
                max = Vector3.Max(max, Vector3.Max(a, b) + wide);
            }
            (it.Min, it.Max) = (min, max);
        }
    }

    /// <summary>Which boxes are worth looking into.</summary>
    public interface IReach
    {
        bool Meets(in Branch box);
    }

    /// <summary>The numbers of the lines whose boxes are met, and of some neighbours.</summary>
    public Search<T> Find<T>(T reach) where T : struct, IReach => new(this, reach);

    public ref struct Search<T>(StrandTree tree, T reach) where T : struct, IReach
    {
        [System.Runtime.CompilerServices.InlineArray(Deepest)]
        struct Stack { int first; }

        Stack open;
        int left = tree.count > 0 ? 1 : 0, at, end;

        public readonly Search<T> GetEnumerator() => this;
        public readonly int Current => tree.order[at];

        public bool MoveNext()
        {
            if (++at < end) return true;
            while (left > 0)
            {
                int branch = open[--left];
                ref readonly var it = ref tree.branches[branch];
                if (!reach.Meets(it)) continue;
                if (it.Count > 0)
                {
                    (at, end) = (it.First, it.First + it.Count);
                    return true;
                }
                open[left++] = it.First;
                open[left++] = branch + 1;
            }
            return false;
        }
    }

    /// <summary>A box.</summary>
    public readonly struct Around(Vector3 min, Vector3 max) : IReach
    {
        public bool Meets(in Branch it) =>
            it.Min.X <= max.X && it.Max.X >= min.X && it.Min.Y <= max.Y && it.Max.Y >= min.Y && it.Min.Z <= max.Z && it.Max.Z >= min.Z;
    }

    /// <summary>The way of a ball.</summary>
    /// <param name="inverse">One divided by its direction.</param>
    public readonly struct OnWay(Vector3 from, Vector3 inverse, float radius, float distance) : IReach
    {
        public bool Meets(in Branch it) =>
            Caster.IsOnWay(it.Min.AsVector128(), it.Max.AsVector128(), from.AsVector128(), inverse.AsVector128(), radius, distance);
    }
}
