using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What comes out of a money box.</summary>
public static class Savings
{
    /// <summary>All that was saved up, and it fits on a head.</summary>
    public static Template<RigidBody> StackOfButtons() => Prop.Loose("stack of buttons", 0.3f, Plastic, static kit =>
    {
        uint[] colors = [Palette.Tomato, Palette.Marigold, Palette.Lagoon, Palette.Leaf, Palette.Iris];
        var stack = new Mesh();
        for (int i = 0; i < colors.Length; i++)
            stack.Add(kit.Turned((0, 0), (1.5f, 0), (1.6f, 0.3f), (1.5f, 0.6f), (1.2f, 0.5f), (0, 0.5f)).Paint(colors[i], Finish.Gloss),
                new(0.1f * MathF.Sin(i * 2), i * 0.6f, 0.1f * MathF.Cos(i * 3)));
        return stack;
    }, static it =>
    {
        const int hat = 7;
        it.SolidBarrel(1.6f, 3);
        InteractableUnlockable.Add(it, hat, signHeight: 4.4f, reach: 3);
    });
}
