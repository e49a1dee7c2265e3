namespace Skeinvale;

/// <summary>What can come into being while playing. Saved rooms hold the numbers, so the order is fixed for ever.</summary>
public enum SpawnableObjectType
{
    None, Banana, WaterOrbKitchen, Egg1, Egg2, Egg3, EggBoiled, EggBoiledInside, EasterEgg1, EasterEgg2, EasterEgg3,
    EasterEgg4, EasterEgg5, EasterEgg6, BaconCooked, ChocoCookie, FriedEgg, Popcorn1, Popcorn2, Popcorn3, SteakCooked,
    KitchenHalloweenGhost, Shmoop, CoconutPiece1, CoconutPiece2, CoconutPiece3, Snowball, Tugboat3d, Banana3d,
    Elephant3d, Mug3d, CatapultPaperBall, PaperSpider1, PaperSpider2, PaperSpider3, PaperSpider4, PaperSpider5,
    PaperSurprise1, PaperSurprise2, PaperSurprise3, PaperSurprise4, PaperSurprise5, StarKidsRoom, GooglyEye, PizzaWhole,
    BagOfChips, ChocolateBarFull, FirewoodLogFull, RubberDuck, Goldfish, FishFoodDefault, FishFoodBig, FishFoodSmall,
    FishFoodFast, FishFoodJump, FishFoodFly, FishFoodColor, FishFoodRGB, WaterOrbLivingRoom, AncientPotionDustBunny,
    AncientPotionCharcoal, AncientPotionFlower, AncientPotionMoss, AncientPotionShell, AncientPotionRubberDuck,
    AncientPotionSuperJump, AncientPotionLongWeb, AncientPotionColorFilter, AncientPotionHueWeb,
    AncientPotionSuperSpeed, AncientPotionNoGravity, FishFoodContainerCupDefault, FishFoodContainerCupBig,
    FishFoodContainerCupSmall, FishFoodContainerCupFast, FishFoodContainerCupJump, FishFoodContainerCupFly,
    FishFoodContainerCupColor, FishFoodContainerCupRGB, FishFoodContainerLidDefault, FishFoodContainerLidBig,
    FishFoodContainerLidSmall, FishFoodContainerLidFast, FishFoodContainerLidJump, FishFoodContainerLidFly,
    FishFoodContainerLidColor, FishFoodContainerLidRGB, BalloonDog3d, Boomerang3d, RubberDuck3d, Rocket3d,
    ToyCarSedan3d, Donut3d, ChessKing3d, ChessQueen3d, ChessKnight3d, ChessBishop3d, ChessRook3d, ChessPawn3d, Moai3d,
    GreatTorii3d, HighHeel3d, RanchTree3d, FloorThin3d, Roof3d, CornerWallOneWindow3d, CornerWallTwoWindows3d, Stairs3d,
    StraightWallNoWindows3d, StraightWallWithDoor3d, StackOfButtons
}
