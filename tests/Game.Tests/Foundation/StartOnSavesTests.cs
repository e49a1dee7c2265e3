/*
 * Checks what a new start of the game finds in a save folder left by an earlier one. Play fills
 * three profiles, the settings and an achievement, then closes the game; Remembered reads all of
 * that back as lines of text, so two starts can be compared as lists. Between the two, tests
 * damage or delete files, or remove a profile. The last two tests do without this pair and cover
 * values of the wrong type and a copy taken in mid-game.
 */
namespace Skeinvale.Game.Tests;

public class StartOnSavesTests
{
    static void Play(SaveFolder saves)
    {
        using var game = saves.Start();
        for (int profile = 1; profile <= 3; profile++)
        {
            // Save names no profile and writes to the loaded one, so each profile must be loaded
            // before its values are saved.
            ProfileController.Instance!.LoadProfile(profile);
            SaveController.Save("CurrentCoinAmount", profile * 10, SaveData.Game);
            SaveController.Save("WebColor", profile, SaveData.Wardrobe);
        }
        // Ends on profile 2 because a fresh start picks 1, so a forgotten choice would show.
        ProfileController.Instance!.LoadProfile(2);
        Settings.MusicVolume.Set(0.8f);
        Settings.MouseSensitivityX.Set(0.9f);
        Settings.Brightness.Set(0.7f);
        SaveController.Save("FirstWeb_Unlocked", true, SaveData.Achievements);
    }

    /// <summary>
    /// Loads use 0 or false as default, which Play never saves, so a lost value changes its line.
    /// The six lines for the profiles come first, and a test below slices them off by position.
    /// </summary>
    static string[] Remembered() =>
    [
        .. Enumerable.Range(1, 3)
            .Select(profile => $"coins {profile}: {SaveController.Load("CurrentCoinAmount", 0, SaveData.Game, profile)}"),
        .. Enumerable.Range(1, 3).Select(profile => $"web {profile}: {SaveController.Load("WebColor", 0, SaveData.Wardrobe, profile)}"),
        $"profile: {ProfileController.CurrentProfile}", $"music: {Settings.MusicVolume.Value}",
        $"mouse: {Settings.MouseSensitivityX.Value}",
        $"brightness: {Settings.Brightness.Value}",
        $"achievement: {SaveController.Load("FirstWeb_Unlocked", false, SaveData.Achievements)}",
    ];

    [Fact]
    public void A_second_start_finds_everything_and_wipes_nothing()
    {
        using var saves = new SaveFolder();
        Play(saves);
        using var game = saves.Start();
        Assert.Equal(["coins 1: 10", "coins 2: 20", "coins 3: 30", "web 1: 1", "web 2: 2", "web 3: 3",
            "profile: 2", "music: 0.8", "mouse: 0.9", "brightness: 0.7", "achievement: True"], Remembered());
    }

    /// <summary>What is cut off, emptied, filled with rubbish or gone stands in the second copy.</summary>
    [Theory]
    [InlineData("cut")]
    [InlineData("empty")]
    [InlineData("rubbish")]
    [InlineData("gone")]
    [InlineData("gone with its second copy")]
    public void Whichever_file_is_damaged_the_game_starts_and_the_others_are_whole(string how)
    {
        using var first = new SaveFolder();
        Play(first);
        string[] before;
        using (first.Start()) before = Remembered();

        // Each round plays into a new folder and damages just the file at position i, so Files has
        // to list the same files in the same order every time.
        for (int i = 0; i < first.Files.Length; i++)
        {
            using var saves = new SaveFolder();
            Play(saves);
            string file = saves.Files[i];
            var bytes = File.ReadAllBytes(file);
            // Both "gone" cases delete the file, and the longer one its ".kept" copy too.
            // Otherwise the file is overwritten: "cut" keeps the first half, 50 of 101 bytes, and
            // "rubbish" reverses the bytes.
            if (how.StartsWith("gone"))
            {
                File.Delete(file);
                if (how != "gone") File.Delete(file + ".kept");
            }
            else File.WriteAllBytes(file, how switch { "cut" => bytes[..(bytes.Length / 2)], "empty" => [], _ => [.. bytes.Reverse()] });

            using var game = saves.Start();
            game.Step(seconds: 0.2f);
            var lost = before.Except(Remembered()).ToArray();
            // With the second copy in place nothing may be lost. Without it one line may go, which
            // holds only while no file carries two of the remembered values.
            Assert.True(lost.Length <= (how.EndsWith("copy") ? 1 : 0), $"{Path.GetFileName(file)} {how}: lost {string.Join(", ", lost)}");
        }
    }

    [Fact]
    public void After_the_folder_was_deleted_the_game_starts_afresh()
    {
        using var saves = new SaveFolder();
        Play(saves);
        // Empties the folder but keeps the folder itself.
        foreach (var inside in new DirectoryInfo(saves.Path).EnumerateFileSystemInfos())
            if (inside is DirectoryInfo folder) folder.Delete(recursive: true);
            else inside.Delete();
        using var game = saves.Start();
        Assert.Equal(1, ProfileController.CurrentProfile);
        Assert.Equal(0.5f, Settings.MusicVolume.Value);
        Assert.Equal(0, SaveController.Load("CurrentCoinAmount", 0, SaveData.Game));
    }

    [Fact]
    public void Deleting_a_profile_leaves_the_others_alone()
    {
        using var saves = new SaveFolder();
        Play(saves);
        using var game = saves.Start();
        ProfileController.Instance!.DeleteProfile(1);
        // Profile 2 is the current one, so this deletes a profile that is not loaded; its values
        // fall back to the default 0.
        Assert.Equal(["coins 1: 0", "coins 2: 20", "coins 3: 30", "web 1: 0", "web 2: 2", "web 3: 3"], Remembered()[..6]);
    }

    [Fact]
    public void A_value_of_another_type_gives_way_to_the_default_once()
    {
        using var game = new HeadlessGame(new SkeinvaleGame());
        SaveController.Save("key", 7, SaveData.General);
        Assert.True(SaveController.Load("key", true, SaveData.General));
        // Still true although the default is now false: the first Load stored its default in place
        // of the 7.
        Assert.True(SaveController.Load("key", false, SaveData.General));
        Assert.False(SaveController.Exists("never", SaveData.General));
    }

    [Fact]
    public void After_a_crash_a_centipede_is_one_again_and_its_outfit_still_has_all_legs()
    {
        using SaveFolder saves = new(), crashed = new();
        using (var game = new HeadlessGame(new SkeinvaleGame(), new ClimbingRoom(), userFolder: saves.Path))
        {
            game.Pad(0);
            Settings.CritterMode.Set(CritterModeType.Centipede);
            Settings.CentipedeSegments.Set(11);
            game.Step(1);
            PlayerManager.MainPlayer!.spiderCustomization.SaveWornOutfit();
            // Saving has to be finished before the copy, or the copied files could lack the
            // outfit.
            game.FinishSaving();
            // Copied while the game still runs, so nothing written on closing gets into the copy.
            saves.CopyTo(crashed);
        }
        using (var game = new HeadlessGame(new SkeinvaleGame(), new ClimbingRoom(), userFolder: crashed.Path))
        {
            game.Pad(0);
            game.Step(1);
            // This start never sets the mode or the 11 segments; both must come from the copied
            // files.
            Assert.Equal(11, PlayerManager.MainPlayer!.Critter.centipedeBody!.Segments.Count);
            Assert.DoesNotContain(false, CosmeticItemsController.Instance!.LoadWornOutfit(0).legsEnabled);
        }
    }
}
