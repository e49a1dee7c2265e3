namespace Skeinvale;

/// <summary>The house band: wooden, plucked and soft.</summary>
public static class Instruments
{
    const float Tau = Synth.Tau;

    /// <summary>An upright piano with the felt down.</summary>
    public static readonly Instrument Piano = new(3.2f, static (into, hertz) =>
    {
        for (int k = 1; k <= 14; k++)
        {
            // Stiff strings are sharp in their overtones.
            float partial = hertz * k * MathF.Sqrt(1 + 0.0004f * k * k);
            float loud = MathF.Pow(k, -1.3f) * MathF.Exp(-k * 0.13f * (1 + hertz / 900)) * MathF.Abs(MathF.Sin(MathF.PI * k / 8.2f));
            float fade = 1 / (0.5f + hertz / 900 + k * 0.28f);
            Synth.Ring(into, partial, loud, fade, phase: k);
            Synth.Ring(into, partial * 1.0006f, loud * 0.8f, fade * 1.7f, phase: k * 2);
        }
        Synth.Noise(into, 3, 80, 900, Synth.Fading(0.015f, 0.12f));
        Synth.Finish(into, -9, attack: 0.002f);
    }, release: 0.25f);

    /// <summary>A small guitar with gut strings.</summary>
    public static readonly Instrument Ukulele = new(2, static (into, hertz) =>
    {
        Synth.Pluck(into, hertz, 1, softness: 0.62f, fade: 0.9f);
        Body(into, hertz, 0.25f);
        Synth.Finish(into, -15);
    }, release: 0.3f);

    public static readonly Instrument Guitar = new(3, static (into, hertz) =>
    {
        Synth.Pluck(into, hertz, 1, softness: 0.72f, fade: 1.6f);
        Body(into, hertz, 0.3f);
        Synth.Finish(into, -14);
    }, release: 0.35f);

    public static readonly Instrument Harp = new(3.5f, static (into, hertz) =>
    {
        Synth.Pluck(into, hertz, 1, softness: 0.85f, fade: 2.2f);
        Synth.Ring(into, hertz, 0.12f, 1.2f);
        Synth.Finish(into, -11, attack: 0.003f);
    }, release: 1);

    public static readonly Instrument Clarinet = new(4, static (into, hertz) =>
    {
        float[] overtones = [1, 0.04f, 0.34f, 0.03f, 0.13f, 0.02f, 0.05f];
        Wind(into, -6, hertz, overtones, attack: 0.06f, vibrato: 0.0035f, breath: 0.012f);
    }, release: 0.12f);

    public static readonly Instrument Flute = new(4, static (into, hertz) =>
    {
        float[] overtones = [1, 0.28f, 0.08f, 0.03f];
        Wind(into, -8, hertz, overtones, attack: 0.08f, vibrato: 0.006f, breath: 0.06f);
    }, release: 0.15f);

    /// <summary>Somebody whistling at work.</summary>
    public static readonly Instrument Whistle = new(4, static (into, hertz) =>
    {
        float[] overtones = [1, 0.02f];
        Wind(into, -8, hertz, overtones, attack: 0.05f, vibrato: 0.009f, breath: 0.05f);
    }, release: 0.1f);

    /// <summary>Two reeds, a hair apart. Were they equally loud, they would silence each other three times a second.</summary>
    public static readonly Instrument Accordion = new(4, static (into, hertz) =>
    {
        for (int k = 1; k <= 10; k++)
        {
            float loud = MathF.Pow(k, -1.25f) * (k % 2 == 0 ? 0.6f : 1) * MathF.Exp(-hertz * k / 3500);
            Synth.Ring(into, hertz * k, loud, 60, phase: k);
            Synth.Ring(into, (hertz + 3.2f) * k, loud * 0.4f, 60, phase: k * 3);
        }
        Synth.Finish(into, -7, attack: 0.06f, tail: 0.025f);
    }, release: 0.1f);

