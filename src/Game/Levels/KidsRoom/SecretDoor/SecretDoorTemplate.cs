using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What hides the den: a door behind a poster, and the buttons that know its colours.</summary>
public static class SecretDoorTemplate
{
    /// <summary>A door that looks like a poster. It opens both ways, or who found the den could not push their way out again.</summary>
    public static Template<EnvironmentMaterial> Door(float width = 13, float height = 15) => new($"poster door {width} {height}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.MadeOf(Wood);
        var leaf = it.Add("secret door", new(-width / 2 + 0.2f, 0.2f, -0.6f));
        leaf.Look($"poster door {width} {height}", kit =>
        {
            float wide = width - 0.4f, high = height - 0.4f;
            var door = new Mesh().Add(kit.Box(wide, high, 1, 0.2f).Paint(Palette.Honey, Finish.Wood), new(wide / 2, high / 2, 0)).Add(kit.Box(wide + 1.6f, high + 1.4f, 0.2f, 0, (4, 4, 1)).Bend(p => p with { Z = p.Z + 0.02f * p.X * p.Y / 6 }).Paint(0x27406a, Finish.Paper), new(wide / 2, high / 2, 0.8f));
            for (int i = 0; i < 9; i++) door.Add(kit.Plate(Outline.Star, 0.5f + 0.2f * (i % 3), 0.1f).Paint(Palette.Marigold, Finish.Paper), new(1.4f + i * 37 % 10, 2 + i * 53 % 11, 1));
            return door.Add(kit.Plate(Outline.Circle, 2.6f, 0.12f).Paint(Palette.Coral, Finish.Paper), new(wide * 0.62f, high * 0.62f, 1)).Add(kit.Turned((3, 0), (3.9f, 0), (3.9f, 0.1f), (3, 0.1f)).Stretch(1, 1, 0.4f).Paint(Palette.Mustard, Finish.Paper), new(wide * 0.62f, high * 0.62f, 1.1f), new(70, 0, 20));
        }).MadeOf(Wood).SolidBox(new(width - 1.4f, height - 0.4f, 1.2f), new(width / 2 + 0.1f, height / 2 - 0.2f, 0));       // its edge turns past the wall's
        leaf.MakeLoose(3).Swings(Vector3.UnitY, -100, 100);
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>Three large buttons in a row, for whoever knows the right order. The origin is the middle, in the wall's face.</summary>
    public static Template<EnvironmentMaterial> Buttons() => new("color buttons", it =>
    {
        uint[] colors = [Palette.Tomato, Palette.Marigold, Palette.Lagoon];
        it.Layer = GameLayers.Ground;
        it.Look("color buttons", static kit => new Mesh().Add(kit.Box(20, 7.4f, 1, 0.45f).Paint(Palette.Thread, Finish.Plastic), new(0, 0, 0.5f))).MadeOf(Plastic).SolidBox(new(20, 7.4f, 1), new(0, 0, 0.5f));
        for (int i = 0; i < 3; i++) it.Add($"button {i + 1} mount", new(i * 6 - 6, 0, 0.9f), new(90, 0, 0)).Add(Knobs.PushButton(colors[i], 2.2f, 0.6f), $"button {i + 1}");
        return it.Get<EnvironmentMaterial>()!;
    });
}
