namespace Skeinvale;

using static InvestigationKidsRoom;

/// <summary>The three colours of the secret code. Each has a sign of its own, for whoever can't tell red from green.</summary>
static class ColorSigns
{
    public static uint Of(ButtonColor color) => color switch
    {
        ButtonColor.Red => Palette.Tomato,
        ButtonColor.Green => Palette.Leaf,
        ButtonColor.Blue => Palette.Denim,
        _ => Palette.Iron
    };

    /// <summary>A heart, a triangle or a star, upright and facing +z.</summary>
    public static Mesh Sign(MeshKit kit, ButtonColor color, float size, uint paint = Palette.Thread) =>
        kit.Finer(1.3f).Plate(
                color switch { ButtonColor.Red => Outline.Heart, ButtonColor.Green => Outline.Corners(3), _ => Outline.Star },
                size, 0.2f)
            .Paint(paint, Finish.Gloss);

    /// <summary>A small lamp that shows a colour with its sign, or none.</summary>
    public static Model Lamp(ButtonColor color) => Models.Get($"code lamp {color}", kit =>
    {
        const float radius = 1.1f;
        var lamp = new Mesh().Add(kit.Plate(Outline.Circle, radius, 0.4f).Glow(Of(color), color == ButtonColor.None ? 0.3f : 1));
        return color == ButtonColor.None ? lamp : lamp.Add(Sign(kit, color, radius * 0.6f), new(0, 0, 0.2f));
    });
}
