namespace Skeinvale;

/// <summary>A part of a spider or of what it wears that has a colour of its own.</summary>
/// <param name="Name">The key of its name.</param>
public sealed record Colorable(string Name, Func<SpiderCustomization, Color> Load, Action<SpiderCustomization, Color> Set)
{
    static readonly string[] eyeNames = ["Wardrobe_Eye Color Base", "Wardrobe_Eye Color Left", "Wardrobe_Eye Color Right"];

    public static readonly Colorable Body = new("Wardrobe_Body Color",
        static spider => spider.Look.bodyColor,
        static (spider, color) => spider.SetBodyColor(color));
    public static readonly Colorable Abdomen = new("Wardrobe_Abdomen Color",
        static spider => spider.Look.abdomenColor,
        static (spider, color) => spider.SetAbdomenColor(color));

    // From the body outwards.
    public static Colorable Leg(int segment) => new($"Wardrobe_Leg Color_{segment + 1}",
        spider => spider.Look.legColors[segment],
        (spider, color) => spider.SetLegColor(segment, color));
    public static Colorable Joint(int segment) => new($"Wardrobe_Joint Color_{segment + 1}",
        spider => spider.Look.jointColors[segment] is { A: > 0 } own ? own : spider.Look.legColors[segment],
        (spider, color) => spider.SetJointColor(segment, color));

    /// <summary>Of the hat, the accessory, the shoes or the eyes that are worn.</summary>
    public static Colorable Item(CosmeticItemType type, int slot) =>
        new(type == CosmeticItemType.Eye ? eyeNames[slot] : $"Wardrobe_Generic_Color_{slot + 1}",
            spider => spider.GetColor(type, slot), (spider, color) => spider.SetColor(type, slot, color));
}
