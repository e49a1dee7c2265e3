namespace Skeinvale.Engine;

/// <summary>One playing event, as the mixer sees it.</summary>
internal sealed class Performance(Mixer mixer)
{
    public const int MostChannels = 24;
    public const int MostParameters = 12;
    /// <summary>Seconds; short enough to be a cut, long enough not to click.</summary>
    const float CutTime = 0.005f;

    readonly float[] parameters = new float[MostParameters];
    readonly float[] ownValues = new float[MostParameters];
    readonly int[] nextNotes = new int[MostChannels];
    readonly float[] untilNext = new float[MostChannels];
    readonly bool[] hasVoice = new bool[MostChannels], isOpen = new bool[MostChannels];
    Vector3? place;
    float level, levelSpeed, ownVolume;
    double position;
    int nextBeat, round, roundIndex;
    bool hasBegun, isStopping, isEndless, isMusicOver;

    public readonly float[] Left = new float[MostChannels], Right = new float[MostChannels];
    public readonly float[] Speed = new float[MostChannels], Cutoff = new float[MostChannels];
    readonly float[] rates = new float[MostChannels];

    public SoundEvent Event { get; private set; } = null!;
    public SoundInstance? Instance { get; private set; }
    public int Serial { get; private set; }
    public int Voices { get; set; }
    public bool IsFrozen { get; private set; }
    public bool IsOver { get; private set; }
    public bool IsStopping => isStopping;

    /// <summary>It rests until somebody else plays: who it played for may be gone by then.</summary>
    public void Leave()
    {
        Instance?.End(Serial);
        Instance = null;
    }

    public void Start(in SoundOrder order)
    {
        (Event, Instance, Serial, place) = (order.Event!, order.Instance, order.Serial, order.Place);
        (hasBegun, isStopping, isMusicOver, IsOver, IsFrozen) = (false, false, Event.Music == null, false, false);
        (Voices, ownVolume, nextBeat, isEndless) = (0, 1, 0, Event.IsEndless);
        (round, roundIndex) = (0, Event.IndexOf("round"));
        Array.Clear(hasVoice);
        level = Event.FadeIn > 0 ? 0 : 1;
        levelSpeed = Event.FadeIn > 0 ? 1 / Event.FadeIn : 0;
        for (int i = 0; i < Event.Parameters.Count; i++) ownValues[i] = Event.Parameters[i].Start;
        Instance?.Beats.Clear();
        Seek(order.Seconds);
    }

    /// <summary>A snapshot that is started again while it fades goes on from where it is.</summary>
    public void Revive(int serial)
    {
        Serial = serial;
        isStopping = false;
        levelSpeed = 1 / MathF.Max(Event.FadeIn, CutTime);
    }

    public void Stop(bool fade)
    {
        float speed = -1 / (fade ? MathF.Max(Event.FadeOut, CutTime) : CutTime);
        if (isStopping && speed >= levelSpeed) return;
        isStopping = true;
        levelSpeed = speed;
    }

    public void Seek(float seconds)
    {
        position = seconds * (double)Mixer.Rate;
        if (Event.Music is not { } music) return;
        position %= music.Beats * BeatFrames(music);
        for (int part = 0; part < music.Parts.Length; part++)
        {
            int next = 0;
            while (next < music.Parts[part].Notes.Length && music.Parts[part].Notes[next].Start * (double)Mixer.Rate < position) next++;
            nextNotes[part] = next;
        }
        nextBeat = (int)Math.Ceiling(position / BeatFrames(music) - 1e-6);
    }

