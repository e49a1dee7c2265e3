using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What hides the den: a door behind a poster, and the buttons that know its colours.</summary>
public static class SecretDoorTemplate
{
    /// <summary>A door that looks like a poster. Nobody pushes it open: it goes when somebody knows its colours.</summary>
    public static Template<EnvironmentMaterial> Door(float width = 13, float height = 15) => new($"poster door {width} {height}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.MadeOf(Wood);
        var leaf = it.Add("secret door", new(0, 0.2f, -0.6f));
        leaf.Look($"poster door {width} {height}", kit =>
        {
            float wide = width - 0.4f, high = height - 0.4f;
            var door = new Mesh()
                .Add(kit.Box(wide, high, 1, 0.2f).Paint(Palette.Honey, Finish.Wood), new(0, high / 2, 0))
                .Add(
                    kit.Box(wide + 1.6f, high + 1.4f, 0.2f, 0, (4, 4, 1))
                        .Bend(p => p with { Z = p.Z + 0.02f * p.X * p.Y / 6 }).Paint(0x27406a, Finish.Paper),
                    new(0, high / 2, 0.8f));
            for (int i = 0; i < 9; i++)
                door.Add(kit.Plate(Outline.Star, 0.5f + 0.2f * (i % 3), 0.1f).Paint(Palette.Marigold, Finish.Paper),
                    new(1.4f + i * 37 % 10 - wide / 2, 2 + i * 53 % 11, 1));
            return door.Add(kit.Plate(Outline.Circle, 2.6f, 0.12f).Paint(Palette.Coral, Finish.Paper), new(wide * 0.12f, high * 0.62f, 1))
                .Add(kit.Turned((3, 0), (3.9f, 0), (3.9f, 0.1f), (3, 0.1f), (3, 0)).Stretch(1, 1, 0.4f)
                    .Paint(Palette.Mustard, Finish.Paper),
                    new(wide * 0.12f, high * 0.62f, 1.1f), new(70, 0, 20));
        }).MadeOf(Wood).SolidBox(new(width, height - 0.2f, 1.2f), new(0, height / 2 - 0.1f, 0));
        leaf.MakeMovable(3).IsKinematic = true;
        leaf.Get<MovableObject>()!.canBePushed = false;
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>
    /// Three large buttons in a row, and five lamps that show what was pressed. The origin is the middle, in the wall's face.
    /// </summary>
    public static Template<EnvironmentMaterial> Buttons() => new("color buttons", it =>
    {
        const float wide = 20, high = 11;
        InvestigationKidsRoom.ButtonColor[] colors =
        [
            InvestigationKidsRoom.ButtonColor.Red, InvestigationKidsRoom.ButtonColor.Green, InvestigationKidsRoom.ButtonColor.Blue
        ];
        it.Layer = GameLayers.Ground;
        it.Look("color buttons", static kit =>
                new Mesh().Add(kit.Box(wide, high, 1, 0.45f).Paint(Palette.Thread, Finish.Plastic), new(0, 0, 0.5f)))
            .MadeOf(Plastic).SolidBox(new(wide, high, 1), new(0, 0, 0.5f));
        it.Add<UniqueID>();
        for (int i = 0; i < colors.Length; i++)
        {
            // From left to right, as one sees them.
            var button = it.Add($"button {i + 1} mount", new(6 - i * 6, -1.4f, 1), new(90, 0, 0))
                .Add(ButtonWebAndPlayer.In(ColorSigns.Of(colors[i]), 2.4f), $"button {i + 1}");
            button.AskPatience(0.4f);       // brushing past tells no colour
            AddSign(button.cap.Object, colors[i]);
        }
        for (int i = 0; i < InvestigationKidsRoom.correctCode.Length; i++)
            it.Add($"lamp {i + 1}", new(5.6f - i * 2.8f, 3.4f, 1.1f))
                .Add<MeshRenderer>(static lamp => lamp.Model = ColorSigns.Lamp(InvestigationKidsRoom.ButtonColor.None));
        return it.Get<EnvironmentMaterial>()!;
    });

    static void AddSign(SceneObject cap, InvestigationKidsRoom.ButtonColor color) =>
        cap.Add("sign", new(0, 0.5f, 0), new(-90, 0, 0)).Look($"sign of {color}", kit => new Mesh().Add(ColorSigns.Sign(kit, color, 1.3f)));
}
