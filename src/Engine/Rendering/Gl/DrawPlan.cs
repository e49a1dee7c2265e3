using System.Runtime.InteropServices;

namespace Skeinvale.Engine;

/// <summary>Equal parts of meshes, drawn in one go.</summary>
internal struct Batch
{
    public MeshPart Part;
    public Look Look;
    public MeshPass Pass;
    /// <summary>Where their places and values begin in the frame's data, and how many vectors one has.</summary>
    public int Offset, Stride, Count;
    /// <summary>
    /// How many batches, this one first, go in one draw call: all are single things, and their data lie behind one another. 0 = this one
    /// goes alone.
    /// </summary>
    public int Together;
    /// <summary>How far the nearest of them is.</summary>
    public float Away;
    /// <summary>Shells, hairs a unit, length.</summary>
    public Vector3 Hair;
    /// <summary>Another batch of the same, but with other hair; -1 = none.</summary>
    public int Other;
}

/// <summary>A run of batches, and which of the frame's tables tells their meshes where their things are.</summary>
internal readonly record struct BatchRange(int First, int Count, int Table);

/// <summary>Decides what each view and each piece of the shadow map draws, before anything is drawn.</summary>
internal sealed partial class DrawPlan(Stock stock, Workshop workshop)
{
    readonly record struct Entry(MeshRenderer Renderer, Look Look, int Batch);

    /// <summary>What every view asks of every thing, side by side.</summary>
    readonly record struct Item(Vector3 Center, float Radius, uint Layer, ShadowMode Shadows, MeshRenderer Renderer);

    readonly List<Item> items = [];
    readonly Likes likes = new();
    readonly List<Entry> entries = [];
    readonly List<Batch> drafts = [];
    /// <summary>Of each number of likes: the last run of batches that drew some, and which of its drafts that is.</summary>
    (int Round, int Draft)[] drafted = new (int, int)[1024];
    ulong[] order = new ulong[128];
    Vector4[] data = new Vector4[8192];
    int used, frame, sights;
    bool isShade;
    float away;     // of the thing that is entered now

    /// <summary>Of each mesh in each run of batches: how far behind the start of its draw call's data its thing is.</summary>
    ushort[] places = new ushort[MeshStore.Numbers * 4];
    readonly int[] placed = new int[MeshStore.Numbers];
    int tables, round;

    /// <summary>
    /// Of each thing: the rows that place it, then its shader's values. A shader reads them in blocks of so many vectors, which begin at
    /// every 16th: 256 bytes.
    /// </summary>
    public const int PlaceRows = 3, BlockSize = 1024, BlockStart = 16;

    public readonly List<Batch> Batches = [];
    /// <summary>Of each batch: how many corners it draws, and where in the index buffer they begin.</summary>
    public readonly List<uint> Corners = [];
    public readonly List<nint> Starts = [];
    public ReadOnlySpan<ushort> Places => places.AsSpan(0, Math.Max(tables, 1) * MeshStore.Numbers);
    /// <summary>The last block is a whole one too.</summary>
    public ReadOnlySpan<Vector4> Data => data.AsSpan(0, used + BlockSize);

    /// <summary>How many things of so many vectors a draw call can read.</summary>
    public static int MostAtOnce(int stride) => BlockSize / stride / BlockStart * BlockStart;

    public void Begin()
    {
        used = tables = sights = 0;
        frame++;
        Batches.Clear();
        Corners.Clear();
        Starts.Clear();
        items.Clear();
        foreach (var renderer in stock.Meshes)
        {
            if (renderer.Model is not { } model) continue;
            renderer.LastDetail = renderer.Detail;
            renderer.Detail = Model.Details - 1;
            renderer.Place.Follow(renderer.Transform, model);
            items.Add(new Item(renderer.Place.Center, renderer.Place.Radius, 1u << (renderer.Object.Layer & 31), renderer.Shadows,
                renderer));
        }
    }

    /// <summary>
    /// Lets go of pictures that only the last scene showed, and takes apart what stands in the new one: in play nothing should be left to
    /// do.
    /// </summary>
    public void SceneStarted()
    {
        likes.Forget();
        foreach (var renderer in stock.Meshes)
            for (int detail = 0; detail < Model.Details; detail++)
                if (renderer.Model?.OnCard[detail] != null) FigureOf(renderer, detail);
    }

    /// <summary>What is not made yet in that detail is shown in another.</summary>
    Figure FigureOf(MeshRenderer renderer, int detail, Veil? veil = null)
    {
        ref var figure = ref veil == null ? ref renderer.Figures[detail] : ref veil.Figure;
        figure ??= new Figure();
        if (veil != null || !figure.IsCurrent(renderer, likes))
        {
            var mesh = workshop.Get(renderer.Model!, detail);
            figure.TakeApart(renderer, veil, mesh, likes, isFinal: mesh == renderer.Model!.OnCard[detail]);
            if (likes.Count > drafted.Length) Array.Resize(ref drafted, likes.Count * 2);
        }
        return figure;
    }

