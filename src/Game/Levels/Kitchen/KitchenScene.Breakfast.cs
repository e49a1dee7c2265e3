namespace Skeinvale;

public sealed partial class KitchenScene
{
    /// <summary>The sunny worktop between the sink and the corner, where everybody begins.</summary>
    static void FurnishBreakfast(Stage room)
    {
        var top = room.Part("breakfast", new(0, Worktop, Window));

        top.Add(ToasterTemplate.In(), "toaster", new(51, 0, 9.5f), turn: 8);
        top.Add(Food.Crumbs(9, 2), "toaster crumbs", new(56, 0, 17));
        top.Add(Cutlery.SpoonJar(), "spoon jar", new(69.5f, 0, 9));
        top.Add(Food.ToastSlice(), "toast", new(42, 0, 17.5f), turn: 35);

        top.Add(Fruit.Apple(), "apple 1", new(47, 0, 26.5f));
        top.Add(Fruit.Apple(0xd9a441), "apple 2", new(41.5f, 0, 27.5f), turn: 80);
        top.Add(Crockery.Mug(Palette.Denim), "mug", new(35, 0, 20), turn: 130);
        top.Add(Flora.PottedPlant(seed: 5, size: 0.8f), "plant", new(29, 0, 6));
    }
}
