namespace Skeinvale;

public sealed partial class KitchenScene
{
    const float TableTop = 37;
    static readonly Vector3 table = new(0, 0, 18);

    /// <summary>The table in the middle: a birthday breakfast that somebody left standing.</summary>
    static void BuildTable(Stage stage)
    {
        var top = stage.Add(Tables.Table(88, 50, TableTop), "table", table);
        var cloth = top.Object.Add(Linen.TableCloth(52), "table cloth", new(0, TableTop, 0));

        // in the middle, in the sun: the cake
        var stand = stage.AddOn(cloth, Kitchenware.CakeStand(), "cake stand", x: 3, z: -2);
        stage.AddOn(stand, Baking.Cake(), "cake", turn: 200);
        stage.AddOn(cloth, Crockery.Vase(), "flowers", x: -11, z: -9, turn: 30);
        stage.AddOn(cloth, Crockery.Teapot(Palette.Mustard), "teapot", x: 15, z: -14, turn: 215);
        stage.AddOn(cloth, Treats.HoneyPot(), "honey pot", x: -8, z: 4, turn: 15);
        stage.AddOn(cloth, Food.Butter(), "butter", x: 17, z: 5, turn: 14);
        stage.AddOn(cloth, Pantry.Jar(Palette.Raspberry, 2.8f, 6), "jam", x: -17, z: -2);
        stage.AddOn(cloth, Crockery.Jug(), "milk jug", x: 22, z: -5, turn: 140);

        // the birthday child's place, a slice already gone
        var plate = stage.AddOn(cloth, Crockery.Plate(6.4f, rim: Palette.Coral), "plate 1", x: -12, z: 17);
        stage.AddOn(plate, Baking.CakeSlice(), "cake slice", x: 0.4f, z: -0.6f, turn: 155);
        stage.AddOn(cloth, Cutlery.Fork(Palette.Tomato), "fork", x: -21.4f, z: 17, turn: 176);
        stage.AddOn(cloth, Crockery.Mug(Palette.Coral), "cocoa", x: -2.4f, z: 13.4f, turn: 70);

        var second = stage.AddOn(cloth, Crockery.Plate(6.4f), "plate 2", x: 13, z: 17);
        stage.AddOn(second, Food.ToastSlice(), "toast", x: 0.3f, z: -0.4f, turn: 24);
        stage.AddOn(cloth, Cutlery.ButterKnife(), "butter knife", x: 21.6f, z: 16.4f, turn: -6);

        var third = stage.AddOn(cloth, Crockery.Plate(6.4f), "plate 3", x: 4, z: -18);
        stage.AddOn(third, Baking.Pancakes(), "pancakes", x: 0.2f, turn: 40);
        stage.AddOn(cloth, Cutlery.Fork(), "fork 2", x: 12.6f, z: -19.4f, turn: 4);

        // the bare wood at both ends
        stage.AddOn(top, Reading.Newspaper(), "newspaper", x: -34.5f, z: 6, turn: 97);
        stage.AddOn(top, Crockery.Saucer(), "saucer", x: -32, z: -8);
        stage.AddOn(top, Food.Crumbs(14, 5, 5), "crumbs 1", x: -31, z: 18);
        Viewpoint.Mark(stage, "table", table + new Vector3(-34, TableTop + 3.5f, 16), table + new Vector3(10, TableTop + 3.5f, -8), 60);
        Viewpoint.Mark(stage, "above table", new(60, 90, 75), new(-10, 30, 0), 62);
    }

}