    /// <summary>A few soft strings behind the curtain; one leads.</summary>
    public static readonly Instrument Strings = new(6, static (into, hertz) =>
    {
        for (int player = 0; player < 4; player++)
            for (int k = 1; k <= 7; k++)
            {
                float tuned = hertz * k * (1 + (player - 1.5f) * 0.0022f);
                Synth.Ring(into, tuned,
                    (player == 0 ? 1 : 0.28f) * MathF.Pow(k, -1.5f) * MathF.Exp(-tuned / 2600),
                    60, phase: k * 2.3f + player * 1.7f);
            }
        Synth.Finish(into, -10, attack: 0.35f, tail: 0.05f);
    }, release: 0.6f);

    /// <summary>Warm and far away: what stars would sound like.</summary>
    public static readonly Instrument Stars = new(6, static (into, hertz) =>
    {
        for (int k = 1; k <= 4; k++)
            for (int side = -1; side <= 1; side++)
                Synth.Ring(into, hertz * k * (1 + side * 0.003f), MathF.Pow(k, -2.1f), 4, phase: k + side * 2);
        Synth.Ring(into, hertz * 3.01f, 0.1f, 0.6f);
        Synth.Finish(into, -9, attack: 0.15f, tail: 0.05f);
    }, release: 0.9f);

    public static readonly Instrument Bass = new(2, static (into, hertz) =>
    {
        for (int k = 1; k <= 8; k++)
            Synth.Ring(into, hertz * k, MathF.Pow(k, -1.15f) * MathF.Exp(-k * 0.2f), 0.9f / (1 + k * 0.55f), phase: k * 0.4f);
        Synth.Noise(into, 5, 100, 700, Synth.Fading(0.012f, 0.15f));
        Synth.Finish(into, -6, attack: 0.006f);
    }, release: 0.1f);

    public static readonly Instrument Marimba = new(1.6f, static (into, hertz) =>
    {
        float fade = 0.5f * MathF.Sqrt(260 / hertz);
        Synth.Ring(into, hertz, 1, fade);
        Synth.Ring(into, hertz * 3.95f, 0.22f, fade * 0.25f);
        Synth.Ring(into, hertz * 9.3f, 0.08f, fade * 0.08f);
        Synth.Noise(into, 4, 200, 1500, Synth.Fading(0.006f, 0.2f));
        Synth.Finish(into, -9);
    }, release: 0.4f);

    public static readonly Instrument Kalimba = new(2, static (into, hertz) =>
    {
        Synth.Ring(into, hertz, 1, 0.7f);
        Synth.Ring(into, hertz * 2.01f, 0.14f, 0.35f);
        Synth.Ring(into, hertz * 5.7f, 0.14f, 0.07f);
        Synth.Ring(into, 190, 0.12f, 0.04f);
        Synth.Noise(into, 6, 400, 3000, Synth.Fading(0.004f, 0.15f));
        Synth.Finish(into, -8);
    }, release: 0.6f);

    public static readonly Instrument MusicBox = new(2.4f, static (into, hertz) =>
    {
        Synth.Ring(into, hertz, 1, 0.9f);
        Synth.Ring(into, hertz * 2, 0.1f, 0.7f);
        Synth.Ring(into, hertz * 4.1f, 0.2f, 0.22f);
        Synth.Ring(into, hertz * 7.3f, 0.07f, 0.06f);
        Synth.Finish(into, -9);
    }, release: 1);

    public static readonly Instrument Vibraphone = new(3.5f, static (into, hertz) =>
    {
        Synth.Ring(into, hertz, 1, 1.6f);
        Synth.Ring(into, hertz * 3.98f, 0.16f, 0.35f);
        Synth.Ring(into, hertz * 10, 0.03f, 0.05f);
        // Its little fans turn about five times a second.
        for (int i = 0; i < into.Length; i++) into[i] *= 1 - 0.22f * (1 - MathF.Cos(Tau * 5 * i / Synth.Rate)) / 2;
        Synth.Finish(into, -7, attack: 0.002f);
    }, release: 0.7f);

