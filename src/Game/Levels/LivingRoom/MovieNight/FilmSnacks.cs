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

    /// <summary>A snack of air, over a ring of light. It turns, so that nobody takes it for a real one.</summary>
    public static SceneObject AddWish(SceneObject to, SnackForMovie snack)
    {
        var wish = to.Add($"wish for {snack}");
        wish.Look("wish ring", static kit =>
            kit.Turned((3.6f, 0.16f), (4.2f, 0.16f), (4.2f, 0.3f), (3.6f, 0.3f), (3.6f, 0.16f)).Glow(0xffd890, 1.2f));
        var picture = wish.Add("picture", new(0, 4.4f, 0), new(60, 0, 0)).Look($"wish for {snack}", kit => new Mesh().Add(snack switch
        {
            SnackForMovie.Chips => Snacks.Chips(kit),
            SnackForMovie.Chocolate => Snacks.Chocolate(kit),
            _ => Snacks.WholePizza(kit),
        }, default, scale: 0.7f));
        picture.Add<RotateMe>();
        return wish;
    }
}
