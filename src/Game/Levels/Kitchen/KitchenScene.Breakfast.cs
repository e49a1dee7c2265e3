namespace Skeinvale;

public sealed partial class KitchenScene
{
    /// <summary>The sunny worktop between the sink and the corner, where everybody begins.</summary>
    static void FurnishBreakfast(Stage room)
    {
        var top = room.Part("breakfast", new(0, Worktop, Window));

        var toaster = top.Add(ToasterTemplate.In(), "toaster", new(51, 0, 9.5f), turn: 8);
        // It waits for its plug, which lies below a smiling socket.
        top.Add(WallThings.Socket(), "toaster socket", new(61, 9, 0));
        PowerCords.LayLoose(top, "toaster cord", toaster, new(5.6f, 0.7f, -4.7f), Palette.Cream, new(60.6f, 0, 13.2f), 176,
            new(59.2f, 0, 1.7f), new(62.4f, 0, 3.2f), new(62, 0, 7));
        ToasterTemplate.Fill(toaster, toaster.Object.Add(Food.ToastSlice(), "toast", new(0, 8.7f, 1.28f), new(90, 0, 0)));
        top.Add(Food.Crumbs(9, 2), "toaster crumbs", new(56, 0, 17));
        top.Add(Cutlery.SpoonJar(), "spoon jar", new(69.5f, 0, 9));
        top.Add(Pantry.Shaker(), "salt", new(65, 0, 4.6f));
        top.Add(Pantry.Shaker(Palette.Denim, holes: 2, grains: Palette.Cocoa), "pepper", new(64.3f, 0, 9.4f));
        top.Add(Food.ToastSlice(), "second toast", new(40.5f, 0, 17), turn: 35);

        top.Add(Fruit.Apple(), "apple", new(46.5f, 0, 26.5f));
        top.Add(Fruit.Apple(0xd9a441), "yellow apple", new(41.5f, 0, 27.8f), turn: 80);
        top.Add(Crockery.Mug(Palette.Denim), "blue mug", new(34, 0, 21), turn: 130);
        var bonsai = top.Add(Flora.Bonsai(), "plant", new(32, 0, 6.5f), turn: 20).MakeThirsty(9, standsOnFloor: false);
        const int woodenSandals = 42;
        bonsai.Object.Add<UnlockGetaShoes>(thanks => (thanks.bonsai, thanks.getaShoes) = (bonsai, Catalogue.All[woodenSandals]));

        // Behind the players' backs: bread, and what belongs on it.
        var board = top.Add(Cookware.CuttingBoard(), "bread board", new(85, 0, 22), turn: 14);
        top.AddOn(board, Food.Bread(), "bread", x: 1.5f, z: -1, turn: 20);
        top.AddOn(board, Cutlery.ButterKnife(Palette.Tomato), "bread knife", x: -5.6f, z: 0.5f, turn: 8);
        top.Add(Food.Crumbs(12, 5, 5), "bread crumbs", new(78, 0, 14.5f));
        top.Add(Pantry.Jar(Palette.Tomato, 2.8f, 6.5f), "jam", new(92, 0, 8));
        top.Add(Pantry.Jar(Palette.Marigold, 2.6f, 7.5f, Palette.Coral), "honey", new(86, 0, 6.5f));
        top.Add(Food.Butter(), "butter", new(99.8f, 0, 15.2f), turn: 78);

        // Somebody dropped sugar all the way to the sink.
        ReadOnlySpan<(float X, float Z, float Turn)> sugar =
        [
            (60, 29, 10), (53.5f, 28.2f, 50), (36.5f, 28.5f, 30), (29, 26.5f, 75), (26.5f, 20, 20)
        ];
        for (int i = 0; i < sugar.Length; i++)
            top.Add(Food.SugarCube(), $"sugar cube {i + 1}", new(sugar[i].X, 0, sugar[i].Z), sugar[i].Turn);
    }
}
