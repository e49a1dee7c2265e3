namespace Skeinvale.Engine;

/// <summary>Where an ear is and which way is right of it.</summary>
internal readonly record struct EarPlace(Vector3 Position, Vector3 Right)
{
    public static EarPlace At(Transform transform) => new(transform.Position, transform.Right);
}

/// <summary>Turns orders into sound. It runs on the speaker's thread or, when nobody can hear it, with the game's frames.</summary>
internal sealed class Mixer
{
    public const int Rate = 48000;
    /// <summary>Frames mixed in one go: 5.3 ms.</summary>
    public const int Block = 256;
    /// <summary>A filter this high lets everything pass.</summary>
    public const float FullCutoff = 20000;
    const int MostVoices = 128, MostPerformances = 128;

    readonly Lock gate = new();
    readonly EarPlace[] newEars = new EarPlace[4], ears = new EarPlace[4];
    int newEarCount, earCount;
    List<SoundOrder> ordered = new(256), taken = new(256);

    readonly Stack<Voice> restingVoices = new(MostVoices);
    readonly List<Voice> voices = new(MostVoices);
    readonly Stack<Performance> restingPerformances = new(MostPerformances);
    readonly List<Performance> performances = new(MostPerformances);

    public Mixer()
    {
        for (int i = 0; i < MostVoices; i++) restingVoices.Push(new Voice());
        for (int i = 0; i < MostPerformances; i++) restingPerformances.Push(new Performance(this));
    }

    /// <summary>From the last bus to those furthest from it.</summary>
    public volatile Bus[] Buses = [];
    /// <summary>Its own dice: the game's must not depend on when sound is mixed.</summary>
    public readonly Random Chance = new(1);
    /// <summary>Nobody strikes twice equally hard.</summary>
    public float Touch => 0.92f + 0.16f * Chance.NextSingle();
    public long Frame { get; private set; }
    public int VoiceCount => voices.Count;
    public IReadOnlyList<Performance> Playing => performances;

    /// <summary>The filter's share of each new sample for a cutoff in hertz.</summary>
    public static float FilterShare(float cutoff) => cutoff >= FullCutoff ? 1 : 1 - MathF.Exp(-2 * MathF.PI * cutoff / Rate);

    /// <summary>Hands over what a frame of the game has ordered, and where its ears are.</summary>
    public void Commit(List<SoundOrder> orders, ReadOnlySpan<EarPlace> nowEars)
    {
        lock (gate)
        {
            ordered.AddRange(orders);
            nowEars.CopyTo(newEars);
            newEarCount = nowEars.Length;
        }
    }

    /// <summary>Mixes the next stretch, left and right in turns.</summary>
    public void Render(Span<float> into)
    {
        for (int i = 0; i < into.Length; i += Block * 2)
        {
            var part = into[i..Math.Min(i + Block * 2, into.Length)];
            Advance(part.Length / 2, isHeard: true);
            var last = Buses[0].Channel.Samples;
            for (int j = 0; j < part.Length; j++) part[j] = Soften(last[j]);
        }
    }

    /// <summary>Lets the same time pass without a sound.</summary>
    public void Skip(int frames) => Advance(frames, isHeard: false);

    public Voice TakeVoice()
    {
        if (!restingVoices.TryPop(out var voice))
        {
            int least = 0;
            for (int i = 1; i < voices.Count; i++)
                if (voices[i].Worth < voices[least].Worth) least = i;
            voice = voices[least];
            voice.Owner.Voices--;
            voices.RemoveAt(least);
        }
        voices.Add(voice);
        return voice;
    }

    /// <summary>How loud a place is on either side. The nearest ear decides; with several, sides mean less.</summary>
    public (float Left, float Right) Hear(Vector3 place, float near, float far)
    {
        if (earCount == 0) return (1, 1);
        int nearest = 0;
        for (int i = 1; i < earCount; i++)
            if (Vector3.DistanceSquared(ears[i].Position, place) < Vector3.DistanceSquared(ears[nearest].Position, place)) nearest = i;
        var towards = place - ears[nearest].Position;
        float distance = towards.Length();
        float loudness = Math.Clamp((far - distance) / (far - near), 0, 1);
        loudness *= loudness;
        float side = distance < 1e-3f ? 0 : Vector3.Dot(towards / distance, ears[nearest].Right) * MathF.Min(1, distance / near) * 0.7f;
        if (earCount > 1) side *= 0.5f;
        return (loudness * MathF.Min(1, 1 - side), loudness * MathF.Min(1, 1 + side));
    }

