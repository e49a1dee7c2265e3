using Jitter2.Collision;

namespace Skeinvale.Engine;

// Threads as aims, feet and brushes meet them.
internal sealed partial class StrandNet
{
    /// <summary>Adds the threads on a ball's way to the hits already found.</summary>
    public int Cast(Vector3 from, float radius, Vector3 direction, Vector3 inverse, float distance, LayerMask mask, Span<Hit> hits,
        int count)
    {
        KnowNew();
        if (lines.Length == 0) return count;
        foreach (int i in tree.Find(new StrandTree.OnWay(from, inverse, radius, distance)))
        {
            var strand = strandAt[i];
            if (strand.Place != i || !mask.Has(strand.Object.Layer) || !strand.StopsCasts) continue;
            ref var line = ref lines[i];
            if (!Meets(nodes[line.A].At, nodes[line.B].At, line.Radius + radius, from, direction, distance, out float travelled,
                out var normal))
                continue;
            // Of two things equally near, threads come last.
            var hit = new Hit(strand, from + direction * travelled - normal * radius, normal, travelled)
                { Piece = ulong.MaxValue / 2 + strand.Number };
            count = Caster.Keep(hit, hits, count);
        }
        return count;
    }

    public int Along(Vector3 from, Vector3 direction, float distance, float aside, Span<Strand> found)
    {
        KnowNew();
        int count = 0;
        if (lines.Length == 0) return 0;
        foreach (int i in tree.Find(new StrandTree.OnWay(from, Caster.Inverse(direction), aside, distance)))
            if (strandAt[i].Place == i && count < found.Length) found[count++] = strandAt[i];
        return count;
    }

    /// <summary>A point that moves toward a thick line; what it starts in does not count.</summary>
    static bool Meets(Vector3 a, Vector3 b, float thick, Vector3 from, Vector3 direction, float length, out float travelled,
        out Vector3 normal)
    {
        travelled = 0;
        float gap = Distance(a, b, from, out normal) - thick;
        if (gap <= 0) return false;
        for (int i = 0; i < 32 && gap > Solid.Skin; i++)
        {
            float closing = -Vector3.Dot(normal, direction);
            if (closing < 1e-6f) return false;
            travelled += gap / closing;
            if (travelled >= length) return false;
            gap = Distance(a, b, from + direction * travelled, out normal) - thick;
        }
        return gap < 0.01f;
    }

    static float Distance(Vector3 a, Vector3 b, Vector3 point, out Vector3 normal)
    {
        var away = point - Vector3.Lerp(a, b, ShareAt(a, b, point));
        float length = away.Length();
        normal = length > 1e-6f ? away / length : Vector3.UnitY;
        return length;
    }

    /// <summary>Adds the threads that a convex shape touches.</summary>
    public int Overlap<T>(in T shape, Vector3 at, Quaternion turned, Vector3 reach, LayerMask mask, Span<Collider> found, int count)
        where T : ISupportMappable
    {
        KnowNew();
        if (lines.Length == 0) return count;
        foreach (int i in tree.Find(new StrandTree.Around(at - reach, at + reach)))
        {
            var strand = strandAt[i];
            if (strand.Place != i || strand.Radius <= 0 || !mask.Has(strand.Object.Layer)) continue;    // one that only pulls is nowhere
            if (strand.Overlaps(shape, at, turned)) count = Caster.Keep(strand, found, count);
        }
        return count;
    }
}
