using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What there is to nibble while a film runs. The numbers belong to the sockets.</summary>
public enum SnackForMovie { None, Chips, Chocolate, Pizza }

/// <summary>The snacks, and how each looks as a wish.</summary>
public static class FilmSnacks
{
    public static MagneticObjectType Type(SnackForMovie snack) => snack switch
    {
        SnackForMovie.Chips => MagneticObjectType.BagOfChips,
        SnackForMovie.Chocolate => MagneticObjectType.ChocolateBarFull,
        _ => MagneticObjectType.PizzaWhole,
    };

    public static Template<RigidBody> Of(SnackForMovie snack) => new($"snack {snack}", it =>
    {
        it.Look($"snack {snack}", kit => Shape(kit, snack)).MadeOf(snack == SnackForMovie.Pizza ? Grass : Paper);
        if (snack == SnackForMovie.Chips) it.SolidBlock(5.4f, 2, 7);
        else if (snack == SnackForMovie.Chocolate) it.SolidBlock(7.4f, 0.9f, 4);
        else it.SolidBarrel(3.6f, 0.8f);
        it.FitsSocket(Type(snack));
        return it.MakeMovable(0.4f);
    });

    /// <summary>A snack of air, over a ring of light. It turns, so that nobody takes it for a real one.</summary>
    public static SceneObject AddWish(SceneObject to, SnackForMovie snack)
    {
        var wish = to.Add($"wish for {snack}");
        wish.Look("wish ring", static kit => kit.Turned((3.6f, 0.16f), (4.2f, 0.16f), (4.2f, 0.3f), (3.6f, 0.3f), (3.6f, 0.16f)).Glow(0xffd890, 1.2f));
        var picture = wish.Add("picture", new(0, 4.4f, 0), new(60, 0, 0)).Look($"wish for {snack}", kit => new Mesh().Add(Shape(kit, snack), default, scale: 0.8f));
        picture.Add<RotateMe>();
        return wish;
    }

    static Mesh Shape(MeshKit kit, SnackForMovie snack) => snack switch
    {
        SnackForMovie.Chips => Chips(kit),
        SnackForMovie.Chocolate => Chocolate(kit),
        _ => Pizza(kit),
    };

    /// <summary>A cushion of foil, welded at both ends.</summary>
    static Mesh Chips(MeshKit kit)
    {
        var bag = new Mesh().Add(kit.Box(5.4f, 2, 5.8f, 0.9f, (4, 1, 4)).Bend(static p => p with { Y = p.Y * (1.1f - 0.09f * p.Z * p.Z) }).Paint(Palette.Tomato, Finish.Gloss), new(0, 1, 0));
        foreach (int s in (int[])[-1, 1]) bag.Add(kit.Box(5.2f, 0.2f, 1, 0.05f).Paint(Palette.Marigold, Finish.Gloss), new(0, 1, s * 3));
        bag.Add(kit.Plate(Outline.Circle, 1.7f, 0.2f).Paint(Palette.Cream, Finish.Paper), new(0, 2.06f, 0), new(-90, 0, 0));
        for (int i = 0; i < 3; i++) bag.Add(kit.Finer(0.7f).Ball(0.8f).Stretch(1, 0.24f, 0.8f).Paint(Palette.Marigold), new(i * 0.9f - 0.9f, 2.3f, i % 2 * 0.7f - 0.3f), new(0, i * 40, 8));
        return bag;
    }

    /// <summary>Half unwrapped: somebody could not wait.</summary>
    static Mesh Chocolate(MeshKit kit)
    {
        var bar = new Mesh().Add(kit.Box(7.2f, 0.5f, 4, 0.1f).Paint(Palette.Cocoa, Finish.Gloss), new(0, 0.25f, 0)).Add(kit.Box(4.2f, 0.9f, 4.2f, 0.2f).Paint(Palette.Iris, Finish.Paper), new(-1.7f, 0.45f, 0))
            .Add(kit.Plate(Outline.Heart, 1.1f, 0.08f).Paint(Palette.Cream, Finish.Paper), new(-1.7f, 0.92f, 0), new(-90, 0, 0));
        for (int i = 0; i < 6; i++) bar.Add(kit.Box(1.4f, 0.4f, 1.15f, 0.12f).Paint(Palette.Cocoa, Finish.Gloss), new(1.3f + i / 3 * 1.55f, 0.66f, i % 3 * 1.28f - 1.28f));
        return bar;
    }

    static Mesh Pizza(MeshKit kit)
    {
        var pizza = new Mesh().Add(kit.Turned((0, 0), (3.4f, 0), (3.7f, 0.3f), (3.5f, 0.8f), (3.1f, 0.7f), (2.9f, 0.45f), (0, 0.45f)).Paint(Palette.Honey, Finish.Cloth)).Add(kit.Turned((3, 0.47f), (0, 0.52f)).Paint(Palette.Marigold, Finish.Cloth));
        for (int i = 0; i < 9; i++)
        {
            var (z, x) = MathF.SinCos(i * 2.4f);
            float away = i < 3 ? 0.9f : 2.1f;
            pizza.Add(kit.Finer(0.7f).Ball(0.55f).Stretch(1, 0.3f, i % 3 == 0 ? 0.5f : 1).Paint(i % 3 == 0 ? Palette.Leaf : Palette.Tomato, Finish.Gloss), new(x * away, 0.56f, z * away), new(0, i * 50, 0));
        }
        return pizza;
    }
}
