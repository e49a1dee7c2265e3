namespace Skeinvale.Engine;

/// <summary>Bends a chain of bones until its tip reaches a target: a leg, or the arm of a lamp.</summary>
public sealed class Limb : Component, ILateFrame
{
    float[] lengths = [];           // at size 1
    Quaternion[] ownTurns = [];     // from a bone's direction to how it is turned
    (Vector3 Root, Vector3 Goal, Quaternion Turned, float Size) reached;

    /// <summary>The joints in order, the tip last. Each may be the child of the one before, or not.</summary>
    public Transform[] Bones { get; set; } = [];
    public Transform? Target { get; set; }
    /// <summary>The side to which the joints point, in this object's space.</summary>
    public Vector3 Bend { get; set; } = Vector3.UnitY;

    /// <summary>After everything that moves targets, before cameras look.</summary>
    protected override int Order => 50;

    protected override void Created()
    {
        int count = Bones.Length - 1;
        lengths = new float[count];
        ownTurns = new Quaternion[count];
        var aside = Aside(Bones[^1].Position - Bones[0].Position);
        for (int i = 0; i < count; i++)
        {
            var bone = Bones[i + 1].Position - Bones[i].Position;
            lengths[i] = bone.Length() / Transform.WorldScale.Y;
            ownTurns[i] = Quaternion.Conjugate(TurnAlong(bone, aside)) * Bones[i].Rotation;
        }
    }

    public void LateFrame()
    {
        if (!Target.IsAlive()) return;
        var root = Bones[0].Position;
        var way = Target.Position - root;
        float size = Transform.WorldScale.Y;
        var asked = (root, Target.Position, Transform.Rotation, size);
        if (asked == reached) return;       // most of a room's legs stand still
        reached = asked;
        var aside = Aside(way);
        // Every joint turns by the same angle: an even arch, with one answer for every distance, so that nothing trembles.
        float angle = FindAngle(way.Length() / size);
        var chord = Chord(angle);
        var along = Turn.Unit(way);
        if (along == Vector3.Zero) along = Vector3.Cross(aside, Transform.DirectionToWorld(Turn.Unit(Bend)));
        var up = Vector3.Cross(along, aside);
        float direction = MathF.Atan2(chord.Y, chord.X);
        var at = root;
        for (int i = 0; i < lengths.Length; i++)
        {
            float turned = direction - angle * i;
            var bone = along * MathF.Cos(turned) + up * MathF.Sin(turned);
            Bones[i].SetWorld(at, Quaternion.Normalize(TurnAlong(bone, aside) * ownTurns[i]));
            at += bone * (lengths[i] * size);
        }
        Bones[^1].Position = at;
    }

    /// <summary>
    /// The angle at which the chain's ends are this far apart; more than two bones find it by halving, as the way shrinks with the angle.
    /// Uneven bones cannot close fully.
    /// </summary>
    float FindAngle(float distance)
    {
        if (lengths is [var first, var second])
            return MathF.Acos(Math.Clamp((distance * distance - first * first - second * second) / (2 * first * second), -1, 1));
        float low = 0, high = lengths.Length > 1 ? 2 * MathF.PI / lengths.Length : 0;
        for (int i = 0; i < 14; i++)
        {
            float middle = (low + high) / 2;
            if (Chord(middle).Length() > distance) low = middle;
            else high = middle;
        }
        return low;
    }

    /// <summary>From the root to the tip when the first bone points along x and each one after turns further down.</summary>
    Vector2 Chord(float angle)
    {
        var tip = Vector2.Zero;
        for (int i = 0; i < lengths.Length; i++) tip += lengths[i] * new Vector2(MathF.Cos(angle * i), MathF.Sin(angle * i));
        return tip;
    }

    /// <summary>The axis about which the joints bend.</summary>
    Vector3 Aside(Vector3 way)
    {
        var aside = Turn.Unit(Vector3.Cross(Transform.DirectionToWorld(Bend), way));
        return aside != Vector3.Zero ? aside : Transform.Right;
    }

    static Quaternion TurnAlong(Vector3 bone, Vector3 aside) => Turn.Look(bone, Vector3.Cross(bone, aside));
}
