namespace Skeinvale.Game.Tests;

/// <summary>From the row of rooms into what was kept of one.</summary>
public class SaveSlotTests
{
    const string Kitchen = "EA_Level_Kitchen";

    static HeadlessGame Open(params string[] slots)
    {
        var game = new HeadlessGame(new SkeinvaleGame(), new MainMenuScene());
        for (int i = 0; i < slots.Length; i++)
        {
            var slot = new LevelSaveData { sceneName = Kitchen, fileName = slots[i], date = new DateTime(2026, 5, 20 - i) };
            SaveController.SaveLevelData("LevelSaveData", slot, slot);
        }
        game.Pad(0);
        game.Step(seconds: 1);
        game.Press(0, "south", "south", "dpad/down", "south", "south");
        return game;
    }

    static string[] Slots =>
    [
        .. SaveController.GetAllLevelSaveDataForLevel(Kitchen).OrderByDescending(static slot => slot.date)
            .Select(static slot => slot.fileName)
    ];
    static string Selected => Scenes.Find<PanelManager>()!.Navigator.Selected!.Transform.Parent!.Object.Name;

    [Fact]
    public void The_middle_room_opens_and_the_chosen_slot_is_played()
    {
        using var game = Open("New", "Older", "Oldest");
        Assert.Equal("New", Selected);
        game.Press(0, "east");
        game.Press(0, "dpad/right", "dpad/right", "dpad/right");
        Assert.Equal(3, Scenes.Find<LevelCarousel>()!.CurrentIndex);    // faster than the line slides
        game.Press(0, "leftShoulder", "leftShoulder", "leftShoulder");
        Assert.Equal(0, Scenes.Find<LevelCarousel>()!.CurrentIndex);
        game.Press(0, "dpad/left");     // held back at the first
        game.Step(seconds: 0.5f);
        Assert.Equal(0, Scenes.Find<LevelCarousel>()!.CurrentIndex);
        game.Press(0, "south", "dpad/down", "south");
        Assert.Equal("Older", LevelSavingController.Current!.fileName);
        game.StepUntil(() => Scenes.Current == Kitchen && !SceneController.IsLoading);
        Assert.False(SceneController.Instance!.IsStoryLevel);
    }

    [Fact]
    public void A_finger_pushes_the_line_of_rooms_and_then_opens_the_one_in_the_middle()
    {
        using var game = Open("Den");
        game.Press(0, "east");
        var finger = game.Finger(1);
        var rooms = Scenes.Find<LevelCarousel>()!;
        Slide(from: 1000, to: 600);
        Assert.Equal(1, rooms.CurrentIndex);
        Slide(from: 800, to: 1200);
        Assert.Equal(0, rooms.CurrentIndex);
        Assert.True(rooms.Object.IsActive);
        Slide(from: 960, to: 960);
        Assert.False(rooms.Object.IsActive);

        void Slide(float from, float to)
        {
            finger.Move(from, 560);
            finger.Press();
            for (int i = 1; i <= 10; i++)
            {
                finger.Move(from + (to - from) * i / 10, 560);
                game.StepFrames(2);
            }
            finger.Release();
            game.Step(seconds: 1);
        }
    }

    [Fact]
    public void A_deleted_slot_hands_on_to_the_next_and_the_last_to_a_new_beginning()
    {
        using var game = Open("New", "Middle", "Old");
        game.Press(0, "dpad/down");
        foreach (string next in new[] { "Old", "New", "content" })
        {
            game.Press(0, "dpad/right", "dpad/right", "south", "dpad/down", "south");
            Assert.Equal(next, Selected);
        }
        Assert.Empty(Slots);
    }

    /// <summary>It is the newest then, and the list may show another part.</summary>
    [Fact]
    public void A_slot_from_far_down_is_still_seen_when_it_has_another_name()
    {
        using var game = Open([.. "ABCDEFGHIJKL".Select(static letter => $"Room {letter}")]);
        for (int i = 0; i < 8; i++) game.Press(0, "dpad/down");
        game.Press(0, "dpad/right", "south", "south", "start");
        game.Step(seconds: 0.5f);
        var (button, list) = (
            Scenes.Find<PanelManager>()!.Navigator.Selected!.Area,
            Scenes.Find<PanelManager>()!.Navigator.Selected!.Object.GetAbove<Scroll>()!.Object.Get<Area>()!);
        Assert.DoesNotContain("Room", Selected, StringComparison.Ordinal);
        Assert.True(list.Contains(button.ToScreen(default)));
    }

    [Fact]
    public void A_slot_takes_only_a_name_that_is_free_and_that_a_file_can_have()
    {
        using var game = Open("New", "Old");
        game.Keys.Press("rightArrow");
        game.StepFrames(2);
        game.Keys.Release("rightArrow");
        Enter();
        var paper = Scenes.Find<TextField>()!;
        foreach (string refused in new[] { "", "Old", "..", "a/b" })
        {
            paper.Text = "";
            game.Keys.Type(refused);
            Enter();
            Assert.Equal(["New", "Old"], Slots);
            Assert.True(paper is { IsEditing: true, Object.IsActiveInScene: true });
        }
        paper.Text = "";
        game.Keys.Type("To\u0001w\uffffe\U0001F577r");     // what no font here has does not get into a name
        Enter();
        Assert.Equal(["Tower", "Old"], Slots);
        Assert.Equal("Tower", Selected);

        void Enter()
        {
            game.Keys.Press("enter");
            game.StepFrames(2);
            game.Keys.Release("enter");
            game.Step(seconds: 0.5f);
        }
    }
}
