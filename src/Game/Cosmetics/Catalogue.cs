using static Skeinvale.CosmeticItemRarity;
using static Skeinvale.StoryLevel;

namespace Skeinvale;

/// <summary>
/// Everything to wear and to spin with. A thing's place is its number, and saves hold numbers: nothing may ever move or go, and what is new
/// comes last.
/// </summary>
public static class Catalogue
{
    /// <summary>How a profile comes by a thing.</summary>
    readonly record struct Way(CosmeticItemRarity Rarity, StoryLevel? Shop = null, int Price = 0, bool AtStart = false);

    static readonly Way start = new(Standard, AtStart: true), given = new(CosmeticItemRarity.NPC), ofAnEvent = new(Event);
    static Way Sold(StoryLevel room, int price) => new(Standard, room, price);
    static Way Rare(StoryLevel room, int price) => new(Exotic, room, price);

    public static readonly CosmeticItemSo[] All =
    [
        /*  0 */ Hat("NoHat", Bare.Head(), start),
        /*  1 */ Hat("AcornCap", LostThings.AcornCap(), start, "wood"),
        /*  2 */ Hat("Thimble", LostThings.Thimble(), start, "metal"),
        /*  3 */ Hat("Beanie", LostThings.Beanie(), Sold(Kitchen, 20)),
        /*  4 */ Hat("AnimalEars", Creatures.AnimalEars(), Sold(Kitchen, 30)),
        /*  5 */ Hat("Balloon", Playthings.Balloon(), Rare(Kitchen, 50), "plastic"),
        /*  6 */ Hat("Beret", SewnHats.Beret(), Sold(Kitchen, 25)),
        /*  7 */ Hat("ButtonStack", LostThings.ButtonStack(), Sold(KidsRoom, 30), "plastic"),
        /*  8 */ Hat("Die", Playthings.Die(), Sold(Office, 30), "wood"),
        /*  9 */ Hat("FidgetSpinner", Playthings.FidgetSpinner(), Rare(Office, 60), "plastic"),
        /* 10 */ Hat("Candle", Gadgets.Candle(), Rare(LivingRoom, 70), "plastic"),
        /* 11 */ Hat("HairBow", SewnHats.HairBow(), start),
        /* 12 */ Hat("Halo", SewnHats.Halo(), Sold(LivingRoom, 35), "metal"),
        /* 13 */ Hat("Nightcap", SewnHats.Nightcap(), Sold(Office, 25)),
        /* 14 */ Hat("LittleHorns", Creatures.LittleHorns(), ofAnEvent, "plastic"),
        /* 15 */ Hat("KaijuShmoop", Creatures.KaijuShmoop(), Rare(KidsRoom, 70)),
        /* 16 */ Hat("KeyboardKey", Gadgets.KeyboardKey(), given, "plastic"),
        /* 17 */ Hat("TinHelmet", Gadgets.TinHelmet(), Rare(KidsRoom, 60), "metal"),
        /* 18 */ Hat("PinCrest", LostThings.PinCrest(), Rare(Kitchen, 50), "metal"),
        /* 19 */ Hat("PaperCrane", Playthings.PaperCrane(), given, "paper"),
        /* 20 */ Hat("PartyHat", SewnHats.PartyHat(), Sold(KidsRoom, 30), "paper"),
        /* 21 */ Hat("PopcornBag", Gadgets.PopcornBag(), given, "paper"),
        /* 22 */ Hat("Present", Gadgets.Present(), given, "paper"),
        /* 23 */ Hat("Propeller", Playthings.Propeller(), given, "plastic"),
        /* 24 */ Hat("PuzzleCube", Playthings.PuzzleCube(), given, "plastic"),
        /* 25 */ Hat("ChequeredFlag", Gadgets.ChequeredFlag(), given, "wood"),
        /* 26 */ Hat("Shmoop", Creatures.Shmoop(), given),
        /* 27 */ Hat("Shroomp", Creatures.Shroomp(), given),
        /* 28 */ Hat("Siren", Gadgets.Siren(), Rare(LivingRoom, 70), "plastic"),
        /* 29 */ Accessory("NoAccessory", Bare.Neck(), start),
        /* 30 */ Accessory("Glasses", Spectacles.Glasses(), Sold(LivingRoom, 25), "glass"),
        /* 31 */ Accessory("LightGlasses", Spectacles.LightGlasses(), Rare(Office, 70), "plastic"),
        /* 32 */ Accessory("Monocle", Spectacles.Monocle(), Sold(Office, 30), "metal"),
        /* 33 */ Accessory("CinemaGlasses", Spectacles.CinemaGlasses(), given, "paper"),
        /* 34 */ Accessory("Scarf", Neckwear.Scarf(), Sold(Kitchen, 20)),
        /* 35 */ Accessory("BowTie", Neckwear.BowTie(), Sold(Office, 20)),
        /* 36 */ Accessory("SnailRucksack", Neckwear.SnailRucksack(), Sold(KidsRoom, 30), "plastic"),
        /* 37 */ Shoe("BareFeet", Bare.Feet(), start),
        /* 38 */ Shoe("RubberBoots", Footwear.RubberBoots(), Sold(Kitchen, 25), "plastic"),
        /* 39 */ Shoe("GymShoes", Footwear.GymShoes(), Sold(KidsRoom, 30)),
        /* 40 */ Shoe("OddSocks", Footwear.OddSocks(), start),
        /* 41 */ Shoe("FireShoes", Footwear.FireShoes(), Rare(LivingRoom, 70)),
        /* 42 */ Shoe("WoodenSandals", Footwear.WoodenSandals(), given, "wood"),
        /* 43 */ Eye("RoundEyes", RoundEyes.Template(), start),
        /* 44 */ Eye("ButtonEyes", OddEyes.Button(), Rare(Office, 50)),
        /* 45 */ Eye("MoodyEyes", OddEyes.Moody(), Sold(LivingRoom, 35)),
        /* 46 */ Eye("FlameEyes", OddEyes.Flame(), Rare(LivingRoom, 70)),
        /* 47 */ Eye("GooglyEyes", OddEyes.Googly(), Sold(LivingRoom, 35)),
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

    static CosmeticItemSo Hat(string name, Template<Hat> model, Way way, string sound = "cloth") =>
        Enter(new CosmeticItemHatSo(new HatSo(model, sound)), name, way);
    static CosmeticItemSo Accessory(string name, Template<Accessory> model, Way way, string sound = "cloth") =>
        Enter(new CosmeticItemAccessorySo(new AccessorySo(model, sound)), name, way);
    static CosmeticItemSo Shoe(string name, Template<Shoe> model, Way way, string sound = "cloth") =>
        Enter(new CosmeticItemShoeSo(new ShoeSo(model, sound)), name, way);
    static CosmeticItemSo Eye(string name, Template<Eye> model, Way way) => Enter(new CosmeticItemEyeSo(new EyeSo(model)), name, way);
    static CosmeticItemSo Web(string name, WebSo web, Way way) => Enter(new CosmeticItemWebSo(web), name, way);

    static CosmeticItemSo Enter(CosmeticItemSo item, string name, Way way)
    {
        item.displayName = $"Item_{name}";
        (item.rarity, item.soldIn, item.price, item.unlockedAtStart) = (way.Rarity, way.Shop, way.Price, way.AtStart);
        return item;
    }
}
