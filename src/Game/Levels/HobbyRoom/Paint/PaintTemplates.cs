using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Pots of paint, and what is still white.</summary>
public static class PaintTemplates
{
    /// <summary>A pot of paint without its lid, wide enough for a whole leg. Its label shows what the paint does.</summary>
    public static Template<PaintPot> Pot(BrushColor kind = BrushColor.Bounce) => new($"open pot {kind}", it =>
    {
        var paint = BrushColorSO.All[(int)kind];
        var color = paint.webLineColor;
        it.Layer = GameLayers.Ground;
        it.Look($"open pot {kind}", kit => new Mesh()
            .Add(kit.Turned((0, 0), (2.9f, 0), (2.9f, 4.4f), (3.1f, 4.6f), (2.7f, 4.8f), (2.6f, 3.7f)).Paint(Palette.Pewter, Finish.Metal))
            .Add(kit.Turned((2.65f, 3.9f), (0, 3.8f)).Paint(_ => color, Finish.Gloss))
            .Add(kit.Turned((2.8f, 0.5f), (3, 0.5f), (3, 3.9f), (2.8f, 3.9f)).Paint(_ => color, Finish.Paper))
            .Add(PaintSigns.Draw(kit, paint), new(0, 2.2f, 3), scale: 1.6f)
            .Add(kit.Sweep(t => 0.3f - 0.16f * t, new(2.1f, 4.5f, 2), new(2.25f, 3.4f, 2.1f), new(2.25f, 2.4f, 2))
                .Paint(_ => color, Finish.Gloss)))
                .MadeOf(Metal).SolidBarrel(2.9f, 3.8f);
        return it.Add<PaintPot>(pot => pot.brushColorSo = paint);
    });

    /// <summary>A little of a paint, to be carried to where it is needed.</summary>
    public static Template<RigidBody> LittlePot(BrushColor kind = BrushColor.Bounce)
    {
        var paint = BrushColorSO.All[(int)kind];
        var color = paint.webLineColor;
        return Prop.Loose($"little pot {kind}", 0.8f, Glass, kit => new Mesh()
            .Add(kit.Lathe((0, 0.1f), (1.9f, 0), (2.1f, 0.3f), (2.1f, 3.2f), (1.9f, 3.5f), (1.75f, 3.3f), (1.7f, 2.8f))
                .Paint(Palette.Thread, Finish.Gloss))
            .Add(kit.Turned((1.8f, 2.8f), (0, 2.85f)).Paint(_ => color, Finish.Gloss))
            .Add(kit.Turned((2.1f, 0.8f), (2.16f, 0.82f), (2.16f, 2.4f), (2.1f, 2.42f)).Paint(_ => color, Finish.Paper))
            .Add(PaintSigns.Draw(kit, paint), new(0, 1.6f, 2.1f))
            .Add(kit.Ball(0.5f).Stretch(0.8f, 1.6f, 0.4f).Paint(_ => color, Finish.Gloss), new(1.5f, 2.9f, 1.5f)),
            it => it.SolidCup(2.05f, 3.4f, 0.35f).SolidBarrel(1.7f, 2.6f).Add<PaintPot>(pot => pot.brushColorSo = paint));
    }

    /// <summary>White plaster that wants to be something colourful: 0 a cat, 1 a rocket of a tower, 2 a snail.</summary>
    public static Template<RigidBody> Plaster(int kind = 0) => Prop.Loose($"plaster {kind}", 1.2f, Stone, kit =>
    {
        const uint white = 0xf7f2ea;
        var figure = new Mesh().Add(kit.Turned((0, 0), (3.2f, 0), (3, 0.8f), (0, 0.8f)).Paint(white));
        if (kind == 0)
        {
            figure.Add(kit.Lathe((0, 0.6f), (2.4f, 1), (2.2f, 3.4f), (1.2f, 5), (0, 5.2f)).Paint(white))
                .Add(kit.Ball(1.7f).Paint(white), new(0, 6.2f, 0.4f));
            foreach (int s in (int[])[-1, 1]) figure.Add(kit.Lathe((0.6f, 0), (0, 1.3f)).Paint(white), new(s * 1, 7.3f, 0.4f));
            return figure.Add(kit.Sweep(0.45f, new(2, 1.2f, -0.6f), new(3, 2.6f, -1), new(2.6f, 4, -0.8f)).Paint(white));
        }
        if (kind == 1)
            return figure.Add(kit.Turned((2, 0.8f), (1.5f, 7), (2.1f, 7.4f), (2.1f, 8.6f), (0, 11)).Paint(white))
                .Add(kit.Plate(Outline.Heart, 0.9f, 0.4f).Paint(white), new(0, 4.6f, 1.8f));
        return figure.Add(kit.Sweep(t => 1.1f - 0.3f * t, new(0, 1.2f, -3), new(0, 1.3f, 0), new(0, 1.4f, 2.4f), new(0, 3.4f, 3.4f))
                .Paint(white))
            .Add(kit.Ball(2.3f).Stretch(0.7f, 1, 1).Paint(white), new(0, 3.6f, -0.6f));
    }, it =>
    {
        it.SolidBarrel(3.1f, 0.9f).SolidBarrel(2, kind == 1 ? 8 : 5.4f, 0.9f);
        it.Get<MeshRenderer>()!.Materials = [ColorableObject.Painted];
    });
}
