namespace Skeinvale.Engine;

/// <summary>Fades everything below it, and says whether any of it can be used.</summary>
public sealed class Group : Component
{
    float alpha = 1;

    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value) return;
            alpha = value;
            Object?.Get<Area>()?.Canvas?.Repaint();
        }
    }

    public bool IsUsable { get; set; } = true;

    protected override void Enabled() => Object.Get<Area>()?.FindCanvas()?.StructureChanged();
    protected override void Disabled() => Object.Get<Area>()?.Canvas?.StructureChanged();
}
