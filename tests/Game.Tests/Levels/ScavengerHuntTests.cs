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
}
