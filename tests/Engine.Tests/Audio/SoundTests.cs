namespace Skeinvale.Engine.Tests;

/// <summary>What a game without a sound device can tell about its sounds.</summary>
public class SoundTests
{
    static readonly SoundClip click = new(0.25f, static into => into.Fill(0.5f));
    static readonly SoundClip hum = SoundClip.Loop(1, static into => into.Fill(0.5f));

    static HeadlessGame Play(Action<SoundBank> fill)
    {
        var game = new HeadlessGame(new EmptyGame());
        Sounds.Define("test", fill);
        Sounds.LoadBank("test");
        return game;
    }

    static Music Metronome(float tempo = 120, int bars = 2)
    {
        var song = new Song(tempo) { Slip = 0 };
        var part = song.Part(new Instrument(0.1f, static (into, _) => into.Fill(0.5f), every: 0), 1);
        song.Section(string.Join('|', Enumerable.Repeat("C", bars))).Beat(part, "x", step: 1);
        return song.Finish();
    }

    [Fact]
    public void A_sound_plays_to_its_end_and_a_loop_until_it_is_stopped()
    {
        using var game = Play(bank =>
        {
            bank.Add("event:/click", new SoundEvent(new SoundLayer(click)));
            bank.Add("event:/hum", new SoundEvent(new SoundLayer(hum)) { FadeOut = 0.5f });
        });
        SoundInstance once = Sounds.Create("event:/click"), loop = Sounds.Create("event:/hum");
        once.Start();
        loop.Start();
        game.Step(0.2f);
        Assert.True(once.IsPlaying && loop.IsPlaying);
        game.Step(3);
        Assert.True(!once.IsPlaying && loop.IsPlaying);

        loop.Stop();
        game.Step(0.3f);
        Assert.True(!loop.IsPlaying && !loop.IsSilent, "It should be fading.");
        game.Step(0.4f);
        Assert.True(loop.IsSilent);

        once.Start();
        once.Release();
        game.StepFrames(2);
        Assert.True(once.IsPlaying, "What was released while playing plays to its end.");
        game.Step(1);
        once.Start();
        game.StepFrames(2);
        Assert.False(once.IsPlaying, "A released sound does nothing.");
    }

    [Fact]
    public void Beats_come_in_time_stand_still_when_paused_and_begin_anew_with_the_music()
    {
        using var game = Play(bank => bank.Add("event:/music", new SoundEvent { Music = Metronome() }));
        var music = Sounds.Create("event:/music");
        music.Start();
        game.StepFrames();
        double began = Time.RealNow;
        var heard = new List<(float At, Beat Beat)>();
        void Listen(float seconds)
        {
            for (int i = 0; i < seconds * 60; i++)
            {
                game.StepFrames();
                while (music.NextBeat(out var beat)) heard.Add(((float)(Time.RealNow - began), beat));
            }
        }

        Listen(1.9f);
        music.IsPaused = true;
        Listen(1);
        Assert.Equal([1, 2, 3, 4], heard.Select(it => it.Beat.Number));
        Assert.All(heard, it => Assert.InRange(it.At - it.Beat.Seconds, 0, 1.1f / 60));

        music.IsPaused = false;
        Listen(2.5f);
        Assert.Equal((2, 4), (heard[7].Beat.Bar, heard[7].Beat.Number));
        Assert.InRange(heard[7].At, 4.49f, 4.53f);
        Assert.Equal((1, 1, 0), (heard[8].Beat.Bar, heard[8].Beat.Number, heard[8].Beat.Seconds));
    }

    [Fact]
    public void A_full_event_ends_its_oldest_sound_or_refuses_the_newest()
    {
        using var game = Play(bank =>
        {
            bank.Add("event:/ends", new SoundEvent(new SoundLayer(hum)) { MaxVoices = 2 });
            bank.Add("event:/refuses", new SoundEvent(new SoundLayer(hum)) { MaxVoices = 2, Refuses = true });
        });
        foreach (var (path, expected) in new[] { ("event:/ends", new[] { false, true, true }), ("event:/refuses", [true, true, false]) })
        {
            var three = Enumerable.Range(0, 3).Select(_ => Sounds.Create(path)).ToList();
            foreach (var sound in three)
            {
                sound.Start();
                game.StepFrames();
            }
            game.StepFrames(3);
            Assert.Equal(expected, three.Select(sound => sound.IsPlaying));
        }
    }

    [Fact]
    public void A_paused_bus_holds_its_sounds_and_StopAll_reaches_the_buses_below()
    {
        using var game = Play(bank => bank.Add("event:/click", new SoundEvent(new SoundLayer(click)) { Bus = "bus:/sounds/game" }));
        var sound = Sounds.Create("event:/click");
        sound.Start();
        Sounds.Bus("bus:/sounds").IsPaused = true;
        game.Step(5);
        Assert.True(sound.IsPlaying);
        Sounds.Bus("bus:/sounds").IsPaused = false;
        Sounds.Bus("bus:/music").StopAll();
        game.StepFrames(2);
        Assert.True(sound.IsPlaying);
        Sounds.Bus("bus:/").StopAll();
        game.Step(0.15f);
        Assert.False(sound.IsPlaying);
    }

    [Fact]
    public void Missing_sounds_are_silent_and_a_failed_bank_does_not_hold_up_the_game()
    {
        using var game = new HeadlessGame(new EmptyGame());
        game.Expect("broken on purpose");
        game.Expect("no sound bank named nowhere");
        Sounds.Define("test", static _ => throw new InvalidDataException("broken on purpose"));
        Sounds.LoadBank("test");
        Sounds.LoadBank("nowhere");
        Assert.True(Sounds.IsBankReady("test") && Sounds.IsBankReady("nowhere"));

        game.Expect("no sound event:/nothing");
        game.Expect("no sound event:/later");
        Sounds.Play("event:/nothing");
        var sound = Sounds.Create("event:/later");
        sound.Set("loudness", 2);
        sound.Start();
        game.StepFrames(2);
        Assert.False(sound.IsPlaying);

        Sounds.Define("late", bank =>
            bank.Add("event:/later", new SoundEvent(new SoundLayer(hum).Follow("loudness", Aspect.Volume, (0, 0), (2, 1)))));
        Sounds.LoadBank("late");
        sound.Start();
        game.StepFrames(2);
        Assert.True(sound.IsPlaying);
        Assert.Equal(2, sound.Get("loudness"));
    }
}