    /// <summary>Goes on by so many frames: parameters move, layers follow them, notes begin.</summary>
    public void Advance(int frames)
    {
        bool isCurrent = Instance != null && Instance.Current == this;
        // A sound that is ending may end, even where time stands still.
        bool wasFrozen = IsFrozen;
        IsFrozen = Event.Output.StandsStill || isCurrent && Instance!.IsPaused;
        if (IsFrozen)
        {
            if (isCurrent) Instance!.Origin += frames;
            IsOver = wasFrozen && isStopping;
            return;
        }
        bool wasSilent = isStopping && level == 0;
        if (isCurrent) (place, ownVolume) = (Instance!.Place, Instance.Volume);
        MoveParameters(isCurrent ? Instance!.Values : ownValues, (float)frames / Mixer.Rate);
        MoveLevel((float)frames / Mixer.Rate);
        foreach (var (bus, change) in Event.Turned) bus.Channel.Turn(change, level);
        MixChannels();

        BeginLayers(frames);
        if (Event.Music != null) PlayMusic(Event.Music, frames, isCurrent);
        else position += frames;
        hasBegun = true;
        if (isCurrent) Instance!.Origin = mixer.Frame + frames - position;
        // The voices need one more round to become silent.
        if (wasSilent || !isStopping && !isEndless && Voices == 0 && isMusicOver) IsOver = true;
    }

    void MoveParameters(float[] wanted, float seconds)
    {
        for (int i = 0; i < Event.Parameters.Count; i++)
        {
            var parameter = Event.Parameters[i];
            float to = float.IsNaN(parameter.Everywhere) ? wanted[i] : parameter.Everywhere;
            if (wanted != ownValues) ownValues[i] = wanted[i];
            float most = parameter.Seek * seconds;
            parameters[i] = !hasBegun || parameter.Seek == 0 ? to : parameters[i] + Math.Clamp(to - parameters[i], -most, most);
        }
        if (roundIndex >= 0) parameters[roundIndex] = round;
    }

    void MoveLevel(float seconds) => level = Math.Clamp(level + levelSpeed * seconds, 0, 1);

    void MixChannels()
    {
        float volume = Event.Volume * ownVolume * level * level;
        bool isPlaced = place != null && Event.Far > 0;
        var (left, right) = isPlaced ? mixer.Hear(place!.Value, Event.Near, Event.Far) : (1, 1);
        for (int i = 0; i < Event.ChannelCount; i++)
        {
            var channel = Event.Channel(i);
            float gain = channel.Volume, pitch = 0, cutoff = Mixer.FullCutoff, rate = 1;
            for (int link = 0; link < channel.Links.Count; link++)
            {
                float value = channel.Links[link].Ramp.At(parameters[channel.Links[link].Index]);
                switch (channel.Links[link].Aspect)
                {
                    case Aspect.Volume: gain *= value; break;
                    case Aspect.Pitch: pitch += value; break;
                    case Aspect.Cutoff: cutoff = MathF.Min(cutoff, value); break;
                    case Aspect.Rate: rate *= value; break;
                }
            }
            isOpen[i] = gain > 0;
            gain *= volume;
            float pan = isPlaced ? 0 : channel.Pan;
            Left[i] = gain * left * MathF.Min(1, 1 - pan);
            Right[i] = gain * right * MathF.Min(1, 1 + pan);
            Speed[i] = pitch == 0 ? 1 : MathF.Pow(2, pitch / 12);
            Cutoff[i] = cutoff;
            rates[i] = rate;
        }
    }

    /// <summary>
    /// What a parameter keeps silent needs no voice. Loops get theirs when they are first heard, the rest only at the start.
    /// </summary>
    void BeginLayers(int frames)
    {
        for (int i = 0; i < Event.Layers.Length; i++)
        {
            var layer = Event.Layers[i];
            if (layer.Rate > 0) BeginAgain(i, layer, frames);
            if (layer.Rate > 0 || hasVoice[i] || !isOpen[i] || hasBegun && !layer.Clips[0].Loops) continue;
            var voice = Begin(i, layer, (int)(layer.Delay * Mixer.Rate));
            // Wherever a loop begins, it sounds the same; only talk would always begin with the same word.
            if (layer.Clips[0].Loops) voice.Seek(mixer.Chance.NextSingle() * layer.Clips[0].Seconds);
            else if (position > 0) voice.Seek((float)(position / Mixer.Rate));
            hasVoice[i] = true;
        }
    }