    /// <summary>Strings plucked with the finger, short and round.</summary>
    public static readonly Instrument Pizzicato = new(0.9f, static (into, hertz) =>
    {
        Synth.Pluck(into, hertz, 1, softness: 0.8f, fade: 0.3f);
        Synth.Ring(into, hertz, 0.3f, 0.18f);
        Synth.Finish(into, -14, attack: 0.003f);
    }, release: 0.2f);

    public static readonly Instrument Brush = Drum(0.2f, static into =>
        Synth.Noise(into, 8, 900, 6500, static t => MathF.Exp(-t / 0.05f) * MathF.Min(1, t / 0.006f)), -21);

    public static readonly Instrument Shaker = Drum(0.12f, static into =>
        Synth.Noise(into, 9, 3500, 11000, static t => MathF.Exp(-t / 0.025f) * MathF.Min(1, t / 0.012f)), -22);

    /// <summary>A hand on a wooden box.</summary>
    public static readonly Instrument BoxDrum = Drum(0.35f, static into =>
    {
        Synth.Glide(into, static t => 62 + 50 * MathF.Exp(-t / 0.02f), Synth.Fading(0.09f));
        Synth.Ring(into, 178, 0.25f, 0.04f);
        Synth.Noise(into, 10, 150, 1600, Synth.Fading(0.008f, 0.4f));
    }, -16);

    public static readonly Instrument WoodBlock = Drum(0.15f, static into =>
    {
        Synth.Ring(into, 840, 1, 0.022f);
        Synth.Ring(into, 1270, 0.5f, 0.014f);
        Synth.Noise(into, 11, 500, 4000, Synth.Fading(0.003f, 0.4f));
    }, -24);

    public static readonly Instrument Triangle = Drum(1.6f, static into =>
    {
        foreach (var (hertz, volume) in new[] { (3120f, 1f), (4870f, 0.7f), (6530f, 0.5f), (8410f, 0.25f) })
            Synth.Ring(into, hertz, volume, 0.5f);
    }, -16);

    static Instrument Drum(float seconds, Action<Span<float>> stroke, float loudness) => new(seconds, (into, _) =>
    {
        stroke(into);
        Synth.Finish(into, loudness);
    }, release: 1, every: 0);

    /// <summary>The box under the strings answers the finger.</summary>
    static void Body(Span<float> into, float hertz, float volume)
    {
        Synth.Ring(into, 118, volume * 0.35f, 0.06f);
        Synth.Ring(into, 216, volume * 0.3f, 0.045f);
        Synth.Ring(into, hertz, volume * 0.4f, 0.4f);
    }

    static void Wind(Span<float> into, float loudness, float hertz, float[] overtones, float attack, float vibrato, float breath)
    {
        float phase = 0;
        for (int i = 0; i < into.Length; i++)
        {
            float t = i / (float)Synth.Rate;
            // A player lets a note stand before it begins to sway.
            float sway = vibrato * Math.Clamp((t - 0.25f) * 2, 0, 1) * MathF.Sin(Tau * 5.1f * t);
            phase += hertz * (1 + sway - 0.012f * MathF.Exp(-t / 0.02f)) / Synth.Rate;
            phase -= MathF.Floor(phase);
            float sum = 0;
            // Overtones come in after the tone itself.
            float bright = 1 - 0.6f * MathF.Exp(-t / attack);
            for (int k = 0; k < overtones.Length; k++)
                if (hertz * (k + 1) < 14000) sum += overtones[k] * (k == 0 ? 1 : bright) * MathF.Sin(Tau * phase * (k + 1));
            into[i] = sum * (1 + sway * 12);
        }
        Synth.Swish(into, 12, _ => hertz * 2, 0.6f, t => breath * (1 + 3 * MathF.Exp(-t / 0.05f)));
        Synth.Finish(into, loudness, attack, tail: 0.025f);
    }
}
