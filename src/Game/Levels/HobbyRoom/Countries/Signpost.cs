namespace Skeinvale;

/// <summary>Stands where everybody arrives, and shows without a word which way pizza, paint, light and a saucer are.</summary>
static class Signpost
{
    const float Size = 0.52f;       // of what follows
    const float High = 9.4f, FirstArm = 2.6f, ArmsApart = 2.2f;

    /// <summary>Where its arms point: from the great table's middle.</summary>
    static readonly (Vector2 Way, uint Color, Func<MeshKit, Mesh> Sign)[] arms =
    [
        (new(-34, 78), Palette.Marigold, static kit => new Mesh()
            .Add(kit.Turned((0, 0), (0.9f, 0), (0.9f, 1.3f), (1, 1.4f), (0.8f, 1.4f)).Paint(Palette.Pewter, Finish.Metal))
            .Add(kit.Turned((0.8f, 1.2f), (0, 1.2f)).Paint(Palette.Raspberry, Finish.Gloss))
            .Add(kit.Turned((0.93f, 0.2f), (0.93f, 1.1f)).Paint(Palette.Raspberry, Finish.Paper))),
        (new(-88, 16), Palette.Lagoon, static kit => new Mesh()
            .Add(kit.Lathe((0, 0.3f), (1.7f, 0.8f), (0.7f, 1.2f), (0, 1.2f)).Paint(Palette.Mint, Finish.Metal))
            .Add(kit.Ball(0.7f).Glow(0xffe0a0, 1.1f), new(0, 1.2f, 0))),
        (new(114, -12), Palette.Iris, static kit =>
        {
            var torch = new Mesh().Add(LightTemplates.TorchShape(kit, Palette.Tomato), new(-0.8f, 1.1f, 0), new(0, 0, -90), scale: 0.42f);
            foreach (float up in (float[])[-0.5f, 0, 0.5f])
                torch.Add(kit.Rod(0.17f, new(1.2f, 1.1f + up, 0), new(2.8f, 1.1f + 2.6f * up, 0)).Glow(Palette.Marigold, 1.4f));
            return torch;
        }),
        (new(-100, -40), Palette.Tomato, static kit =>
            new Mesh().Add(PizzaObject.Shape(kit, 3), new(0, 1.3f, 0), new(-90, 0, 0), scale: 0.45f)),
    ];

    /// <param name="land">Carries what is solid of it.</param>
    /// <param name="seen">Sinks and rises with the country.</param>
    public static void Stand(SceneObject land, SceneObject seen, Vector3 at)
    {
        land.SolidRod(at, at + Vector3.UnitY * (High * Size), 0.25f);
        seen.Add("signpost", at).Look("signpost", kit =>
        {
            var post = new Mesh()
                .Add(kit.Turned((0.5f, 0), (0.4f, High), (0.7f, High + 0.2f), (0, High + 0.7f)).Paint(Palette.Birch, Finish.Wood))
                .Add(kit.Ball(1.1f).Stretch(1, 0.4f, 1).Paint(Palette.Sage, Finish.Rug));
            for (int i = 0; i < arms.Length; i++)
            {
                var (way, color, sign) = arms[i];
                way -= new Vector2(at.X, at.Z);
                var arm = new Mesh()
                    .Add(kit.Box(4.6f, 1, 0.4f, 0.15f).Paint(color, Finish.Wood), new(2.2f, 0, 0))
                    .Add(kit.Plate(Outline.Corners(3), 0.8f, 0.4f).Paint(color, Finish.Wood), new(4.8f, 0, 0), new(0, 0, -90))
                    .Add(sign(kit), new(3, 0.5f, 0), scale: 0.8f);
                post.Add(arm, new(0, FirstArm + i * ArmsApart, 0), new(0, float.RadiansToDegrees(MathF.Atan2(-way.Y, way.X)), 0));
            }
            return new Mesh().Add(post, scale: Size);
        });
    }
}
