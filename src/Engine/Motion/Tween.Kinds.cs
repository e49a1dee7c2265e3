namespace Skeinvale.Engine;

// What can be tweened. Every kind reads its start when it begins, so that it goes on from wherever the one before it ended.
public sealed partial class Tween
{
    /// <summary>Bodies are moved in physics steps, so that they push and carry what they meet.</summary>
    internal bool MovesBodies { get; private set; }
    /// <summary>Leaves things as it found them, also when it is stopped on the way.</summary>
    bool IsPassing { get; set; }

    /// <summary>A number for whatever has no tween of its own.</summary>
    public static Tween Value(Component owner, float from, float to, float seconds, Action<float> set) =>
        new(owner, seconds, () => MathF.Abs(to - from), share => set(from + (to - from) * share));

    public static Tween Move(Transform what, Vector3 to, float seconds)
    {
        Vector3 from = default;
        return new(what, seconds, () => Vector3.Distance(from = what.Position, to), share => what.Position = Vector3.Lerp(from, to, share));
    }

    public static Tween MoveLocal(Transform what, Vector3 to, float seconds)
    {
        Vector3 from = default;
        return new(what, seconds, () =>
            Vector3.Distance(from = what.LocalPosition, to), share => what.LocalPosition = Vector3.Lerp(from, to, share));
    }

    /// <summary>Turns the shortest way.</summary>
    public static Tween Turn(Transform what, Quaternion to, float seconds)
    {
        Quaternion from = default;
        return new(what, seconds, () =>
            Engine.Turn.Between(from = what.Rotation, to), share => what.Rotation = Quaternion.Slerp(from, to, share));
    }

    public static Tween TurnLocal(Transform what, Quaternion to, float seconds)
    {
        Quaternion from = default;
        return new(what, seconds, () =>
            Engine.Turn.Between(from = what.LocalRotation, to), share => what.LocalRotation = Quaternion.Slerp(from, to, share));
    }

    public static Tween Scale(Transform what, Vector3 to, float seconds)
    {
        Vector3 from = default;
        return new(what, seconds, () =>
            Vector3.Distance(from = what.LocalScale, to), share => what.LocalScale = Vector3.Lerp(from, to, share));
    }

    /// <summary>Pushes and carries what it meets; for kinematic bodies.</summary>
    public static Tween Move(RigidBody what, Vector3 to, float seconds)
    {
        Vector3 from = default;
        return new(what, seconds, () =>
            Vector3.Distance(from = what.Position, to), share => what.MoveTo(Vector3.Lerp(from, to, share), what.Goal.Rotation))
            { MovesBodies = true };
    }

    public static Tween Turn(RigidBody what, Quaternion to, float seconds)
    {
        Quaternion from = default;
        return new(what, seconds, () =>
            Engine.Turn.Between(from = what.Rotation, to), share => what.MoveTo(what.Goal.Position, Quaternion.Slerp(from, to, share)))
            { MovesBodies = true };
    }

    /// <summary>Swings the size around what it is, ever less.</summary>
    /// <param name="elasticity">How far it swings to the other side: 0 not at all, 1 as far.</param>
    public static Tween Punch(Transform what, Vector3 scale, float seconds, int swings = 10, float elasticity = 1)
    {
        var added = Vector3.Zero;
        return new(what, seconds, null, share =>
        {
            float swing = share >= 1 ? 0 : MathF.Sin(share * swings * MathF.PI) * (1 - share);
            var now = scale * (swing < 0 ? swing * elasticity : swing);
            // Only the difference is written: punches that overlap, or another tween beside them, all come out right.
            what.LocalScale += now - added;
            added = now;
        }) { ease = Ease.Linear, IsPassing = true };
    }

    /// <summary>Trembles around where it is, ever less.</summary>
    /// <param name="strength">Units, at the start.</param>
    public static Tween Shake(Transform what, float strength, float seconds)
    {
        const float Speed = 60;   // radians a second: about ten trembles
        var added = Vector3.Zero;
        var phase = Chance.InSphere() * MathF.PI;
        return new(what, seconds, null, share =>
        {
            // Three speeds without a common measure look like chance and are the same at every frame rate.
            float time = share * seconds * Speed;
            var tremble = new Vector3(MathF.Sin(time + phase.X), MathF.Sin(time * 1.31f + phase.Y), MathF.Sin(time * 0.77f + phase.Z));
            var now = tremble * (strength * (1 - share));
            what.LocalPosition += now - added;
            added = now;
        }) { ease = Ease.Linear, IsPassing = true };
    }
}
