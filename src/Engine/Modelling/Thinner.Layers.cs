using System.Runtime.CompilerServices;

namespace Skeinvale.Engine;

// Labels, bands and icing lie a hair above what they cover: there neither may move by more than that gap, or what is below would show
// through.
sealed partial class Thinner
{
    /// <summary>Of the gap: both sides move.</summary>
    const float ShareOfGap = 0.3f;

    const float ThinnestLayer = 0.01f;

    /// <summary>Of volume by area, which is half of what is between two sides and half a wire's radius.</summary>
    const float ShareOfThickness = 1;

    /// <summary>Of the side of a square as large as an open sheet: dabs of paint stay dabs.</summary>
    const float ShareOfSheet = 0.15f;

    const int CellsAcross = 12, Cells = CellsAcross * CellsAcross * CellsAcross;

    int[] part = [], inCell = [];
    (Vector3 Sides, float Area, float Volume)[] bodies = [];      // of what hangs together
    readonly int[] cells = new int[Cells + 2];
    readonly int[] onlyPart = new int[Cells];       // in each cell; -1: there are several
    (Vector3 Spot, int Part)[] sorted = [];         // as they stand in the cells
    float[] limits = [];        // of each place: how far its surface may move, squared
    Vector3 least, cellSize;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void FindLayers(float blur)
    {
        Make(ref limits, placeCount);
        limits.AsSpan(0, placeCount).Fill(blur * blur);
        bool areMany = FindParts();
        KeepThickness(blur);
        if (blur < ThinnestLayer || !areMany) return;
        SortIntoCells();
        float farthest = 2 * blur;
        for (int t = 0; t < count; t++)
        {
            Vertex one = corners[triangles[t * 3]], two = corners[triangles[t * 3 + 1]], three = corners[triangles[t * 3 + 2]];
            Vector3 a = one.Position, b = two.Position, c = three.Position, cross = Vector3.Cross(b - a, c - a);
            float twice = cross.Length();
            if (twice < 1e-9f) continue;
            var normal = cross / twice;
            int mine = part[placeOf[triangles[t * 3]]];
            Vector3 low = Vector3.Min(Vector3.Min(a, b), c) - new Vector3(farthest),
                high = Vector3.Max(Vector3.Max(a, b), c) + new Vector3(farthest);
            var (x0, y0, z0) = CellOf(low);
            var (x1, y1, z1) = CellOf(high);
            float reach = cellSize.Length() / 2 + farthest;
            for (int z = z0; z <= z1; z++)
                for (int y = y0; y <= y1; y++)
                    for (int x = x0; x <= x1; x++)
                    {
                        int cell = (z * CellsAcross + y) * CellsAcross + x;
                        if (cells[cell] == cells[cell + 1] || onlyPart[cell] == mine
                            || MathF.Abs(Vector3.Dot(least + cellSize * new Vector3(x + 0.5f, y + 0.5f, z + 0.5f) - a, normal)) > reach)
                            continue;
                        for (int i = cells[cell]; i < cells[cell + 1]; i++)
                        {
                            ref readonly var it = ref sorted[i];
                            if (it.Part == mine) continue;
                            var from = it.Spot - a;
                            float gap = MathF.Abs(Vector3.Dot(from, normal)), limit = gap * gap * ShareOfGap * ShareOfGap;
                            if (gap > farthest) continue;
                            int place = inCell[i];
                            if (limit >= limits[place] || !Faces(place, normal)
                                || !IsOver(from, b - a, c - a, cross, farthest))
                                continue;
                            limits[place] = limit;
                        }
                    }
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    bool Faces(int place, Vector3 normal)
    {
        for (int corner = firstAt[place]; corner >= 0; corner = next[corner])
            if (Vector3.Dot(normals[corner], normal) > 0.4f) return true;
        return false;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static bool IsOver(Vector3 from, Vector3 u, Vector3 v, Vector3 cross, float beside)
    {
        float all = cross.LengthSquared(),
            alongV = Vector3.Dot(Vector3.Cross(u, from), cross) / all,
            alongU = Vector3.Dot(Vector3.Cross(from, v), cross) / all;
        float slack = beside / MathF.Max(MathF.Sqrt(MathF.Min(u.LengthSquared(), v.LengthSquared())), beside);
        return alongU >= -slack && alongV >= -slack && alongU + alongV <= 1 + slack;
    }

    /// <summary>Wires, dots and the walls of a cup: what is thin itself must not lose its sides.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void KeepThickness(float blur)
    {
        Make(ref bodies, placeCount);
        bodies.AsSpan(0, placeCount).Clear();
        for (int t = 0; t < count; t++)
        {
            int place = placeOf[triangles[t * 3]];
            ref var body = ref bodies[part[place]];
            var origin = spots[part[place]];
            Vector3 a = spots[place] - origin,
                b = spots[placeOf[triangles[t * 3 + 1]]] - origin,
                c = spots[placeOf[triangles[t * 3 + 2]]] - origin,
                cross = Vector3.Cross(b - a, c - a);
            body.Sides += cross;
            body.Area += cross.Length() / 2;
            body.Volume += Vector3.Dot(a, cross) / 6;
        }
        for (int i = 0; i < placeCount; i++)
        {
            ref var body = ref bodies[part[i]];
            bool isOpen = body.Sides.Length() > 0.02f * body.Area;
            float most = isOpen ? ShareOfSheet * MathF.Sqrt(body.Area) : ShareOfThickness * MathF.Abs(body.Volume) / body.Area;
            limits[i] = MathF.Min(blur * blur, most * most);
        }
    }

    /// <summary>Numbers what hangs together. Says whether there is more than one part.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    bool FindParts()
    {
        Make(ref part, placeCount);
        for (int i = 0; i < placeCount; i++) part[i] = i;
        int parts = placeCount;
        for (int i = 0; i < count * 3; i++)
        {
            int a = Root(placeOf[triangles[i]]), b = Root(placeOf[triangles[i % 3 == 2 ? i - 2 : i + 1]]);
            if (a == b) continue;
            part[a] = b;
            parts--;
        }
        for (int i = 0; i < placeCount; i++) part[i] = Root(i);
        return parts > 1;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        int Root(int place)
        {
            while (part[place] != place) place = part[place] = part[part[place]];
            return place;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void SortIntoCells()
    {
        least = new Vector3(float.MaxValue);
        var most = new Vector3(float.MinValue);
        for (int i = 0; i < placeCount; i++) (least, most) = (Vector3.Min(least, spots[i]), Vector3.Max(most, spots[i]));
        cellSize = Vector3.Max((most - least) / CellsAcross, new Vector3(1e-4f));
        Make(ref inCell, placeCount);
        Array.Clear(cells);
        for (int i = 0; i < placeCount; i++) cells[Number(i) + 2]++;
        for (int i = 2; i < cells.Length; i++) cells[i] += cells[i - 1];
        Make(ref sorted, placeCount);
        for (int i = 0; i < placeCount; i++)
        {
            int at = cells[Number(i) + 1]++;
            inCell[at] = i;
            sorted[at] = (spots[i], part[i]);
        }
        for (int cell = 0; cell < Cells; cell++)
        {
            int first = cells[cell], end = cells[cell + 1];
            if (first == end) continue;
            onlyPart[cell] = sorted[first].Part;
            for (int i = first + 1; i < end; i++)
                if (sorted[i].Part != onlyPart[cell]) onlyPart[cell] = -1;
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        int Number(int place)
        {
            var (x, y, z) = CellOf(spots[place]);
            return (z * CellsAcross + y) * CellsAcross + x;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    (int X, int Y, int Z) CellOf(Vector3 place)
    {
        var at = Vector3.Clamp((place - least) / cellSize, default, new Vector3(CellsAcross - 1));
        return ((int)at.X, (int)at.Y, (int)at.Z);
    }
}
