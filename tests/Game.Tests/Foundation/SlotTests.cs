/*
 * Exercises saved level slots and outfits through SaveController, from saving to renaming,
 * deletion and listing. The first two tests work inside one running headless game. The third fills
 * a SaveFolder, closes that game, plants odd files beside the real ones and starts again on the
 * same folder. Put and Slots write and list the slots of one level, and the lists are compared in
 * order as well as in content.
 */
namespace Skeinvale.Game.Tests;

public class SlotTests
{
    const string Kitchen = "EA_Level_Kitchen";

    static void Put(string name) => SaveController.SaveLevelData("LevelSaveData", Header(name), Header(name));
    /// <summary>
    /// The date is fixed in the past, so the renaming test can tell whether a slot was stamped
    /// anew.
    /// </summary>
    static LevelSaveData Header(string name) => new() { sceneName = Kitchen, fileName = name, date = new DateTime(2026, 5, 4) };
    static string[] Slots() => [.. SaveController.GetAllLevelSaveDataForLevel(Kitchen).Select(slot => slot.fileName)];

    [Fact]
    public void Slots_are_renamed_only_to_free_names_that_a_file_can_have()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        Put("Kitchen_0");
        Put("Tower");
        // Refused are an empty name, one already taken, paths, device names with or without an
        // extension, and a line break. The name doubles as the failure message.
        foreach (var refused in (string[])["", "Tower", "../../General", "a/b", "CON", "nul.txt", "..", "x\ny"])
            Assert.False(SaveController.RenameSaveFile(Kitchen, "Kitchen_0", refused), refused);
        Assert.Equal(["Kitchen_0", "Tower"], Slots());

        Assert.True(SaveController.RenameSaveFile(Kitchen, "Kitchen_0", "Örümcek köprüsü"));
        Assert.Equal(["Tower", "Örümcek köprüsü"], Slots());
        // The slot was saved with a date one day before this bound, so this holds only if renaming
        // writes a newer one.
        Assert.True(SaveController.GetLevelSaveData(Kitchen, "Örümcek köprüsü")!.date > new DateTime(2026, 5, 5));
        Assert.Null(SaveController.GetLevelSaveData(Kitchen, "tower"));
        SaveController.DeleteSaveFile(Kitchen, "Tower");
        Assert.Equal(["Örümcek köprüsü"], Slots());
    }

    [Fact]
    public void Outfits_come_back_whole_and_old_ones_get_their_body()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        // Stored as version 1 without setting bodyEnabled; loading must give version 2 with the
        // body on and leave hat, colours and legs as they were.
        SaveController.SaveOutfit(new Outfit
        {
            name = "Rainy day",
            version = 1,
            hatIndex = 7,
            legColors = [Color.Hex(Palette.Lagoon), Color.White, Color.White],
            legsEnabled = [true, false]
        });
        var outfit = Assert.Single(SaveController.LoadAllOutfits());
        Assert.Equal((2, true, 7, Color.Hex(Palette.Lagoon), false),
            (outfit.version, outfit.bodyEnabled, outfit.hatIndex, outfit.legColors[0], outfit.legsEnabled[1]));
        // This path would lead back to the outfit just saved, so false shows that the name itself
        // is turned down.
        Assert.False(SaveController.OutfitExists("../Outfits/Rainy day"));
        Assert.Throws<ArgumentException>(() => SaveController.SaveOutfit(new Outfit { name = "../Game" }));
        Assert.True(SaveController.RenameOutfit("Rainy day", "Sunny day"));
        Assert.Equal("Sunny day", SaveController.LoadOutfit("Sunny day").name);
    }

    [Fact]
    public void One_odd_file_hides_no_other()
    {
        using var saves = new SaveFolder();
        // The game is closed before the folder is touched, so the files copied below are already
        // written.
        using (saves.Start())
        {
            foreach (var name in (string[])["Bridge", "Tower"])
            {
                Put(name);
                SaveController.SaveOutfit(new Outfit { name = name, version = 2, hatIndex = 3 });
            }
        }
        string slots = Path.Combine(saves.Path, "Profile1", Kitchen), outfits = Path.Combine(saves.Path, "Profile1", "Outfits");
        foreach (var folder in (string[])[slots, outfits])
        {
            File.WriteAllText(Path.Combine(folder, "._Tower.save"), "left by another system");
            File.WriteAllText(Path.Combine(folder, "Newer.save"), "skeinvale-save 2 plain a88059b1\nwhatever comes\n");
        }
        // Somebody copied it by hand, or a renaming was cut short.
        File.Copy(Path.Combine(outfits, "Tower.save"), Path.Combine(outfits, "Nameless.save"));
        File.Copy(Path.Combine(slots, "Tower.save"), Path.Combine(slots, "Copy.save"));

        using var game = saves.Start();
        // The copy still carries "Tower" as its stored fileName, yet is listed as "Copy": the name
        // on disk decides.
        Assert.Equal(["Bridge", "Copy", "Tower"], Slots());
        Assert.Equal(["Bridge", "Nameless", "Tower"], SaveController.LoadAllOutfits().Select(outfit => outfit.name));
        Assert.True(SaveController.RenameSaveFile(Kitchen, "Copy", "Castle"));
        SaveController.DeleteSaveFile(Kitchen, "Tower");
        Assert.Equal(["Bridge", "Castle"], Slots());
        Assert.True(SaveController.RenameOutfit("Nameless", "Rainy day"));
        SaveController.DeleteOutfit("Tower");
        Assert.Equal(["Bridge", "Rainy day"], SaveController.LoadAllOutfits().Select(outfit => outfit.name));
        // The 3 came from Tower's file through the copy, and survives both the renaming and the
        // deletion of Tower.
        Assert.Equal(3, SaveController.LoadOutfit("Rainy day").hatIndex);
    }
}
