using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Who is looked for.</summary>
public static class WantedPosterTemplate
{
    const float Reach = 7;          // units before the wall

    /// <summary>A face that one knows again, and the reward below it. It hangs on a wall.</summary>
    public static Template<WantedPosterTrigger> In(CharacterSO who) => new($"wanted poster {who.Name}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look($"wanted poster {who.Name}", kit => Draw(kit, who)).MadeOf(Paper);
        it.Add("sheet").SolidBox(new(10, 13, 0.4f), new(0, 0, 0.2f));
        it.Add<BoxCollider>(static near => (near.IsTrigger, near.Size, near.Center) = (true, new(12, 15, Reach), new(0, 0, Reach / 2)));
        var stamp = it.Add("found", new(1.4f, -1, 0.8f), new(0, 0, 16))
            .Look("found stamp", static kit =>
                kit.Turned((2.9f, 0), (3.4f, 0), (3.4f, 0.12f), (2.9f, 0.12f)).Paint(Palette.Tomato, Finish.Paper)
                    .Add(kit.Plate(Outline.Star, 2.4f, 0.1f).Paint(Palette.Tomato, Finish.Paper), new(0, 0.1f, 0), new(-90, 0, 0)));
        stamp.Transform.LocalRotation = Turn.Angles(90, 0, 0);
        stamp.IsActive = false;
        return it.Add<WantedPosterTrigger>(poster =>
        {
            poster.wantedCharacter = who;
            poster.OnRewardConditionMet.Add(() => stamp.IsActive = true);
        });
    });

    static Mesh Draw(MeshKit kit, CharacterSO who)
    {
        var poster = new Mesh().Add(kit.Box(10, 13, 0.14f, 0, (4, 4, 1))
            .Bend(static p => p with { Z = p.Z + 0.1f + 0.02f * p.X * p.X * (p.Y < 0 ? 0.6f : 0.1f) })
            .Paint(0xead2a0, Finish.Paper));
        poster.Add(Rogues.Head(kit, who).Stretch(1.05f, 1.05f, 0.08f), new(0, -0.2f, 0.4f));
        for (int i = 0; i < 3; i++)
            poster.Add(kit.Plate(Outline.Star, 0.95f, 0.1f).Paint(Palette.Marigold, Finish.Metal), new(i * 2.4f - 2.4f, -4.9f, 0.4f));
        return poster.Add(kit.Ball(0.5f).Paint(Palette.Tomato, Finish.Gloss), new(0, 6.1f, 0.4f));
    }
}
