using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Where one orders, and where it lands.</summary>
public static class TabletTemplate
{
    const float Wide = 24, High = 17, Middle = 12.4f, Lean = -14;    // units, and degrees; it stands high enough to be read from the floor
    const float Foot = 3.8f;        // units
    const float Post = 6.6f, PostAt = -14.8f;   // units; its key looks ahead, so that one also gets a thread to it from the floor

    /// <summary>Glass on a stand, with a button before it that wakes it.</summary>
    public static Template<Tablet> In() => new("tablet", static it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look("tablet", static kit => new Mesh()
                .Add(kit.Box(Wide, High, 1, 0.45f).Paint(Palette.Iron, Finish.Metal), new(0, Middle, 0), new(Lean, 0, 0))
                .Add(kit.Rod(0.5f, new(0, 13, -2.6f), new(0, 0.5f, -7)).Paint(Palette.Brass, Finish.Metal))
                .Add(kit.Box(12, Foot, 5, 1.2f).Paint(Palette.Cream, Finish.Gloss), new(0, Foot / 2, 1.6f))
                .Add(kit.Box(4.6f, Post, 3, 0.9f).Paint(Palette.Cream, Finish.Gloss), new(PostAt, Post / 2, 1.4f)))
            .MadeOf(Plastic)
            .SolidBox(new(4.6f, Post, 3), new(PostAt, Post / 2, 1.4f))
            .SolidBox(new(12, Foot, 5), new(0, Foot / 2, 1.6f))
            .SolidBox(new(3, 8, 5), new(0, 4, -4.5f));
        var pane = it.Add("pane", new(0, Middle, 0), new(Lean, 0, 0));
        pane.Layer = GameLayers.Ground;
        pane.SolidBox(new(Wide, High, 1));
        TabletScreen.Add(pane, new(0, 0, 0.56f), Wide - 2);
        it.Add<UniqueID>();
        var tablet = it.Add<Tablet>();
        var power = it.Add(ButtonWebAndPlayer.In(Palette.Leaf), "power", new(PostAt, Post - 2.3f, 2.9f), new(90, 0, 0));
        power.cap.Object.Add("sign", new(0, 0.5f, 0))
            .Look("sign of power", static kit =>
                kit.Turned((0.7f, 0), (1.1f, 0), (1.1f, 0.12f), (0.7f, 0.12f)).Paint(Palette.Thread, Finish.Plastic));
        power.OnActivate.Add(tablet.ToggleOnOff);
        return tablet;
    });

    /// <summary>A round mat with rings, as large as a parcel is wide.</summary>
    public static Template<EnvironmentMaterial> LandingMat(float radius = 9) => Prop.Standing($"landing mat {radius}", Cloth,
        kit => new Mesh().Add(kit.Turned((0, 0), (radius, 0), (radius, 0.4f), (0, 0.4f)).Paint(Palette.Denim, Finish.Cloth))
            .Add(kit.Turned((radius * 0.76f, 0.42f), (radius * 0.62f, 0.42f)).Paint(Palette.Thread, Finish.Cloth))
            .Add(kit.Turned((radius * 0.3f, 0.42f), (0, 0.43f)).Paint(Palette.Marigold, Finish.Cloth)),
            it => it.SolidRoundSheet(radius, 0.4f));
}
