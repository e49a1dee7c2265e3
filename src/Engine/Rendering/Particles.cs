namespace Skeinvale.Engine;

/// <summary>Lets small things fly: steam, crumbs, sparks, confetti.</summary>
public sealed class Particles : Renderer, ILateFrame
{
    internal struct Grain
    {
        public Vector3 Place, Velocity;
        public float Age, Life, Size, Turn, Spin;
        public Color Color;
    }

    internal Grain[] Flying = [];
    internal int Count;

    // Not the game's own chance: a picture must not change what happens.
    uint chance = 0x9E3779B9;
    float owed;
    bool isStarted;

    public ParticleStyle Style { get; set; } = new();

    /// <summary>The colour of new ones.</summary>
    public Color Start { get; set; } = Color.White;

    /// <summary>They begin anywhere on a line of this many units, which runs ahead from the object.</summary>
    public float Along { get; set; }

    /// <summary>Off: no new ones come, those in the air fly on.</summary>
    public bool IsEmitting { get; set; } = true;

    /// <summary>Starts by itself whenever it is switched on.</summary>
    public bool PlaysAtOnce { get; set; }
    public bool IsPlaying => Count > 0 || (isStarted && IsEmitting && Style.PerSecond > 0);

    public void Play()
    {
        isStarted = true;
        if (!IsEmitting) return;
        for (int i = 0; i < Style.Burst; i++) Add();
    }

    public void Stop(bool clear = false)
    {
        isStarted = false;
        owed = 0;
        if (clear) Count = 0;
    }

    public void LateFrame()
    {
        float delta = Time.Delta, kept = MathF.Pow(1 - Math.Clamp(Style.Drag, 0, 0.999f), delta);
        for (int i = Count - 1; i >= 0; i--)
        {
            ref var grain = ref Flying[i];
            grain.Age += delta;
            if (grain.Age >= grain.Life)
            {
                Flying[i] = Flying[--Count];
                continue;
            }
            grain.Velocity = grain.Velocity * kept - new Vector3(0, Style.Gravity * delta, 0);
            grain.Place += grain.Velocity * delta;
            grain.Turn += grain.Spin * delta;
        }
        if (!isStarted || !IsEmitting) return;
        for (owed += Style.PerSecond * delta; owed >= 1; owed--) Add();
    }

    void Add()
    {
        if (Count == Flying.Length) Array.Resize(ref Flying, Math.Max(16, Count * 2));
        float about = Between(0, MathF.Tau), lean = Style.Spread * MathF.PI / 180 * MathF.Sqrt(Between(0, 1));
        var direction = new Vector3(MathF.Sin(lean) * MathF.Cos(about), MathF.Cos(lean), MathF.Sin(lean) * MathF.Sin(about));
        var aside = Style.Radius == 0 ? Vector3.Zero : new Vector3(Between(-1, 1), Between(-1, 1), Between(-1, 1)) * Style.Radius;
        if (Along > 0) aside += Transform.Forward * Between(0, Along);
        bool isUpright = Style.Shape == ParticleShape.Streak;
        Flying[Count++] = new Grain
        {
            Place = Transform.Position + aside,
            Velocity = Transform.DirectionToWorld(direction) * Style.Speed * Between(0.7f, 1.3f),
            Life = Style.Life * Between(0.75f, 1.25f),
            Size = Style.Size * Between(0.7f, 1.3f),
            Turn = isUpright ? 0 : Between(-0.5f, 0.5f),
            Spin = isUpright ? 0 : Between(-2, 2),
            Color = Start,
        };
    }

    float Between(float from, float to)
    {
        chance ^= chance << 13;
        chance ^= chance >> 17;
        chance ^= chance << 5;
        return from + (to - from) * (chance / (float)uint.MaxValue);
    }

    public override Box Bounds
    {
        get
        {
            var box = new Box(Transform.Position, Vector3.Zero);
            for (int i = 0; i < Count; i++) box = box.With(new Box(Flying[i].Place, new Vector3(Flying[i].Size)));
            return box;
        }
    }

    protected override void Enabled()
    {
        Stock.Add(Picture.Current.Stock.Particles, this);
        if (PlaysAtOnce) Play();
    }

    protected override void Disabled() => Stock.Remove(Picture.Current.Stock.Particles, this);
}
