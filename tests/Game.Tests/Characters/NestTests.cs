namespace Skeinvale.Game.Tests;

public sealed class NestTests : IDisposable
{
    readonly SaveFolder saves = new();

    public void Dispose() => saves.Dispose();

    HeadlessGame Enter()
    {
        var game = saves.Start();
        game.Pad(0);
        SceneController.Instance!.LoadSpecificStoryLevel(LevelList.Kitchen.SceneName);
        game.StepUntil(static () => !SceneController.IsLoading, within: 12);
        game.Step(1);
        return game;
    }

    static bool AreHome => Scenes.Find<Nest>()!.littleOnes.All(static it => Vector3.Distance(it.Transform.Position, Scenes.Find<Nest>()!.Transform.Position) < 6);

    /// <summary>The player fetches each from where it hides, and swings home faster than small legs run.</summary>
    [Fact]
    public void Who_leads_all_little_ones_home_has_done_a_task_and_they_stay_there()
    {
        using (var game = Enter())
        {
            var (spider, nest) = (PlayerManager.MainPlayer!, Scenes.Find<Nest>()!);
            Assert.False(AreHome);
            foreach (var it in nest.littleOnes)
            {
                Fly(it.Transform.Position + new Vector3(0, 1, 2.5f));
                game.StepUntil(() => it.IsFollowing);
            }
            Fly(nest.Transform.Position + new Vector3(7, 1, -5));
            game.StepUntil(static () => Quests.Get(Nest.Task) == QuestState.Success, within: 90);
            game.StepUntil(static () => AreHome, within: 30);
            Assert.Empty(FollowerManager.OfMainPlayer!.Followers);

            void Fly(Vector3 to)
            {
                var from = spider.Rb.Position;
                for (float share = 0; share < 1; share += 0.02f)
                {
                    spider.Rb.Teleport(Vector3.Lerp(from, to, share) + new Vector3(0, 20 * MathF.Sin(share * MathF.PI), 0), Quaternion.Identity);
                    game.StepFrames(2);
                }
            }
        }
        using (Enter()) Assert.True(AreHome, "They ran away again.");
    }
}
