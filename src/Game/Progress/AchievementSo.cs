namespace Skeinvale;

/// <summary>An odd deed that earns a wink: a title, and a picture of what was done.</summary>
/// <param name="Id">Saved; never changes.</param>
public sealed record AchievementSo(string Id)
{
    /// <summary>Key of its title.</summary>
    public string DisplayName { get; } = $"Achievement_{Id}";
    public string SavedUnder { get; } = $"{Id}_Unlocked";
    /// <summary>Name of its picture among the icons.</summary>
    public string IconAchieved { get; } = $"deed {Id}";

    public static readonly AchievementSo[] All = [.. new[]
    {
        "3DPrintingPro", "Bullseye", "BusinessCasual", "ButtonKeeper", "CookAndClockIn", "CushionCouture", "EightLeggedPianist",
        "Enchanted", "EscapeTheMatrix",
        "FitCheck", "FlyMeToTheMoon", "FromPlaytimeToPillows", "GroundlessWanderer", "HappyChristween", "KillItWithFire",
        "KitchenCatwalk", "KitchenConqueror",
        "LetTheGamesBegin", "Locked", "LoungeLegend", "MasterMusician", "MathematicallyImpossible", "MomCanIHaveThis",
        "OfficeOverachiever", "OneWebForSpiderKind",
        "Oops", "PerfectPlushies", "PlaygroundPerfectionist", "PuzzleSpinner", "Shopaholic", "SilkRoad", "SilkySmoothSavings", "SoFluffy",
        "SocialSpider",
        "SpeedySpinner", "SpiderChef", "Starter", "StitchedFortune", "TheBiggestFan", "TidySpider", "VoidWalker", "WardrobeAddict",
        "Waterworld", "WeavingRiches",
        "Web100", "WebCleaner", "WebMaster", "WebPro", "WebWeaver", "WhatDidHeSay", "WorkHardPlayHarder", "WreckingCrew",
    }.Select(static id => new AchievementSo(id))];
}
