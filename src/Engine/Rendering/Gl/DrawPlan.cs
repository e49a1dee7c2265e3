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
    /// <summary>Shells, hairs a unit, length.</summary>
    public Vector3 Hair;
}

/// <summary>A run of batches.</summary>
internal readonly record struct BatchRange(int First, int Count);

/// <summary>Decides what each view and each piece of the shadow map draws, before anything is drawn.</summary>
internal sealed class DrawPlan(Stock stock, Workshop workshop)
{
    // Sizes on a screen 1080 lines high at which a thing gets its finest and its middle shape, and its hair.
    const float Fine = 150, Middle = 45, Shaggy = 420, Hairy = 40;
    const int ShellsInPlay = 12;

    readonly record struct Entry(MeshRenderer Renderer, Look Look, MeshPart Part, int Shells);

    /// <summary>What every view asks of every thing, side by side.</summary>
    readonly record struct Item(Vector3 Center, float Radius, uint Layer, ShadowMode Shadows, MeshRenderer Renderer);

    readonly List<Item> items = [];
    readonly Dictionary<(ShaderSource, bool, Texture?, Texture?), int> kinds = [];
    readonly List<Entry> entries = [];
    ulong[] keys = new ulong[1024];
    Vector4[] data = new Vector4[8192];
    int used;

    public readonly List<Batch> Batches = [];
    public ReadOnlySpan<Vector4> Data => data.AsSpan(0, used);

    public void Begin()
    {
        used = 0;
        Batches.Clear();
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

    /// <summary>What a camera sees.</summary>
    public BatchRange See(Camera camera, in Frustum frustum, Vector3 eye)
    {
        entries.Clear();
        uint mask = camera.Mask.Bits;
        bool isFlat = camera.OrthographicSize > 0;
        float scale = isFlat ? 0 : 1080 / (2 * camera.HalfTangent), flat = isFlat ? 1080 / (2 * camera.OrthographicSize) : 0;
        foreach (ref var item in CollectionsMarshal.AsSpan(items))
        {
            if ((mask & item.Layer) == 0 || item.Shadows == ShadowMode.Only || !frustum.Touches(item.Center, item.Radius)) continue;
            var renderer = item.Renderer;
            float away = MathF.Max(Vector3.Distance(eye, item.Center), 0.1f), size = 2 * item.Radius * (flat + scale / away);
            // Who is fine stays so a little longer: nothing flickers between two shapes.
            int last = renderer.LastDetail, detail = size > (last == 0 ? Fine * 0.85f : Fine) ? 0 : size > (last <= 1 ? Middle * 0.85f : Middle) ? 1 : 2;
            renderer.Detail = Math.Min(renderer.Detail, detail);
            int shells = size < Hairy || renderer is not ShellRenderer hairy ? 0 : size > Shaggy ? hairy.Shells : Math.Min(hairy.Shells, ShellsInPlay);
            Enter(renderer, workshop.Get(renderer.Model!, detail), shells, shadow: false);
        }
        return Close();
    }

    /// <summary>What throws a shadow into a piece of the map; in the detail that was seen, so that nothing shades itself.</summary>
    public BatchRange Shade(in Frustum frustum, float smallest)
    {
        entries.Clear();
        foreach (ref var item in CollectionsMarshal.AsSpan(items))
        {
            if (item.Shadows == ShadowMode.Off || item.Radius < smallest || !frustum.Touches(item.Center, item.Radius)) continue;
            Enter(item.Renderer, workshop.Get(item.Renderer.Model!, item.Renderer.Detail), 0, shadow: true);
        }
        return Close();
    }

    void Enter(MeshRenderer renderer, GpuMesh mesh, int shells, bool shadow)
    {
        for (int slot = 0; slot < mesh.Slots.Length; slot++)
        {
            var look = renderer.LookAt(slot);
            var (solid, glass, hair) = mesh.Slots[slot];
            var pass = look.Shader.Pass;
            if (shadow) solid = solid with { Count = solid.Casting };
            if (solid.Count > 0 && (!shadow || pass == MeshPass.Solid)) Enter(renderer, look, solid, pass, 0);
            if (shadow) continue;
            if (glass.Count > 0) Enter(renderer, look, glass, MeshPass.Glass, 0);
            if (look.Shader.IsFur && hair.Count == 0) hair = solid;
            if (hair.Count > 0 && shells > 0) Enter(renderer, look, hair, MeshPass.Hair, Math.Min(shells, 63));
        }
    }

    void Enter(MeshRenderer renderer, Look look, MeshPart part, MeshPass pass, int shells)
    {
        if (look.Kind < 0) look.Kind = KindOf(look);
        if (entries.Count == keys.Length) Array.Resize(ref keys, keys.Length * 2);
        // Sorting brings together what can share a draw call: pass, shader with its pictures, part of a mesh.
        keys[entries.Count] = (ulong)pass << 61 | (ulong)shells << 55 | (ulong)look.Kind << 44 | (ulong)part.Id << 22 | (uint)entries.Count;
        entries.Add(new Entry(renderer, look, part, shells));
    }

    int KindOf(Look look)
    {
        var key = (look.Shader, look.IsCut, look.Pictures.Length > 0 ? look.Pictures[0] : null, look.Pictures.Length > 1 ? look.Pictures[1] : null);
        if (!kinds.TryGetValue(key, out int kind)) kinds[key] = kind = kinds.Count;
        return kind;
    }

    BatchRange Close()
    {
        int first = Batches.Count;
        var order = keys.AsSpan(0, entries.Count);
        order.Sort();
        var list = CollectionsMarshal.AsSpan(entries);
        ulong before = ulong.MaxValue;
        foreach (ulong key in order)
        {
            ref var entry = ref list[(int)(key & 0x3FFFFF)];
            var hair = entry.Shells == 0 ? default : new Vector3(entry.Shells, ((ShellRenderer)entry.Renderer).Density, ((ShellRenderer)entry.Renderer).Length);
            if (key >> 22 != before >> 22 || Batches[^1].Hair != hair)
                Batches.Add(new Batch { Part = entry.Part, Look = entry.Look, Pass = (MeshPass)(key >> 61), Offset = used, Stride = 3 + entry.Look.Values.Length, Hair = hair });
            before = key;
            Write(entry);
            CollectionsMarshal.AsSpan(Batches)[^1].Count++;
        }
        return new BatchRange(first, Batches.Count - first);
    }

    void Write(in Entry entry)
    {
        var values = entry.Look.Values;
        if (used + 3 + values.Length > data.Length) Array.Resize(ref data, data.Length * 2);
        ref var place = ref entry.Renderer.Place;
        data[used] = place.Row0;
        data[used + 1] = place.Row1;
        data[used + 2] = place.Row2;
        values.CopyTo(data, used + 3);
        used += 3 + values.Length;
    }
}
