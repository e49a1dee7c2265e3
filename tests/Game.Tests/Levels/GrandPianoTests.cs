namespace Skeinvale.Game.Tests;

/// <summary>What the grand piano is beside its game: keys, pedals, a lesson and a secret.</summary>
public sealed class GrandPianoTests : IDisposable
{
    readonly SaveFolder saves = new();

    static SceneObject Piano => Scenes.FindNamed("grand piano")!;

    public void Dispose() => saves.Dispose();

    [Fact]
    public void Whoever_wipes_the_dust_inside_finds_a_sign_and_it_stays_found_though_the_dust_is_back()
    {
        saves.Visit(LevelList.LivingRoom, story: true, static game =>
        {
            game.Pad(0);
            Assert.False(Dialogue.Get<bool>("LivingRoom.SawSign1"));
            var sign = Scenes.FindNamed("sign in the piano")!.Transform.Position;
            PlayerManager.MainPlayer!.Respawn(sign + new Vector3(0, 1.5f, 11), Quaternion.Identity);
            game.Step(0.5f);
            Assert.False(Dialogue.Get<bool>("LivingRoom.SawSign1"));
            game.AimAt(sign);
            game.Pad(0).Stick(0, 1);
            game.StepUntil(static () => Dialogue.Get<bool>("LivingRoom.SawSign1"), within: 4);
        });
        saves.Visit(LevelList.LivingRoom, story: true, static _ => Assert.True(Dialogue.Get<bool>("LivingRoom.SawSign1")));
    }

    /// <summary>Heard by their sounds, seen by their looks.</summary>
    [Fact]
    public void Keys_are_creatures_while_somebody_stands_on_the_middle_pedal()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new LivingRoomScene());
        game.Pad(0);
        game.Step(0.5f);
        var look = Piano.Get<GrandPiano>()!.Keys.Keys[50].Object.Get<MeshRenderer>()!;
        PlayerManager.MainPlayer!.Respawn(Scenes.FindNamed("pedal 2")!.Get<RigidBody>()!.WorldCenterOfMass + Vector3.UnitY * 2,
            Quaternion.Identity);
        game.StepUntil(() => look.Materials[0].Shader == "shmoop-key", within: 4);
        PlayerManager.MainPlayer!.Respawn(Piano.Transform.ToWorld(new(0, 2, 70)), Quaternion.Identity);
        game.StepUntil(() => look.Materials[0].Shader == "lit", within: 4);
    }

    [Fact]
    public void A_thread_at_the_sheet_begins_the_lesson_anew_each_time_and_the_song_ends_it()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new LivingRoomScene());
        game.Pad(0);
        game.Step(0.5f);
        var piano = Piano.Get<GrandPiano>()!;
        PlayerManager.MainPlayer!.Respawn(piano.Keys.Keys[39].Transform.ToWorld(new(0, 1, 8)), Quaternion.Identity);
        game.Step(1);
        Pull("sheet of music");
        Assert.True(piano.IsTeaching);
        game.Step(40);
        Pull("sheet of music");
        game.Step(40);
        Assert.True(piano.IsTeaching, "the second lesson went on where the first one was");
        game.StepUntil(() => !piano.IsTeaching, within: 40);
        piano.StartTutorialMode();
        Scenes.Find<PianoMinigame>()!.StartMinigame();
        Assert.False(piano.IsTeaching);
        piano.StartTutorialMode();
        Assert.False(piano.IsTeaching, "two tunes at once");

        void Pull(string thing)
        {
            game.AimAt(Scenes.FindNamed(thing)!.Get<RigidBody>()!.WorldCenterOfMass);
            game.Pad(0).Press("rightTrigger");
            game.Step(0.2f);
            game.Pad(0).Release("rightTrigger");
            game.Step(0.2f);
        }
    }
}
