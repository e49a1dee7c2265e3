namespace Skeinvale;

public sealed partial class ContactSheet
{
    static readonly (string Name, Action<SceneObject> Add)[] all =
    [
        Thing("mug", Crockery.Mug()), Thing("tea cup", Crockery.TeaCup()), Thing("plate", Crockery.Plate()), Thing("bowl", Crockery.Bowl()),
        Thing("jug", Crockery.Jug()), Thing("teapot", Crockery.Teapot()), Thing("egg cup", Crockery.EggCup()), Thing("tumbler", Crockery.Tumbler()),
        Thing("vase", Crockery.Vase()),
        Thing("spoon", Cutlery.Spoon()), Thing("fork", Cutlery.Fork()), Thing("butter knife", Cutlery.ButterKnife()),
        Thing("wooden spoon", Cutlery.WoodenSpoon()), Thing("whisk", Cutlery.Whisk()), Thing("ladle", Cutlery.Ladle()), Thing("spoon jar", Cutlery.SpoonJar()),
        Thing("pot", Cookware.Pot()), Thing("lid", Cookware.Lid()), Thing("pan", Cookware.Pan()), Thing("kettle", Cookware.Kettle()),
        Thing("cutting board", Cookware.CuttingBoard()), Thing("tray", Cookware.Tray()), Thing("rolling pin", Cookware.RollingPin()),
        Thing("apple", Fruit.Apple()), Thing("orange", Fruit.Orange()), Thing("lemon", Fruit.Lemon()), Thing("banana", Fruit.Banana()),
        Thing("pear", Fruit.Pear()), Thing("cherries", Fruit.Cherries()), Thing("strawberry", Fruit.Strawberry()), Thing("carrot", Fruit.Carrot()),
        Thing("tomato", Fruit.Tomato()), Thing("mushroom", Fruit.Mushroom()),
        Thing("bread", Food.Bread()), Thing("toast", Food.ToastSlice()), Thing("star biscuit", Food.StarBiscuit()), Thing("heart biscuit", Food.HeartBiscuit()),
        Thing("round biscuit", Food.RoundBiscuit()), Thing("cupcake", Food.Cupcake()), Thing("cheese", Food.Cheese()), Thing("egg", Food.Egg()),
        Thing("fried egg", Food.FriedEgg()), Thing("butter", Food.Butter()), Thing("sugar cube", Food.SugarCube()), Thing("crumbs", Food.Crumbs()),
        Thing("jar", Pantry.Jar()), Thing("spice jar", Pantry.SpiceJar()), Thing("tin", Pantry.Tin()), Thing("bottle", Pantry.Bottle()),
        Thing("milk carton", Pantry.MilkCarton()), Thing("cereal box", Pantry.CerealBox()), Thing("flour bag", Pantry.FlourBag()),
        Thing("biscuit tin", Pantry.BiscuitTin()), Thing("shaker", Pantry.Shaker()),
        Thing("plant", Flora.PottedPlant()), Thing("cactus", Flora.Cactus()), Thing("herb", Flora.Herb()),
        Thing("book", Books.Book()), Thing("book row", Books.Row(24, 13)), Thing("open book", Books.OpenBook()),
        Thing("cushion", Soft.Cushion()), Thing("striped cushion", Soft.Cushion(Palette.Coral, Palette.Cream)), Thing("towel", Soft.Towel()),
        Thing("curtain", Soft.Curtain()), Thing("rug", Soft.Rug(60, 40)), Thing("round rug", Soft.RoundRug(20)), Thing("yarn", Soft.Yarn()),
        Thing("oven glove", Soft.OvenGlove()), Thing("sponge", Soft.Sponge()), Thing("teddy", Soft.Teddy()),
        Thing("block", Toys.Block()), Thing("ball", Toys.Ball()), Thing("marble", Toys.Marble()), Thing("rings", Toys.Rings()),
        Thing("rubber duck", Tubs.RubberDuck()), Thing("pencil", Decor.Pencil()), Thing("button", Decor.Button()), Thing("thimble", Decor.Thimble()),
        Thing("matchbox", Decor.Matchbox()), Thing("picture", Decor.Picture()), Thing("leaves", Decor.Picture(motif: Decor.Motif.Leaves)),
        Thing("sunset", Decor.Picture(motif: Decor.Motif.Sunset)), Thing("grandmother", Decor.Picture(motif: Decor.Motif.Spider)), Thing("bobbing star", Decor.BobbingStar()),
        Thing("lamp shade", Lamps.Shade()), Thing("table lamp", Lamps.TableLamp()), Thing("candle", Lamps.Candle()), Thing("fairy lights", Lamps.FairyLights(default, new(30, 0, 0))),
        Thing("table", Tables.Table()), Thing("chair", Tables.Chair()), Thing("stool", Tables.Stool()), Thing("bookcase", Shelves.Bookcase()), Thing("board", Shelves.Board()),
        Thing("cupboard", Cabinets.Cupboard()), Thing("drawers", Cabinets.Drawers()), Thing("wash tub", Tubs.WashTub()), Thing("dimmer", Controls.Dimmer()),
        Thing("stairs", Shell.Stairs(6)), Thing("ramp", Shell.Ramp(20, 10)), Thing("window", Shell.Window(28, 24)),
        Thing("toaster", ToasterTemplate.In()), Thing("blender", BlenderTemplate.In()), Thing("blender lid", BlenderTemplate.Lid()), Thing("radio", RadioTemplate.In()),
        Thing("egg cooker", EggTemplates.EggCooker()), Thing("egg hood", EggTemplates.Hood()), Thing("egg timer", EggTemplates.EggTimer()), Thing("microwave", MicrowaveTemplate.In()),
        Thing("fridge", FridgeTemplate.In()), Thing("cooker", CookerTemplate.In()), Thing("sink", SinkTemplate.In()), Thing("plug", SinkTemplate.Plug()), Thing("dishwasher", DishwasherTemplate.In()),
        Thing("toy engine", Toys.Engine()), Thing("toy wagon", Toys.Wagon()),
    ];
}
