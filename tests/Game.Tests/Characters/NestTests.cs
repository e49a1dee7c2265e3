namespace Skeinvale.Game.Tests;

public sealed class NestTests : IDisposable
{
    readonly SaveFolder saves = new();

    public void Dispose() => saves.Dispose();

    /// <param name="atOnce">Without the menu, as somebody does who works on the room.</param>
    HeadlessGame Enter(bool atOnce = false)
    {
        var game = new HeadlessGame(new SkeinvaleGame(), new Doorstep(), userFolder: saves.Path);
        game.Pad(0);
        if (atOnce) Scenes.Switch(LevelList.Kitchen.SceneName);
        else SceneController.Instance!.LoadSpecificStoryLevel(LevelList.Kitchen.SceneName);
        game.StepUntil(static () => !SceneController.IsLoading && Scenes.Current == LevelList.Kitchen.SceneName, within: 12);
        game.Step(1);
        return game;
    }

    static void Fly(HeadlessGame game, Vector3 to)
    {
        var spider = PlayerManager.MainPlayer!;
        var from = spider.Rb.Position;
        for (float share = 0; share < 1; share += 0.02f)
        {
            spider.Rb.Teleport(Vector3.Lerp(from, to, share) + new Vector3(0, 20 * MathF.Sin(share * MathF.PI), 0), Quaternion.Identity);
            game.StepFrames(2);
        }
    }

    static void Find(HeadlessGame game, NPC it)
    {
        Fly(game, it.Transform.Position + new Vector3(0, 1, 2.5f));
        game.StepUntil(() => it.IsFollowing);
        game.Step(0.5f);
    }

    /// <summary>In the nest, and not hanging below it.</summary>
    static bool AreHome => Scenes.Find<Nest>()! is var nest
        && nest.littleOnes.All(it => nest.Transform.ToLocal(it.Transform.Position) is var at && at.Length() < 6 && at.Y > -0.3f);

    /// <summary>The player fetches each from where it hides, and swings home faster than small legs run.</summary>
    [Fact]
    public void Who_leads_all_little_ones_home_has_done_a_task_and_they_stay_there()
    {
        using (var game = Enter())
        {
            var nest = Scenes.Find<Nest>()!;
            Assert.False(AreHome);
            foreach (var it in nest.littleOnes) Find(game, it);
            Fly(game, nest.Transform.Position + new Vector3(7, 1, -5));
            game.StepUntil(static () => Quests.Get(Nest.Task) == QuestState.Success, within: 12);
            game.StepUntil(static () => AreHome, within: 30);
            Assert.Empty(FollowerManager.OfMainPlayer!.Followers);
            // To its underside, where short ways lead.
            nest.littleOnes[0].SetDown(nest.Transform.Position - new Vector3(0, 0.6f, 0), Turn.Angles(180, 0, 0));
            game.Step(3);
            Assert.True(AreHome, "It hangs below the nest.");
            // Also while a thread pulls it up from there.
            var small = nest.littleOnes[0];
            small.SetDown(nest.Transform.Position - new Vector3(0, 0.6f, 0), Turn.Angles(180, 0, 0));
            small.Object.Get<Lifeline>()!.PullHome(small.place!);
            game.StepFrames(2);
            small.SetDown(small.place!.Position, small.place.Rotation);
            game.Step(3);
            Assert.True(AreHome);
            Assert.Null(small.Object.GetBelow<LineRenderer>());
        }
        using (Enter()) Assert.True(AreHome, "They ran away again.");
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Who_was_found_still_follows_after_a_break(bool atOnce)
    {
        using (var game = Enter(atOnce))
            for (int i = 1; i <= 2; i++) Find(game, Scenes.Find<Nest>()!.littleOnes[i]);
        using (var game = Enter(atOnce))
        {
            var found = Scenes.Find<Nest>()!.littleOnes;
            Assert.Equal([false, true, true], found.Select(static it => it.IsFollowing));
            Assert.All(found[1..], static it =>
                Assert.InRange(Vector3.Distance(it.Transform.Position, PlayerManager.MainPlayer!.Transform.Position), 0, 9));
            GameController.Instance!.RespawnPlayer(null);
            game.Step(2);
        }
        using (Enter(atOnce)) Assert.Empty(FollowerManager.OfMainPlayer!.Followers);      // whoever fell has to find them again
    }

    /// <summary>From there the camera saw little but the fridge's side.</summary>
    [Fact]
    public void Whoever_walks_out_of_the_nest_does_not_end_up_below_it()
    {
        using var game = Enter(atOnce: true);
        var (spider, nest) = (PlayerManager.MainPlayer!, Scenes.Find<Nest>()!.Transform);
        for (int way = 0; way < 360; way += 30)
        {
            spider.Respawn(nest.ToWorld(new(0, 0.5f, 1)), nest.Rotation);
            PlayerManager.MainCameraRig!.OnRespawn();
            game.Step(0.5f);
            var (x, y) = MathF.SinCos(float.DegreesToRadians(way));
            game.Pad(0).Stick(x, y);
            game.Step(1);
            game.Pad(0).Stick(0, 0);
            game.Step(0.3f);
            Assert.True(spider.Up.Y > -0.5f, $"The stick at {way} degrees led to {spider.Transform.Position}.");
        }
    }
}