    /// <summary>
    /// Starts what is due in this block, at its exact place. Pauses are counted in usual ones, so that a faster rate shortens also the one
    /// that has begun.
    /// </summary>
    void BeginAgain(int channel, SoundLayer layer, int frames)
    {
        float perFrame = layer.Rate * rates[channel] / Mixer.Rate, passes = perFrame * frames;
        if (!hasBegun) untilNext[channel] = mixer.Chance.NextSingle();
        for (; untilNext[channel] < passes; untilNext[channel] += MathF.Max(0.02f,
            1 + layer.Unevenness * (mixer.Chance.NextSingle() * 2 - 1)))
            if (isOpen[channel] && !isStopping) Begin(channel, layer, (int)(untilNext[channel] / perFrame));
        untilNext[channel] -= passes;
    }

    Voice Begin(int channel, SoundLayer layer, int waiting)
    {
        float gain = 1 - layer.VolumeSpread * mixer.Chance.NextSingle();
        float pitch = layer.Pitch + layer.PitchSpread * (mixer.Chance.NextSingle() * 2 - 1);
        var voice = mixer.TakeVoice();
        voice.Start(this, channel, layer.Next(mixer.Chance), gain, MathF.Pow(2, pitch / 12), waiting);
        return voice;
    }

    /// <summary>A loop that a parameter has silenced gives its voice back until it is needed again.</summary>
    public bool Releases(int channel)
    {
        if (channel >= Event.Layers.Length || isOpen[channel] || IsFrozen) return false;
        hasVoice[channel] = false;
        return true;
    }

    void PlayMusic(Music music, int frames, bool tellsBeats)
    {
        double length = music.Beats * BeatFrames(music);
        double speed = Event.SpeedLink is { } link ? link.Ramp.At(parameters[link.Index]) : 1;
        double done = 0;
        while (done < frames && !isMusicOver)
        {
            double until = Math.Min(position + (frames - done) * speed, length);
            if (tellsBeats) TellBeats(music, until, done, speed);
            for (int part = 0; part < music.Parts.Length; part++) PlayNotes(music.Parts[part], part, until, done, speed);
            done = speed <= 0 ? frames : done + (until - position) / speed;
            position = until;
            if (position < length) continue;
            if (!music.Loops) isMusicOver = true;
            position = nextBeat = 0;
            round = (round + 1) % Music.Rounds;
            Array.Clear(nextNotes);
        }
    }

    void PlayNotes(MusicPart part, int index, double until, double done, double speed)
    {
        int channel = Event.Layers.Length + index;
        for (; nextNotes[index] < part.Notes.Length; nextNotes[index]++)
        {
            var note = part.Notes[nextNotes[index]];
            double start = note.Start * (double)Mixer.Rate;
            if (start >= until) return;
            if (Left[channel] + Right[channel] < 1e-4f) continue;
            mixer.TakeVoice().Start(this, channel, note.Clip, note.Volume * mixer.Touch,
                Event.KeepsPitch ? note.Speed : note.Speed * (float)speed,
                (int)(done + (start - position) / speed), note.Length * Mixer.Rate / (float)speed, part.Instrument.Release);
        }
    }

    void TellBeats(Music music, double until, double done, double speed)
    {
        double beatFrames = BeatFrames(music);
        for (; nextBeat * beatFrames < until; nextBeat++)
        {
            var beat = new Beat(nextBeat / music.PerBar + 1, nextBeat % music.PerBar + 1, (float)(nextBeat * beatFrames / Mixer.Rate),
                music.Tempo * (float)speed, music.PerBar);
            Instance!.Beats.Add(beat, mixer.Frame + done + (nextBeat * beatFrames - position) / speed);
        }
    }

    static double BeatFrames(Music music) => 60.0 * Mixer.Rate / music.Tempo;
}
