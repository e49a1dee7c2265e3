namespace Skeinvale.Engine;

/// <summary>Something that can be seen. <see cref="Component.IsEnabled"/> shows or hides it.</summary>
public abstract class Renderer : Component
{
    readonly record struct OwnValue(ShaderValue Name, int Slot, Vector4 Value, Texture? Picture);

    readonly List<Look> looks = [];
    List<OwnValue>? own;
    (int Age, bool Anywhere) cut = (-1, false);

    /// <summary>One for each slot of the model; the last one serves the slots beyond.</summary>
    public Material[] Materials
    {
        get;
        set
        {
            field = value;
            Changes++;
        }
    } = [Material.Lit];
    public ShadowMode Shadows { get; set; }

    /// <summary>The box around it in the world.</summary>
    public abstract Box Bounds { get; }

    /// <summary>Grows when it may have to be drawn in another way than before, and not only with other values.</summary>
    internal int Changes { get; private protected set; }

    /// <summary>Its place in the list of its kind; -1 = not shown.</summary>
    internal int StockIndex = -1;

    /// <summary>Changes a value for this renderer only; slot -1 means every slot. Unknown names do nothing.</summary>
    public void Set(ShaderValue value, Vector4 to, int slot = -1) => Keep(new OwnValue(value, slot, to, null));
    public void Set(ShaderValue value, Color to, int slot = -1) => Keep(new OwnValue(value, slot, to, null));
    public void Set(ShaderValue value, float to, int slot = -1) => Keep(new OwnValue(value, slot, new Vector4(to, 0, 0, 0), null));
    public void Set(ShaderValue value, Texture to, int slot = -1) => Keep(new OwnValue(value, slot, default, to));

    /// <summary>False when the slot's shader has no such value.</summary>
    public bool TryGet(ShaderValue value, out Vector4 now, int slot = 0) => LookAt(slot).TryGet(value, out now);

    /// <summary>What a slot looks like right now: its material with this renderer's own values.</summary>
    internal Look LookAt(int slot)
    {
        while (looks.Count <= slot) looks.Add(new Look());
        var look = looks[slot];
        var material = Materials[Math.Min(slot, Materials.Length - 1)];
        if (look.Material == material) return look;
        look.Take(material);
        Changes++;
        if (own != null)
            foreach (var value in own) Apply(value, look, slot);
        return look;
    }

    /// <summary>Whether holes or a picture cut into it, in any slot.</summary>
    internal bool IsCutAnywhere
    {
        get
        {
            if (cut.Age == Changes) return cut.Anywhere;
            bool isCut = false;
            for (int i = 0; i < looks.Count; i++) isCut |= LookAt(i).IsCut;
            cut = (Changes, isCut);
            return isCut;
        }
    }

    void Keep(OwnValue value)
    {
        own ??= [];
        int known = -1;
        for (int i = own.Count - 1; i >= 0; i--)
        {
            if (own[i].Name.Name != value.Name.Name) continue;
            if (own[i].Slot == value.Slot) known = i;
            else if (value.Slot < 0)
            {
                own.RemoveAt(i);    // said for all slots now
                if (known > i) known--;
            }
        }
        if (known >= 0) own[known] = value;
        else own.Add(value);
        for (int i = 0; i < looks.Count; i++)
        {
            Apply(value, looks[i], i);
            if (looks[i].Kind < 0) Changes++;
        }
    }

    static void Apply(in OwnValue value, Look look, int slot)
    {
        if (look.Material == null || (value.Slot >= 0 && value.Slot != slot)) return;
        if (value.Picture != null) look.Set(value.Name, value.Picture);
        else look.Set(value.Name, value.Value);
    }
}
