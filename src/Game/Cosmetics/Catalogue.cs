using static Skeinvale.CosmeticItemRarity;
using static Skeinvale.StoryLevel;

namespace Skeinvale;

/// <summary>Everything to wear and to spin with. A thing's place is its number, and saves hold numbers: nothing may ever move or go, and what is new comes last.</summary>
public static class Catalogue
{
    /// <summary>How a profile comes by a thing.</summary>
    readonly record struct Way(CosmeticItemRarity Rarity, StoryLevel? Shop = null, int Price = 0, bool AtStart = false);

    static readonly Way start = new(Standard, AtStart: true), given = new(NPC), ofAnEvent = new(Event);
    static Way Sold(StoryLevel room, int price) => new(Standard, room, price);
    static Way Rare(StoryLevel room, int price) => new(Exotic, room, price);

    public static readonly CosmeticItemSo[] All =
    [
        /*  0 */ Hat("NoHat", Bare.Head(), start),
        /*  1 */ Hat("AcornCap", LostThings.AcornCap(), start),
        /*  2 */ Hat("Thimble", Bare.Head(), start),
        /*  3 */ Hat("Beanie", Bare.Head(), Sold(Kitchen, 20)),
        /*  4 */ Hat("AnimalEars", Bare.Head(), Sold(Kitchen, 30)),
        /*  5 */ Hat("Balloon", Bare.Head(), Rare(Kitchen, 50)),
        /*  6 */ Hat("Beret", Bare.Head(), Sold(Kitchen, 25)),
        /*  7 */ Hat("ButtonStack", Bare.Head(), Sold(KidsRoom, 30)),
        /*  8 */ Hat("Die", Bare.Head(), Sold(Office, 30)),
        /*  9 */ Hat("FidgetSpinner", Bare.Head(), Rare(Office, 60)),
        /* 10 */ Hat("Candle", Bare.Head(), Rare(LivingRoom, 70)),
        /* 11 */ Hat("HairBow", Bare.Head(), start),
        /* 12 */ Hat("Halo", Bare.Head(), Sold(LivingRoom, 35)),
        /* 13 */ Hat("Nightcap", Bare.Head(), Sold(Office, 25)),
        /* 14 */ Hat("LittleHorns", Bare.Head(), ofAnEvent),
        /* 15 */ Hat("KaijuShmoop", Bare.Head(), Rare(KidsRoom, 70)),
        /* 16 */ Hat("KeyboardKey", Bare.Head(), given),
        /* 17 */ Hat("TinHelmet", Bare.Head(), Rare(KidsRoom, 60)),
        /* 18 */ Hat("PinCrest", Bare.Head(), Rare(Kitchen, 50)),
        /* 19 */ Hat("PaperCrane", Bare.Head(), given),
        /* 20 */ Hat("PartyHat", Bare.Head(), Sold(KidsRoom, 30)),
        /* 21 */ Hat("PopcornBag", Bare.Head(), given),
        /* 22 */ Hat("Present", Bare.Head(), given),
        /* 23 */ Hat("Propeller", Bare.Head(), given),
        /* 24 */ Hat("PuzzleCube", Bare.Head(), given),
        /* 25 */ Hat("ChequeredFlag", Bare.Head(), given),
        /* 26 */ Hat("Shmoop", Bare.Head(), given),
        /* 27 */ Hat("Shroomp", Bare.Head(), given),
        /* 28 */ Hat("Siren", Bare.Head(), Rare(LivingRoom, 70)),
        /* 29 */ Accessory("NoAccessory", Bare.Neck(), start),
        /* 30 */ Accessory("Glasses", Bare.Neck(), Sold(LivingRoom, 25)),
        /* 31 */ Accessory("LightGlasses", Bare.Neck(), Rare(Office, 70)),
        /* 32 */ Accessory("Monocle", Bare.Neck(), Sold(Office, 30)),
        /* 33 */ Accessory("CinemaGlasses", Bare.Neck(), given),
        /* 34 */ Accessory("Scarf", Bare.Neck(), Sold(Kitchen, 20)),
        /* 35 */ Accessory("BowTie", Bare.Neck(), Sold(Office, 20)),
        /* 36 */ Accessory("SnailRucksack", Bare.Neck(), Sold(KidsRoom, 30)),
        /* 37 */ Shoe("BareFeet", Bare.Feet(), start),
        /* 38 */ Shoe("RubberBoots", Bare.Feet(), Sold(Kitchen, 25)),
        /* 39 */ Shoe("GymShoes", Bare.Feet(), Sold(KidsRoom, 30)),
        /* 40 */ Shoe("OddSocks", Bare.Feet(), start),
        /* 41 */ Shoe("FireShoes", Bare.Feet(), Rare(LivingRoom, 70)),
        /* 42 */ Shoe("WoodenSandals", Bare.Feet(), given),
        /* 43 */ Eye("RoundEyes", RoundEyes.Template(), start),
        /* 44 */ Eye("ButtonEyes", Bare.Face(), Rare(Office, 50)),
        /* 45 */ Eye("MoodyEyes", Bare.Face(), Sold(LivingRoom, 35)),
        /* 46 */ Eye("FlameEyes", Bare.Face(), Rare(LivingRoom, 70)),
        /* 47 */ Eye("GooglyEyes", Bare.Face(), Sold(LivingRoom, 35)),
        /* 48 */ Web("Silk", WebStyles.Silk, start),
        /* 49 */ Web("RaspberryWool", WebStyles.RaspberryWool, start),
        /* 50 */ Web("MarigoldWool", WebStyles.MarigoldWool, start),
        /* 51 */ Web("LagoonWool", WebStyles.LagoonWool, start),
        /* 52 */ Web("Liquorice", WebStyles.Liquorice, Sold(Office, 25)),
        /* 53 */ Web("SugarString", WebStyles.SugarString, Sold(KidsRoom, 25)),
        /* 54 */ Web("RainbowRibbon", WebStyles.RainbowRibbon, Rare(Kitchen, 60)),
        /* 55 */ Web("HarpString", WebStyles.HarpString, Rare(KidsRoom, 70)),
        /* 56 */ Web("FairyLights", WebStyles.FairyLights, Rare(LivingRoom, 70)),
        /* 57 */ Web("PaintThread", WebStyles.PaintThread, given),
    ];

    static CosmeticItemSo Hat(string name, Template<Hat> model, Way way) => Enter(new CosmeticItemHatSo(new HatSo(model)), name, way);
    static CosmeticItemSo Accessory(string name, Template<Accessory> model, Way way) => Enter(new CosmeticItemAccessorySo(new AccessorySo(model)), name, way);
    static CosmeticItemSo Shoe(string name, Template<Shoe> model, Way way) => Enter(new CosmeticItemShoeSo(new ShoeSo(model)), name, way);
    static CosmeticItemSo Eye(string name, Template<Eye> model, Way way) => Enter(new CosmeticItemEyeSo(new EyeSo(model)), name, way);
    static CosmeticItemSo Web(string name, WebSo web, Way way) => Enter(new CosmeticItemWebSo(web), name, way);

    static CosmeticItemSo Enter(CosmeticItemSo item, string name, Way way)
    {
        item.displayName = $"Item_{name}";
        (item.rarity, item.soldIn, item.price, item.unlockedAtStart) = (way.Rarity, way.Shop, way.Price, way.AtStart);
        return item;
    }
}
