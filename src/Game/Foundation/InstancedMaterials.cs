namespace Skeinvale;

/// <summary>
/// Changes how one thing looks, whatever others of its kind look like. What is set before its renderers are known waits for them.
/// </summary>
public sealed class InstancedMaterials
{
    readonly record struct PendingSet(ShaderValue Value, Vector4 To, Texture? Picture, int Slot, bool AlphaOnly);

    readonly List<Renderer> renderers = [];
    readonly List<PendingSet> pending = [];

    public bool IsBuilt { get; private set; }

    /// <summary>Takes these renderers in place of any before, and gives them what was set meanwhile, in its order.</summary>
    public void Build(IReadOnlyList<Renderer?>? of)
    {
        Release();
        foreach (var renderer in of ?? [])
            if (renderer.IsAlive()) renderers.Add(renderer);
        IsBuilt = true;
        foreach (var set in pending) Apply(set);
        pending.Clear();
    }

    public void Release()
    {
        renderers.Clear();
        IsBuilt = false;
    }

    public void SetColor(ShaderValue value, Color to) => Set(new(value, to, null, -1, false));
    /// <summary>Leaves the colour as it is. Materials without this value stay untouched.</summary>
    public void SetColorAlpha(ShaderValue value, float alpha) => Set(new(value, new Vector4(0, 0, 0, alpha), null, -1, true));
    public void SetFloat(ShaderValue value, float to) => Set(new(value, new Vector4(to, 0, 0, 0), null, -1, false));
    public void SetVector(ShaderValue value, Vector4 to) => Set(new(value, to, null, -1, false));

    /// <summary>Only on the material in this slot of each renderer.</summary>
    public void SetColorOnSubmesh(int slot, ShaderValue value, Color to) => Set(new(value, to, null, slot, false));
    public void SetFloatOnSubmesh(int slot, ShaderValue value, float to) => Set(new(value, new Vector4(to, 0, 0, 0), null, slot, false));
    public void SetTextureOnSubmesh(int slot, ShaderValue value, Texture to) => Set(new(value, default, to, slot, false));

    void Set(in PendingSet set)
    {
        if (IsBuilt) Apply(set);
        else pending.Add(set);
    }

    void Apply(in PendingSet set)
    {
        foreach (var renderer in renderers)
        {
            if (!renderer.IsAlive() || set.Slot >= renderer.Materials.Length) continue;
            if (set.AlphaOnly) SetAlpha(renderer, set.Value, set.To.W);
            else if (set.Picture != null) renderer.Set(set.Value, set.Picture, set.Slot);
            else renderer.Set(set.Value, set.To, set.Slot);
        }
    }

    static void SetAlpha(Renderer renderer, ShaderValue value, float alpha)
    {
        for (int slot = 0; slot < renderer.Materials.Length; slot++)
            if (renderer.TryGet(value, out var now, slot)) renderer.Set(value, now with { W = alpha }, slot);
    }
}
