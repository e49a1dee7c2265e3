namespace Skeinvale.Game.Tests;

public class MeasuringTests
{
    [Fact]
    public void Who_stands_on_what_is_taken_away_stays_and_a_fourth_view_goes_again()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        game.Hit("n");
        game.Step(seconds: 0.5f);
        var spiders = (BodyMovement[])[PlayerManager.MainPlayer!, Scenes.FindAll<BodyMovement>().Find(static spider => !spider.IsPlayer)!];
        var place = spiders[0].Transform.Position;
        var thing = SpawnableObjects.Spawn(SpawnableObjectType.PizzaWhole, place + Vector3.UnitY)!.Get<MovableObject>()!;
        game.Step(seconds: 1);
        for (int i = 0; i < spiders.Length; i++)
            spiders[i].Respawn(thing.Transform.Position + new Vector3(i * 2, 1.5f, 0), Quaternion.Identity);
        game.Step(seconds: 1);
        Assert.True(thing.HasPlayerSpider);

        game.Say("Movables 0");
        game.Step(seconds: 1);
        Assert.False(thing.Object.IsActiveInScene);
        Assert.All(spiders, static spider => Assert.True(spider.IsAlive() && spider.Object.IsActiveInScene));
        game.Say("Movables 100");
        Assert.True(thing.Object.IsActiveInScene);

        int cameras = Cameras();
        game.Say("Views 4");
        Assert.Equal(cameras + 3, Cameras());
        game.Say("Views 1");
        game.StepFrames(2);
        Assert.Equal((cameras, new Vector4(0, 0, 1, 1)), (Cameras(), PlayerManager.MainCameraRig!.MainCamera.Viewport));

        static int Cameras() => Scenes.FindAll<Camera>().Count(static camera => camera is { IsEnabled: true, Target: null });
    }

    [Theory]
    [InlineData(new[] { 0, 1, 2 }, "Found 3 collectible coins", "Everything is fine.")]
    [InlineData(new[] { 0, 2, 2 }, "already has the coin ID 2!", "Coin ID 1 wasn't found!")]
    [InlineData(new[] { 1, 2 }, "Oh no.", "Coin ID 0 wasn't found!")]
    [InlineData(new[] { 0, -1, 1 }, "Negative coin ID found", "!")]
    [InlineData(new int[0], "Found 0 collectible coins", ".")]
    public void Wrong_numbers_of_lost_buttons_are_found(int[] ids, string says, string endsWith)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new ClimbingRoom());
        var coins = Array.ConvertAll(ids, static id => Coins.Coin(0).Spawn(prepare: coin => coin.coinId = id));
        string report = CollectableCoins.FindCoinsInLevel(coins);
        Assert.Contains(says, report);
        Assert.EndsWith(endsWith, report);
    }

    /// <summary>What was tuned by hand for hours is the one thing that must never be lost.</summary>
    [Fact]
    public void A_tuned_case_replaces_its_older_rows_and_a_disk_that_refuses_leaves_the_file_as_it_was()
    {
        using var saves = new SaveFolder();
        string file = Path.Combine(saves.Path, "InputMappingResults", "calibration.csv");
        using (var game = new HeadlessGame(new SkeinvaleGame(), new InputMappingRoom(), userFolder: saves.Path))
        {
            game.StepFrames(2);
            game.Keys.Press("d");
            game.StepFrames(2);
            game.Hit("rightArrow");
            game.Keys.Release("d");
            game.Hit("g");
            game.Hit("g");
        }
        string[] lines = File.ReadAllLines(file);
        Assert.Equal(3, lines.Length);
        Assert.All(lines, static line => Assert.Equal(31, line.Split(',').Length));
        Assert.Equal(["W", "D"], lines[1..].Select(static line => line.Split(',')[3]));
        Assert.Equal("5.0000", lines[2].Split(',')[28]);

        using (var game = new HeadlessGame(new SkeinvaleGame(), new InputMappingRoom(), userFolder: saves.Path))
        {
            game.StepFrames(2);
            Directory.CreateDirectory(file + ".new");       // nothing can be written there
            game.Hit("g");
        }
        Assert.Equal(lines, File.ReadAllLines(file));
    }
}