    void Enter(MeshRenderer renderer, Figure figure, int shells = 0)
    {
        foreach (ref readonly var stroke in figure.Strokes)
        {
            var hair = Vector3.Zero;
            if (isShade ? stroke.Pass != MeshPass.Solid || stroke.Part.Casting == 0 : stroke.Pass == MeshPass.Hair && shells == 0) continue;
            if (stroke.Pass == MeshPass.Hair)
            {
                var hairy = (ShellRenderer)renderer;
                hair = new Vector3(shells, hairy.Density, hairy.Length);
            }
            int index = DraftOf(stroke, hair);
            ref var draft = ref CollectionsMarshal.AsSpan(drafts)[index];
            draft.Count++;
            draft.Away = MathF.Min(draft.Away, away);
            entries.Add(new Entry(renderer, stroke.Look, index));
        }
    }

    int DraftOf(in Stroke stroke, Vector3 hair)
    {
        ref var last = ref drafted[stroke.Likes];
        int other = last.Round == round ? last.Draft : -1;
        var known = CollectionsMarshal.AsSpan(drafts);
        for (int i = other; i >= 0; i = known[i].Other)
            if (known[i].Hair == hair) return i;
        last = (round, drafts.Count);
        drafts.Add(new Batch
        {
            Part = isShade ? stroke.Part with { Count = stroke.Part.Casting } : stroke.Part,
            Look = stroke.Look,
            Pass = stroke.Pass,
            Stride = stroke.Stride,
            Hair = hair,
            Away = float.MaxValue,
            Other = other,
        });
        return last.Draft;
    }

    void Open(bool shade)
    {
        isShade = shade;
        entries.Clear();
        drafts.Clear();
        round++;
    }

    /// <summary>
    /// Numbers that grow in the order of drawing: by pass, then by shader with its pictures. Below 22 bits there is room for the batch's
    /// own number.
    /// </summary>
    static ulong OrderOf(in Batch batch)
    {
        ulong first = (ulong)batch.Pass << 61 | (ulong)batch.Hair.X << 55 | (ulong)batch.Look.Kind << 44;
        // Solid things from near to far: what they hide is never painted. Single ones first, for they can go together.
        return first | (batch.Pass == MeshPass.Solid
            ? (batch.Count > 1 ? 1ul << 43 : 0) | (ulong)BitConverter.SingleToUInt32Bits(batch.Away) >> 10 << 22
            : (ulong)batch.Part.Id << 22);
    }

    /// <summary>Puts the batches in order and everything's data behind one another.</summary>
    BatchRange Close()
    {
        int first = Batches.Count, count = drafts.Count;
        var all = CollectionsMarshal.AsSpan(drafts);
        if (count > order.Length) order = new ulong[count * 2];
        for (int i = 0; i < count; i++) order[i] = OrderOf(all[i]) | (uint)i;
        order.AsSpan(0, count).Sort();
        if ((tables + 1) * MeshStore.Numbers > places.Length) Array.Resize(ref places, places.Length * 2);
        var numbers = places.AsSpan(tables * MeshStore.Numbers, MeshStore.Numbers);
        int together = -1;      // the first of the batches that go in one draw call
        foreach (ulong next in order.AsSpan(0, count))
        {
            ref var batch = ref all[(int)next & 0x3FFFFF];
            int number = batch.Part.Mesh;
            bool isSingle = batch.Count == 1 && batch.Pass != MeshPass.Hair && number > 0 && placed[number] != round;
            if (!isSingle || together < 0 || !GoesWith(Batches[together], batch))
            {
                used = (used + BlockStart - 1) / BlockStart * BlockStart;
                together = isSingle ? Batches.Count : -1;
            }
            batch.Offset = used;
            used += batch.Stride * batch.Count;
            Batches.Add(batch);
            Corners.Add((uint)batch.Part.Count);
            Starts.Add(batch.Part.First * sizeof(int));
            if (!isSingle) continue;
            ref var head = ref CollectionsMarshal.AsSpan(Batches)[together];
            head.Together++;
            placed[number] = round;
            numbers[number] = (ushort)(batch.Offset - head.Offset);
        }
        if (used + BlockSize > data.Length) Array.Resize(ref data, Math.Max(used + BlockSize, data.Length * 2));
        foreach (ref var entry in CollectionsMarshal.AsSpan(entries))
        {
            ref var batch = ref all[entry.Batch];
            ref var place = ref entry.Renderer.Place;
            var into = data.AsSpan(batch.Offset, batch.Stride);
            batch.Offset += batch.Stride;
            into[0] = place.Row0;
            into[1] = place.Row1;
            into[2] = place.Row2;
            var values = entry.Look.Values;
            for (int i = 0; i < values.Length; i++) into[PlaceRows + i] = values[i];
        }
        return new BatchRange(first, count, tables++);
    }

    /// <summary>Where a pass begins, or the next one when it has nothing to draw: batches lie in the order of their passes.</summary>
    public int FirstOf(BatchRange range, MeshPass pass)
    {
        var all = CollectionsMarshal.AsSpan(Batches);
        int from = range.First, to = range.First + range.Count;
        while (from < to)
        {
            int middle = (from + to) / 2;
            if (all[middle].Pass < pass) from = middle + 1;
            else to = middle;
        }
        return from;
    }

    bool GoesWith(in Batch head, in Batch next) =>
        head.Pass == next.Pass && head.Look.Kind == next.Look.Kind && used + next.Stride - head.Offset <= BlockSize;
}
