namespace Skeinvale;

public static partial class Neighbours
{
    public static Template<WalkingNPC> Rudara() =>
        Talker("Rudara", SpiderLook.Of(Palette.Mint, Palette.Chestnut, Palette.Coral), static it =>
        {
            it.WearOnHead(LivingRoomWear.SunHelmet);
            it.Wear("body", Costumes.Scarf(Palette.Tomato, Palette.Mustard));
            it.Hold(LivingRoomWear.Spyglass);
        });

    public static Template<WalkingNPC> Ruruv() => Talker("Ruruv", SpiderLook.Of(Palette.Sage, Palette.Denim, Palette.Cocoa), static it =>
    {
        it.WearOnHead(LivingRoomWear.FlatCap);
        it.Wear("head", LivingRoomWear.Moustache);
        it.Hold(LivingRoomWear.ThimbleOfTea);
    }, size: 1.1f);

    public static Template<WalkingNPC> Diro() => Talker("Diro", SpiderLook.Of(Palette.Apricot, Palette.Lagoon, Palette.Denim), static it =>
    {
        it.WearOnHead(LivingRoomWear.SailorCap);
        it.Wear("body", LivingRoomWear.LifeSaver);
    });

    public static Template<WalkingNPC> Darling() =>
        Talker("Darling", SpiderLook.Of(Palette.Raspberry, Palette.Leaf), static it => it.WearOnHead(LivingRoomWear.PopcornBox));
    public static Template<WalkingNPC> Honey() => Talker("Honey",
        SpiderLook.Of(Palette.Honey, Palette.Iris, Palette.Raspberry),
        static it => it.Wear("head", LivingRoomWear.Headphones));
}
