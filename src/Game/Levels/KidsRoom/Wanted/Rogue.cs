using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Somebody who is looked for. The same face is on the toy and on its poster.</summary>
public sealed record CharacterSO(string Name, uint Felt, Action<MeshKit, Mesh> Disguise);

/// <summary>Three of felt, who have taken biscuits.</summary>
public static class Rogues
{
    public static readonly CharacterSO Baron = new("baron", Palette.Iris, static (kit, head) =>
    {
        head.Add(kit.Ball(1).Stretch(2, 0.75f, 0.5f).Paint(Palette.Plum, Finish.Cloth), new(0, 0.5f, 1.6f));
        head.Add(kit.Turned((1.4f, 1.6f), (2.3f, 1.7f), (2.3f, 1.9f), (1.3f, 2), (1.4f, 3.8f), (0, 3.9f)).Paint(Palette.Plum, Finish.Cloth))
            .Add(kit.Turned((1.36f, 2), (1.4f, 2.1f), (1.42f, 2.6f), (1.36f, 2.7f)).Paint(Palette.Tomato, Finish.Cloth));
    });

    public static readonly CharacterSO Sue = new("sue", Palette.Coral, static (kit, head) =>
    {
        for (int i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos((i - 3) * 0.62f);
            head.Add(kit.Ball(0.95f).Paint(Palette.Marigold, Finish.Cloth), new(sin * 2.1f, 0.5f + cos * 1.9f, -0.2f));
        }
        head.Add(kit.Plate(Outline.Circle, 0.85f, 0.4f).Paint(Palette.Plum, Finish.Cloth), new(0.85f, 0.55f, 2))
            .Add(kit.Sweep(0.14f, new(-1.7f, 1.5f, 1.2f), new(0, 1.2f, 2), new(0.9f, 0.6f, 2), new(2, -0.2f, 0.8f))
                .Paint(Palette.Plum, Finish.Cloth));
    });

    public static readonly CharacterSO Greenbeard = new("greenbeard", Palette.Apricot, static (kit, head) =>
    {
        for (int i = 0; i < 9; i++)
            head.Add(kit.Ball(i % 2 == 0 ? 0.9f : 0.75f).Stretch(0.8f, 1.5f, 0.8f).Paint(Palette.Leaf, Finish.Cloth),
                new((i - 4) * 0.48f, -1.3f - 0.9f * MathF.Cos((i - 4) * 0.38f), 1.5f - 0.1f * MathF.Abs(i - 4)));
        head.Add(kit.Ball(2.35f).Bend(static p => p with { Y = MathF.Max(p.Y, 0.9f) }).Paint(Palette.Tomato, Finish.Cloth), new(0, 0.1f, 0))
            .Add(kit.Ball(0.5f).Paint(Palette.Tomato, Finish.Cloth), new(2.3f, 0.9f, 0));
        foreach (var (x, y) in ((float, float)[])[(-1.2f, 1.5f), (0, 1.7f), (1.2f, 1.5f)])
            head.Add(kit.Ball(0.24f).Paint(Palette.Thread, Finish.Cloth), new(x, y, 1.8f - 0.4f * MathF.Abs(x)));
    });

    public static readonly CharacterSO[] All = [Baron, Sue, Greenbeard];

    /// <summary>A head with a face to +z, around the origin.</summary>
    public static Mesh Head(MeshKit kit, CharacterSO who)
    {
        var head = new Mesh().Add(kit.Finer(1.3f).Ball(2.2f).Paint(who.Felt, Finish.Cloth));
        who.Disguise(kit, head);
        foreach (int s in (int[])[-1, 1])
            if (who != Sue || s < 0)
                head.Add(kit.Ball(0.55f).Paint(Palette.Thread, Finish.Gloss), new(s * 0.85f, 0.5f, 1.85f))
                    .Add(kit.Ball(0.3f).Paint(Palette.Plum, Finish.Gloss), new(s * 0.8f, 0.45f, 2.25f));
        return head.Add(kit.Ball(0.45f).Paint(Palette.Tomato, Finish.Cloth), new(0, -0.2f, 2.25f))
            .Add(kit.Sweep(0.1f, new(-0.7f, -0.8f, 2), new(0, -1.05f, 2.05f), new(0.7f, -0.7f, 2)).Paint(Palette.Plum));
    }

    /// <summary>A finger puppet: it stands by itself, and looks innocent.</summary>
    public static Template<WantedObject> Toy(CharacterSO who) => new($"{who.Name} of felt", it =>
    {
        it.Look($"{who.Name} of felt", kit => new Mesh()
                .Add(kit.Finer(1.3f).Lathe((0, 0), (1.9f, 0.1f), (1.7f, 1.4f), (1.2f, 3.2f), (0, 3.4f)).Paint(who.Felt, Finish.Cloth))
                .Add(kit.Turned((1.95f, 0.2f), (1.85f, 0.8f)).Paint(Palette.Thread, Finish.Cloth))
                .Add(Head(kit, who), new(0, 4.6f, 0)))
            .MadeOf(Cloth).SolidBarrel(1.8f, 3).SolidBall(2.2f, new(0, 4.6f, 0));
        it.MakeMovable(0.5f);
        return it.Add<WantedObject>(wanted => wanted.characterSo = who);
    });
}