    void Advance(int frames, bool isHeard)
    {
        TakeOrders();
        var buses = Buses;
        foreach (var bus in buses) bus.Channel.Reset(isHeard);
        for (int i = performances.Count - 1; i >= 0; i--)
        {
            performances[i].Advance(frames);
            if (performances[i].IsOver) End(i);
        }
        for (int i = voices.Count - 1; i >= 0; i--)
        {
            var voice = voices[i];
            if (voice.Advance(frames, isHeard ? voice.Owner.Event.Output.Channel.Samples : null)) continue;
            voice.Owner.Voices--;
            voices.RemoveAt(i);
            voice.Rest();
            restingVoices.Push(voice);
        }
        if (isHeard) Collect(buses, frames);
        Frame += frames;
    }

    void Collect(Bus[] buses, int frames)
    {
        for (int i = buses.Length - 1; i >= 0; i--)
        {
            var bus = buses[i];
            bus.AddEcho(frames);
            bus.Channel.Finish(bus.IsMuted ? 0 : bus.Volume, frames, bus.Under?.Channel.Samples);
        }
    }

    void TakeOrders()
    {
        lock (gate)
        {
            (ordered, taken) = (taken, ordered);
            newEars.CopyTo(ears, 0);
            earCount = newEarCount;
        }
        for (int i = 0; i < taken.Count; i++) Obey(taken[i]);
        taken.Clear();
    }

    void Obey(in SoundOrder order)
    {
        if (order.Kind == OrderKind.Start)
        {
            Start(order);
            return;
        }
        for (int i = 0; i < performances.Count; i++)
        {
            var it = performances[i];
            if (order.Kind == OrderKind.StopBus)
            {
                if (it.Event.Output.FlowsInto(order.Bus!) && !it.Event.IsSnapshot) it.Stop(fade: true);
            }
            else if (it.Instance == order.Instance && it.Serial == order.Serial)
            {
                if (order.Kind == OrderKind.Seek) Seek(it, order.Seconds);
                else it.Stop(order.Kind == OrderKind.Stop);
            }
        }
    }

    void Start(in SoundOrder order)
    {
        var it = order.Event!;
        if (order.Instance?.Current is { } before && before.Instance == order.Instance && it.IsEndless && !before.IsOver)
        {
            if (it.Changes.Length > 0)
            {
                before.Revive(order.Serial);
                return;
            }
            before.Stop(fade: false);
        }
        if (!MakeRoom(it) || !restingPerformances.TryPop(out var performance))
        {
            order.Instance?.End(order.Serial);
            return;
        }
        if (order.Instance != null) order.Instance.Current = performance;
        performance.Start(order);
        performances.Add(performance);
    }

    bool MakeRoom(SoundEvent it)
    {
        int playing = 0;
        Performance? oldest = null;
        foreach (var other in performances)
        {
            if (other.Event != it || other.IsStopping) continue;
            oldest ??= other;
            playing++;
        }
        if (playing < it.MaxVoices) return true;
        if (it.Refuses) return false;
        oldest!.Stop(fade: false);
        return true;
    }

    void Seek(Performance it, float seconds)
    {
        it.Seek(seconds);
        foreach (var voice in voices)
            if (voice.Owner == it && it.Event.Music == null) voice.Seek(seconds);
    }

    void End(int index)
    {
        var it = performances[index];
        // Its voices notice in this same round that it is over.
        it.Leave();
        performances.RemoveAt(index);
        restingPerformances.Push(it);
    }

    /// <summary>Bends what is too loud instead of cutting it off; the rest stays as it is.</summary>
    static float Soften(float x)
    {
        const float clean = 0.7f, rest = 1 - clean;
        float over = MathF.Abs(x) - clean;
        return over <= 0 ? x : MathF.CopySign(clean + rest * MathF.Tanh(over / rest), x);
    }
}
