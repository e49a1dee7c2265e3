namespace Skeinvale.Game.Tests;

public class ScavengerHuntTests
{
    sealed class Sign : Component, IScavengerHuntHint
    {
        public int step;
        int IScavengerHuntHint.HintStep => step;
        public Signal OnScavengerHuntHintVisible { get; } = new();
    }

    sealed class RoomWithSigns : SceneScript
    {
        public readonly Sign[] signs = new Sign[3];

        public override void Build(Stage stage)
        {
            new LivingRoomScene().Build(stage);
            for (int i = 0; i < signs.Length; i++) signs[i] = stage.Root.Add($"sign {i + 1}").Add<Sign>(sign => sign.step = i + 1);
        }
    }

    /// <summary>The piano's sign alone does not yet begin the search.</summary>
    [Theory]
    [InlineData(new[] { 1, 2, 3 }, new[] { "Rudara_Aquarium", "Rudara_Fire", "Rudara_Cushions" }, QuestState.Unassigned)]
    [InlineData(new[] { 3, 1, 2 }, new[] { "Rudara_Piano", "Rudara_Aquarium", "Rudara_Cushions" }, QuestState.Active)]
    public void In_whatever_order_signs_are_found_Rudara_knows_the_next_one(int[] order, string[] says, QuestState afterFirst)
    {
        var room = new RoomWithSigns();
        using var game = new HeadlessGame(new SkeinvaleGame(), room);
        SceneController.Instance!.OverwriteIsStoryLevel(true);
        game.Step(1.5f);
        int furthest = 0;
        for (int i = 0; i < order.Length; i++)
        {
            room.signs[order[i] - 1].OnScavengerHuntHintVisible.Raise();
            if (i == 0) Assert.Equal(afterFirst, Quests.Get("LivingRoom/Temple"));
            Dialogue.Start("Where to look for the temple");
            Assert.Equal(says[i], Dialogue.Now!.TextKey);
            Dialogue.Stop();
            furthest = Math.Max(furthest, order[i]);
            Assert.Equal(furthest, Dialogue.Get<int>("LivingRoom.HintsFound"));
        }
    }

    [Fact]
    public void Whoever_was_told_of_all_signs_is_called_back_only_after_the_last()
    {
        var room = new RoomWithSigns();
        using var game = new HeadlessGame(new SkeinvaleGame(), room);
        SceneController.Instance!.OverwriteIsStoryLevel(true);
        game.Step(1.5f);
        Quests.Set("LivingRoom/Temple", QuestState.Active);
        Dialogue.Start("Where to look for the temple");
        var said = new List<string>();
        while (Dialogue.Now is { } line)
        {
            said.Add(line.TextKey);
            Dialogue.Next();
        }
        Assert.Equal(["Rudara_Piano", "Rudara_Aquarium", "Rudara_Fire", "Rudara_Drop"], said);
        foreach (var (sign, mark) in new[] { (2, QuestState.Success), (1, QuestState.Success), (3, QuestState.Active) })
        {
            room.signs[sign - 1].OnScavengerHuntHintVisible.Raise();
            Assert.Equal(mark, Quests.Get("LivingRoom/Temple", 2));
        }
    }

    [Theory]
    [InlineData(true, 2, 0)]
    [InlineData(true, 1, -1)]
    [InlineData(false, 2, -1)]
    public void Who_has_seen_a_sign_and_was_wrong_twice_sees_the_next_right_cushion_wriggle(bool hasSeen, int mistakes, int wriggles)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new LivingRoomScene());
        game.Step(1);
        var couch = Scenes.Find<SpecialCouch>()!;
        Dialogue.Set("LivingRoom.SawSign1", hasSeen);
        for (int i = 0; i < mistakes; i++)
        {
            foreach (int wrong in (int[])[4, 5, 6, 8, 9]) couch.InputCode(wrong);
            game.Step(1);
        }
        var cloths = Array.ConvertAll(couch.gridCells, static cell => cell.meshRenderer.Transform);
        var before = Array.ConvertAll(cloths, static cloth => (cloth.LocalPosition, cloth.LocalScale));
        int moved = -1;
        for (int frame = 0; frame < 200 && moved < 0; frame++)
        {
            game.StepFrames();
            moved = Array.FindIndex(cloths, cloth => (cloth.LocalPosition, cloth.LocalScale) != before[Array.IndexOf(cloths, cloth)]);
        }
        Assert.Equal(wriggles < 0 ? -1 : CouchCode.Cushions[wriggles], moved);
    }
}
