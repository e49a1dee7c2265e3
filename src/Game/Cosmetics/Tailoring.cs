namespace Skeinvale;

/// <summary>Makes things to wear: their shapes, what can be dyed on them, how they can be fitted.</summary>
static class Tailoring
{
    /// <summary>Paint for what takes its colour from its wearer, and for where that is to be darker.</summary>
    public const uint Dyed = 0xffffff, Darker = 0xb4a8a4;

    /// <summary>As many colours as one thing can have; what keeps its own comes after them.</summary>
    const int MostColors = 6;
    static readonly Material[] cloths = [.. Enumerable.Repeat(Material.Lit, MostColors + 1)];

    /// <summary>
    /// Shows a shape drawn ten times as large, as the mesh kit likes it: a spider's head is 11 wide then. Each part is one colour's and
    /// painted white, or grey where it is to be darker; a last one more keeps the colours it has.
    /// </summary>
    public static SceneObject Shape(this SceneObject it, string name, Func<MeshKit, Mesh[]> parts)
    {
        it.Add<ShellRenderer>(renderer =>
        {
            renderer.Materials = cloths;
            renderer.Shells = 16;
            renderer.Model = Models.Get($"worn {name}", kit => Join(parts(kit)));
        });
        return it;
    }

    static Mesh Join(Mesh[] parts)
    {
        var whole = new Mesh();
        for (int i = 0; i < parts.Length; i++) (i > 0 ? whole.NextSlot() : whole).Add(parts[i], scale: 0.1f);
        // Hair as thick as the wearer's; weave and grain a little finer than on furniture.
        foreach (ref var corner in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(whole.Vertices))
            corner.Grain *= (int)corner.Finish == (int)Finish.Fur ? 0.1f : 0.3f;
        return whole;
    }

    /// <summary>
    /// Parts a painted shape by colours, whole faces each. Which is whose is told by where they were when painted: paint, bend, then
    /// divide, and stripes follow the bend with clean edges.
    /// </summary>
    public static Mesh[] Divide(this Mesh shape, int parts, Func<Vector3, int> whose)
    {
        var divided = new Mesh[parts];
        var corners = new Dictionary<int, int>[parts];
        for (int i = 0; i < parts; i++) (divided[i], corners[i]) = (new Mesh(), []);
        for (int i = 0; i < shape.Triangles.Count; i += 3)
        {
            var (a, b, c) = (shape.Triangles[i], shape.Triangles[i + 1], shape.Triangles[i + 2]);
            int part = whose((shape.Vertices[a].Grain + shape.Vertices[b].Grain + shape.Vertices[c].Grain) / 3);
            foreach (int corner in (ReadOnlySpan<int>)[a, b, c])
            {
                if (!corners[part].TryGetValue(corner, out int copy))
                {
                    copy = corners[part][corner] = divided[part].Vertices.Count;
                    divided[part].Vertices.Add(shape.Vertices[corner]);
                }
                divided[part].Triangles.Add(copy);
            }
        }
        return divided;
    }

    /// <summary>Adds the same thing round the y axis, its front outwards.</summary>
    public static Mesh Round(this Mesh mesh, Mesh part, int times, float far, float high, float from = 0)
    {
        for (int i = 0; i < times; i++)
        {
            var (sin, cos) = MathF.SinCos((from + i) * MathF.Tau / times);
            mesh.Add(part, new(sin * far, high, cos * far), new(0, (from + i) * 360f / times, 0));
        }
        return mesh;
    }

    /// <summary>A hat of one piece.</summary>
    public static Template<Hat> Hat(string name, uint[] colors, Func<MeshKit, Mesh[]> parts,
        params Func<Transform, CosmeticItemEffect>[] fits) => new(name, it =>
    {
        var shape = it.Add("shape");
        shape.Shape(name, parts);
        return it.Sew<Hat>(colors, [.. fits.Select(fit => fit(shape.Transform))]);
    });

    /// <summary>Its main part: all shapes below take its colours.</summary>
    public static T Sew<T>(this SceneObject it, uint[] colors, params CosmeticItemEffect[] effects)
        where T : DyedItem, new() => it.Add<T>(item =>
    {
        item.meshRenderers = [.. it.GetAllBelow<MeshRenderer>(inactive: true)];
        item.colors =
        [
            .. colors.Select(static (color, slot) =>
                new CosmeticItemColor { name = $"Color_{slot + 1}", defaultColor = Color.Hex(color), colorMaterialIndices = [slot] })
        ];
        item.effects = effects;
    });

    // How far things can be changed unless they say otherwise.
    public static CosmeticItemEffect Size(Transform of) => Slider("Size", 1, 0.7f, 1.3f, size => of.LocalScale = new Vector3(size));
    public static CosmeticItemEffect Tilt(Transform of) =>
        Slider("Tilt", 0, -30, 30, angle => of.LocalAngles = of.LocalAngles with { Z = angle });
    public static CosmeticItemEffect Turning(Transform of) =>
        Slider("Turn", 0, -30, 30, angle => of.LocalAngles = of.LocalAngles with { Y = angle });

    public static CosmeticItemEffect Slider(string name, float usual, float from, float to, Action<float>? change = null,
        bool inSteps = false) => new()
    {
        name = name, type = CosmeticItemEffectType.Slider, defaultValue = usual, minValue = from, maxValue = to,
        integerValuesOnly = inSteps, onValueChangedEvent = change,
    };

    /// <summary>All below whose names begin so.</summary>
    public static SceneObject[] Parts(this SceneObject it, string named) =>
    [
        .. it.GetAllBelow<Transform>(inactive: true).Select(static at => at.Object)
            .Where(part => part != it && part.Name.StartsWith(named, StringComparison.Ordinal))
    ];

    // What an effect can do to parts of a model. Whole numbers arrive as such.
    public static void Show(IEnumerable<SceneObject> parts, bool areShown)
    {
        foreach (var part in parts) part.IsActive = areShown;
    }

    public static Action<float> Shown(SceneObject[] parts) => value => Show(parts, value > 0);
    public static Action<float> Sized(SceneObject[] parts) =>
        value => Array.ForEach(parts, part => part.Transform.LocalScale = new Vector3(value));

    /// <summary>The first so many.</summary>
    public static Action<float> Counted(SceneObject[] parts) => value =>
    {
        for (int i = 0; i < parts.Length; i++) parts[i].IsActive = i < value;
    };

    /// <summary>One of them, counted from 1.</summary>
    public static Action<float> Chosen(SceneObject[] parts) => value =>
    {
        for (int i = 0; i < parts.Length; i++) parts[i].IsActive = i + 1 == value;
    };

    public static CosmeticItemEffect Toggle(string name, bool isOn, Action<float>? change = null) =>
        new() { name = name, type = CosmeticItemEffectType.Toggle, defaultValue = isOn ? 1 : 0, onValueChangedEvent = change };
}
