namespace Skeinvale.Engine;

/// <summary>Moves the named parts below its object as a clip says, and leads softly from one clip to the next.</summary>
public sealed class Animator : Component, IFrame
{
    /// <summary>How far a part is from how it stands by itself.</summary>
    readonly record struct Pose(Vector3 Place, Quaternion Turned, Vector3 Size)
    {
        public static Pose None => new(Vector3.Zero, Quaternion.Identity, Vector3.One);

        public static Pose Mix(in Pose a, in Pose b, float share) =>
            new(Vector3.Lerp(a.Place, b.Place, share), Quaternion.Slerp(a.Turned, b.Turned, share), Vector3.Lerp(a.Size, b.Size, share));
    }

    sealed class Part(Transform transform)
    {
        public readonly Transform Transform = transform;
        public readonly Pose Own = new(transform.LocalPosition, transform.LocalRotation, transform.LocalScale);
        public Pose From = Pose.None, Goal, Now = Pose.None;
    }

    readonly Dictionary<string, Part> parts = [];
    readonly List<Part> moving = [];
    float blendSeconds, sincePlay;
    int nextCall;

    public float Speed { get; set; } = 1;
    /// <summary>Goes on while the game's time stands still.</summary>
    public bool UsesRealTime { get; set; }
    public Signal<string> OnCall { get; } = new();

    /// <summary>Null once a clip that does not loop has ended; its last pose stays.</summary>
    public Clip? Playing { get; private set; }
    Clip? shown;

    /// <summary>Seconds into the clip.</summary>
    public float At { get; private set; }

    /// <param name="blend">Seconds to get there from the pose of now.</param>
    public void Play(Clip clip, float blend = 0.1f)
    {
        foreach (var track in clip.Tracks) Find(track.Part);
        foreach (var part in moving) part.From = part.Now;
        Playing = shown = clip;
        (At, nextCall, sincePlay, blendSeconds) = (0, 0, 0, blend);
    }

    public void Frame()
    {
        if (shown == null) return;
        float delta = (UsesRealTime ? Time.RealDelta : Time.Delta) * Speed;
        sincePlay += delta;
        var clip = shown;
        if (Playing != null) Advance(clip, delta);
        if (shown == clip) Show(clip);
    }

    void Advance(Clip clip, float delta)
    {
        At += delta;
        while (true)
        {
            while (nextCall < clip.Calls.Count && clip.Calls[nextCall].At <= At)
            {
                OnCall.Raise(clip.Calls[nextCall++].Signal);
                if (Playing != clip || nextCall == 0) return;   // the listener played something
            }
            if (At < clip.Seconds) return;
            if (!clip.Loops)
            {
                At = clip.Seconds;
                Playing = null;
                return;
            }
            At -= clip.Seconds;
            nextCall = 0;
        }
    }

    void Show(Clip clip)
    {
        foreach (var part in moving) part.Goal = Pose.None;
        foreach (var track in clip.Tracks)
        {
            var part = parts[track.Part];
            var value = track.At(At);
            part.Goal = track.Kind switch
            {
                Clip.Kind.Turn => part.Goal with { Turned = Turn.Angles(value.X, value.Y, value.Z) },
                Clip.Kind.Move => part.Goal with { Place = value },
                _ => part.Goal with { Size = value },
            };
        }
        float share = sincePlay < blendSeconds ? Ease.InOutSine.At(sincePlay / blendSeconds) : 1;
        foreach (var part in moving)
        {
            part.Now = share < 1 ? Pose.Mix(part.From, part.Goal, share) : part.Goal;
            part.Transform.LocalPosition = part.Own.Place + part.Now.Place;
            part.Transform.LocalRotation = part.Own.Turned * part.Now.Turned;
            part.Transform.LocalScale = part.Own.Size * part.Now.Size;
        }
    }

    void Find(string name)
    {
        if (parts.ContainsKey(name)) return;
        var found = Below(Transform, name) ?? throw new InvalidOperationException($"{Object.Name} has no part named {name} to animate.");
        var part = new Part(found);
        parts.Add(name, part);
        moving.Add(part);
    }

    static Transform? Below(Transform at, string name)
    {
        if (at.Object.Name == name) return at;
        for (int i = 0; i < at.ChildCount; i++)
            if (Below(at.Child(i), name) is { } found) return found;
        return null;
    }
}
