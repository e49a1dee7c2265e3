namespace Skeinvale;

/// <summary>Shows a lost button as the settings say: as a heart, as a duck, or only to those who know where it is.</summary>
public sealed class CollectibleStyleChanger : Component
{
    public uint color;
    public MeshRenderer look = null!;

    protected override void Enabled()
    {
        Listen(Settings.CollectibleStyle.OnChanged, Show);
        Show();
    }

    static Model Shape(CollectibleStyleType style, uint color) =>
        Models.Get($"coin {style} {color:x6}", kit => CoinShapes.Shape(kit, style, color)!);

    void Show()
    {
        var style = Settings.CollectibleStyle.Value;
        look.IsEnabled = style != CollectibleStyleType.Invisible;
        if (look.IsEnabled) look.Model = Shape(style, color);
    }
}
