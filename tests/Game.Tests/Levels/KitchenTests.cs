namespace Skeinvale.Game.Tests;

public sealed class KitchenTests : IDisposable
{
    readonly HeadlessGame game = new(new SkeinvaleGame(), new KitchenScene());

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_radio_plays_until_its_knob_is_turned_down()
    {
        var radio = Scenes.FindAll<Radio>().Single();
        var music = MusicController.Instance!;
        game.StepUntil(() => music.RadioInstance is { IsPlaying: true }, within: 20);
        game.Step(1);
        Assert.InRange(music.RadioInstance!.Get("radio_volume"), 0.45f, 0.65f);
        Assert.False(music.GetOrCreateMusicInstance(LevelMusic.Kitchen)!.IsPlaying);

        radio.volumeKnob.Transform.LocalRotation = Turn.Angles(0, radio.volumeKnob.MinAngle, 0);
        game.Step(1);
        Assert.InRange(music.RadioInstance.Get("radio_volume"), 0, 0.1f);
        Assert.True(music.GetOrCreateMusicInstance(LevelMusic.Kitchen)!.IsPlaying);
    }

    [Fact]
    public void What_is_pulled_off_a_shelf_lies_somewhere_in_the_room_and_comes_to_rest()
    {
        string[] shelves = ["/left wall things/low board/", "/nook/high board/", "/hutch/", "/left cupboard things/", "/larder/"];
        var things = Scenes.FindAll<MovableObject>().Where(it => shelves.Any(it.Object.SavedPath.Contains)).Select(static it => it.GetRigidbody()!).ToList();
        Assert.True(things.Count > 40);
        var chance = new Random(4);
        foreach (var thing in things)
        {
            thing.Wake();
            var middle = -thing.Position with { Y = 0 };
            thing.Velocity = Turn.Unit(middle) * (12 + 16 * chance.NextSingle()) + new Vector3(0, 6, 0);
            thing.AngularVelocity = new Vector3(chance.NextSingle(), chance.NextSingle(), chance.NextSingle()) * 6;
        }
        game.Step(30);
        var half = KitchenScene.Size / 2;
        foreach (var thing in things)
        {
            Assert.True(thing.Position.Y > -0.5f && MathF.Abs(thing.Position.X) < half.X && MathF.Abs(thing.Position.Z) < half.Z, $"{thing.Object.SavedPath} left the room: {thing.Position}");
            Assert.True(thing.IsAsleep || thing.Velocity.Length() < 0.5f, $"{thing.Object.SavedPath} still moves at {thing.Velocity.Length():0.0}");
        }
    }

    [Fact]
    public void Wherever_one_steps_it_sounds_like_something()
    {
        var mute = Scenes.FindAll<Collider>().Where(static it => !it.IsTrigger && it.Object.GetAbove<BodyMovement>() == null && it.Object.GetAbove<EnvironmentMaterial>() == null);
        Assert.Equal(["KitchenScene/safety net"], mute.Select(static it => it.Object.SavedPath).Distinct());
    }

    /// <summary>Saves know things by the names on the way to them. New ones may join the list; who takes one out gives up what players did with it.</summary>
    [Fact]
    public void Every_thing_keeps_the_name_it_is_saved_under()
    {
        var names = Scenes.FindAll<MovableObject>().ConvertAll(static it => it.Object.SavedPath[(it.Object.SavedPath.IndexOf('/') + 1)..]);
        Assert.Equal(names.Distinct(), names);
        Assert.Empty(File.ReadLines(Path.Combine(AppContext.BaseDirectory, "Levels", "KitchenThings.txt")).Except(names));
        Assert.Equal(Enumerable.Range(0, CoinController.TotalCoinsPerLevel), Scenes.FindAll<InteractableCoin>().Select(static it => it.coinId).Order());
    }
}
