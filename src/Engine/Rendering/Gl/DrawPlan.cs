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
    /// <summary>How many batches, this one first, go in one draw call: all are single things, and their data lie behind one another. 0 = this one goes alone.</summary>
    public int Together;
    /// <summary>How far the nearest of them is.</summary>
    public float Away;
    /// <summary>Shells, hairs a unit, length.</summary>
    public Vector3 Hair;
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
    readonly Dictionary<(ShaderSource, bool, bool, Texture?, Texture?), int> kinds = [];
    readonly List<Entry> entries = [];
    readonly List<Batch> drafts = [];
    ulong[] keys = new ulong[128];
    int[] order = new int[128], table = new int[512];
    Vector4[] data = new Vector4[8192];
    int used, kindsAge;
    bool isShade;
    float away;     // of the thing that is entered now

    /// <summary>Of each mesh in each run of batches: how far behind the start of its draw call's data its thing is.</summary>
    ushort[] places = new ushort[MeshStore.Numbers * 4];
    readonly int[] placed = new int[MeshStore.Numbers];
    int tables, round;

    /// <summary>Of each thing: the rows that place it, then its shader's values. A shader reads them in blocks of so many vectors, which begin at every 16th: 256 bytes.</summary>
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
        used = tables = 0;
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
            items.Add(new Item(renderer.Place.Center, renderer.Place.Radius, 1u << (renderer.Object.Layer & 31), renderer.Shadows, renderer));
        }
    }

    void Enter(MeshRenderer renderer, GpuMesh mesh, int shells, Veil? veil = null)
    {
        for (int slot = 0; slot < mesh.Slots.Length; slot++)
        {
            var look = veil?.LookAt(slot) ?? renderer.LookAt(slot);
            var (solid, glass, hair) = mesh.Slots[slot];
            var pass = look.Shader.Pass;
            if (isShade) solid = solid with { Count = solid.Casting };
            if (solid.Count > 0 && (!isShade || pass == MeshPass.Solid)) Enter(renderer, look, solid, pass, 0);
            if (isShade) continue;
            if (glass.Count > 0) Enter(renderer, look, glass, MeshPass.Glass, 0);
            if (look.Shader.IsFur && hair.Count == 0) hair = solid;
            if (hair.Count > 0 && shells > 0) Enter(renderer, look, hair, MeshPass.Hair, Math.Min(shells, 63));
        }
    }

    void Enter(MeshRenderer renderer, Look look, MeshPart part, MeshPass pass, int shells)
    {
        if (look.KindsAge != kindsAge) (look.Kind, look.KindsAge) = (-1, kindsAge);
        if (look.Kind < 0) look.Kind = KindOf(look);
        // Equal keys share a draw call; their order is that of the passes, then of the shaders with their pictures.
        ulong key = (ulong)pass << 61 | (ulong)shells << 55 | (ulong)look.Kind << 44 | (ulong)part.Id << 22;
        var hair = Vector3.Zero;
        if (shells > 0)
        {
            var hairy = (ShellRenderer)renderer;
            hair = new Vector3(shells, hairy.Density, hairy.Length);
            key |= (uint)hair.GetHashCode() & 0x3FFFFF;
        }
        int batch = FindBatch(key, out bool isNew);
        if (isNew)
            drafts.Add(new Batch { Part = part, Look = look, Pass = pass, Stride = PlaceRows + look.Values.Length, Hair = hair, Away = float.MaxValue });
        ref var draft = ref CollectionsMarshal.AsSpan(drafts)[batch];
        draft.Count++;
        draft.Away = MathF.Min(draft.Away, away);
        entries.Add(new Entry(renderer, look, batch));
    }

    /// <summary>A small table from keys to batches: sorting every single thing would take longer than all the rest.</summary>
    int FindBatch(ulong key, out bool isNew)
    {
        int count = drafts.Count;
        if (count == keys.Length)
        {
            Array.Resize(ref keys, count * 2);
            Array.Resize(ref order, count * 2);
            table = new int[keys.Length * 4];
            for (int i = 0; i < count; i++) table[FreePlace(keys[i])] = i + 1;
        }
        int mask = table.Length - 1, at = Place(key);
        for (; table[at] != 0; at = at + 1 & mask)
        {
            if (keys[table[at] - 1] != key) continue;
            isNew = false;
            return table[at] - 1;
        }
        table[at] = count + 1;
        keys[count] = key;
        isNew = true;
        return count;
    }

    int Place(ulong key) => (int)(key * 0x9E3779B97F4A7C15 >> 40) & table.Length - 1;

    int FreePlace(ulong key)
    {
        int at = Place(key);
        while (table[at] != 0) at = at + 1 & table.Length - 1;
        return at;
    }

    int KindOf(Look look)
    {
        var key = (look.Shader, look.IsCut, look.IsWorn, look.Pictures.Length > 0 ? look.Pictures[0] : null, look.Pictures.Length > 1 ? look.Pictures[1] : null);
        if (!kinds.TryGetValue(key, out int kind)) kinds[key] = kind = kinds.Count;
        return kind;
    }

    /// <summary>Lets go of pictures that only the last scene showed.</summary>
    public void ForgetKinds()
    {
        kinds.Clear();
        kindsAge++;
    }

    void Open(bool shade)
    {
        isShade = shade;
        entries.Clear();
        drafts.Clear();
        Array.Clear(table);
    }

    /// <summary>Puts the batches in order and everything's data behind one another.</summary>
    BatchRange Close()
    {
        int first = Batches.Count, count = drafts.Count;
        var all = CollectionsMarshal.AsSpan(drafts);
        for (int i = 0; i < count; i++)
        {
            order[i] = i;
            // Solid things from near to far: what they hide is never painted. Single ones first, for they can go together.
            ref var batch = ref all[i];
            if (batch.Pass == MeshPass.Solid) keys[i] = (ulong)batch.Pass << 61 | (ulong)batch.Look.Kind << 44 | (batch.Count > 1 ? 1ul << 43 : 0) | (ulong)BitConverter.SingleToUInt32Bits(batch.Away) << 11;
        }
        keys.AsSpan(0, count).Sort(order.AsSpan(0, count));
        round++;
        if ((tables + 1) * MeshStore.Numbers > places.Length) Array.Resize(ref places, places.Length * 2);
        var numbers = places.AsSpan(tables * MeshStore.Numbers, MeshStore.Numbers);
        int together = -1;      // the first of the batches that go in one draw call
        foreach (int index in order.AsSpan(0, count))
        {
            ref var batch = ref all[index];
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
            entry.Look.Values.CopyTo(into[PlaceRows..]);
        }
        return new BatchRange(first, count, tables++);
    }

    bool GoesWith(in Batch head, in Batch next) =>
        head.Pass == next.Pass && head.Look.Kind == next.Look.Kind && used + next.Stride - head.Offset <= BlockSize;
}
