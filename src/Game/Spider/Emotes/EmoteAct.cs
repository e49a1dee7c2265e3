namespace Skeinvale;

/// <summary>
/// One way to show a feeling: how the body moves, where feet go that leave the ground, and when something is heard or flies.
/// Places are seen from the spider's middle on the ground: x to its left and right, y up, z ahead. Every movement comes from rest and
/// returns there.
/// </summary>
public sealed class EmoteAct
{
    /// <summary>What the parts are called that a clip moves.</summary>
    public const string Body = "acting", Head = "nod", Lids = "lids";
    /// <summary>Calls of a clip: begins what goes on sounding, and ends it.</summary>
    public const string Hum = "hum ", Hush = "hush";

    readonly float seconds;

    internal EmoteAct(string name, float seconds)
    {
        this.seconds = seconds;
        Clip = new Clip(name, seconds);
    }

    internal Clip Clip { get; }
    internal string Name => Clip.Name;
    /// <summary>By the numbers of the legs.</summary>
    internal bool[] Raises { get; } = new bool[8];
    /// <summary>What it holds in its paws.</summary>
    internal string? Prop { get; private set; }

    public static string FootOf(int leg) => $"foot {leg}";

    /// <summary>Leads one foot. Legs 0 to 3 are one side's from the front, 4 to 7 the other's.</summary>
    internal EmoteAct Foot(int leg, params ReadOnlySpan<(float At, float X, float Y, float Z)> places)
    {
        Raises[leg] = true;
        var own = SpiderTemplate.Foot(leg);
        var keys = new (float, Vector3)[places.Length + 2];
        for (int i = 0; i < places.Length; i++)
            keys[i + 1] = (places[i].At, new Vector3(places[i].X * (leg < 4 ? 1 : -1), places[i].Y, places[i].Z) - own);
        Clip.Move(FootOf(leg), FromRest(keys, Vector3.Zero));
        return this;
    }

    /// <summary>Leads both feet of a pair, 0 to 3 from the front: x is how far each is from the middle.</summary>
    internal EmoteAct Feet(int pair, params ReadOnlySpan<(float At, float X, float Y, float Z)> places) =>
        Foot(pair, places).Foot(pair + 4, places);

    /// <summary>No foot stays where it stood: they go with the body.</summary>
    internal EmoteAct AllFeet()
    {
        for (int leg = 0; leg < 8; leg++)
            if (!Raises[leg]) Foot(leg);
        return this;
    }

    internal EmoteAct Move(params ReadOnlySpan<(float At, float X, float Y, float Z)> places) => Add(Clip.Move, Body, places);
    /// <summary>Degrees: forward, round and to the side.</summary>
    // A whole turn is not turned back.
    internal EmoteAct Lean(params ReadOnlySpan<(float At, float X, float Y, float Z)> angles) =>
        Add(Clip.Turn, Body, angles, MathF.Round(angles[^1].Y / 360) * 360);
    internal EmoteAct Nod(params ReadOnlySpan<(float At, float X, float Y, float Z)> angles) => Add(Clip.Turn, Head, angles);

    /// <summary>How far its eyes are open.</summary>
    internal EmoteAct Look(params ReadOnlySpan<(float At, float Open)> lids)
    {
        var keys = new (float, Vector3)[lids.Length + 2];
        for (int i = 0; i < lids.Length; i++) keys[i + 1] = (lids[i].At, new Vector3(1, lids[i].Open, 1));
        Clip.Scale(Lids, FromRest(keys, Vector3.One));
        return this;
    }

    /// <summary>Comes out from nowhere, grows to its size and goes the same way.</summary>
    internal EmoteAct Holds(string prop, float from, float to)
    {
        Prop = prop;
        const float nothing = 0.01f;
        Clip.Scale(prop, (0, new(nothing)), (from, new(nothing)), (from + 0.15f, Vector3.One), (to - 0.15f, Vector3.One),
            (to, new(nothing)), (seconds, new(nothing)));
        return this;
    }

    internal EmoteAct Sounds(string name, params ReadOnlySpan<float> at)
    {
        foreach (float time in at) Clip.Call(time, $"event:/game/emote/{name}");
        return this;
    }

    /// <summary>Goes on until then.</summary>
    internal EmoteAct Hums(string name, float from, float to)
    {
        Clip.Call(from, $"{Hum}event:/game/emote/{name}").Call(to, Hush);
        return this;
    }

    internal EmoteAct Flies(string what, params ReadOnlySpan<float> at)
    {
        foreach (float time in at) Clip.Call(time, what);
        return this;
    }

    EmoteAct Add(AddTrack add, string part, ReadOnlySpan<(float At, float X, float Y, float Z)> values, float lastY = 0)
    {
        var keys = new (float, Vector3)[values.Length + 2];
        for (int i = 0; i < values.Length; i++) keys[i + 1] = (values[i].At, new(values[i].X, values[i].Y, values[i].Z));
        FromRest(keys, Vector3.Zero)[^1].Value.Y = lastY;
        add(part, keys);
        return this;
    }

    delegate Clip AddTrack(string part, params ReadOnlySpan<(float At, Vector3 Value)> keys);

    (float At, Vector3 Value)[] FromRest((float At, Vector3 Value)[] keys, Vector3 rest)
    {
        (keys[0], keys[^1]) = ((0, rest), (seconds, rest));
        return keys;
    }
}
