namespace Skeinvale;

/// <summary>A metronome to tap along with: says how far each tap was from the beat that was heard.</summary>
public sealed class MetronomeRoom : SceneScript
{
    public override void Build(Stage stage)
    {
        var canvas = stage.Root.AddCanvas("metronome");
        canvas.Area.AddArea("backdrop").Object.Add<Image>().Tint = Color.Hex(Palette.Denim);
        var beat = canvas.Area.AddText("1", 300, FontWeight.Heavy);
        beat.Area.Place(Corner.Middle, 0, 60, 800, 400);
        var answer = canvas.Area.AddText("Tap the space bar with the beat", 44, FontWeight.Bold);
        answer.Area.Place(Corner.Bottom, 0, 120, 1400, 80);
        foreach (var text in (ReadOnlySpan<Label>)[beat, answer]) (text.Across, text.Color) = (Align.Middle, Color.Hex(Palette.Cream));
        canvas.Object.Add<Metronome>(it => (it.beat, it.answer) = (beat, answer));
    }
}

/// <summary>Shows each beat as it is heard and measures taps against the nearest one.</summary>
sealed class Metronome : Component, IFrame
{
    const float Tempo = 100;

    public Label beat = null!, answer = null!;
    SoundInstance ticking = null!;

    protected override void Created()
    {
        Sounds.Define("metronome", static bank =>
        {
            var song = new Song(Tempo) { Slip = 0 };
            song.Section("C").Beat(song.Part(Instruments.WoodBlock, 1), "xooo", step: 1);
            bank.Add("event:/ui/metronome", new SoundEvent { Music = song.Finish(), Far = 0 });
        });
        Sounds.LoadBank("metronome");
        ticking = Sounds.Create("event:/ui/metronome");
    }

    protected override void FirstFrame() => ticking.Start();

    protected override void Destroyed()
    {
        ticking.Stop();
        Sounds.UnloadBank("metronome");
    }

    public void Frame()
    {
        while (ticking.NextBeat(out var now)) beat.Text = now.Number.ToString(System.Globalization.CultureInfo.InvariantCulture);
        if (Devices.Keyboard?.WasPressed("Space") != true) return;
        const float between = 60 / Tempo;
        float late = ticking.Seconds % between;
        if (late > between / 2) late -= between;
        answer.Text = FormattableString.Invariant($"{MathF.Abs(late) * 1000:0} ms {(late < 0 ? "early" : "late")}");
    }
}
