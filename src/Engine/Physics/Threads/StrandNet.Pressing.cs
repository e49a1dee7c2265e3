using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

// Things press on the threads they lie on, and the threads carry them.
internal sealed partial class StrandNet
{
    const int Rounds = 4;
    // A thread gives way a little, so that a thing on many threads rests on all of them. On hard ones its weight would wander
    // from one to the next for ever, and it would never sleep. Radians per second, and how much more than just enough it is damped.
    const float Stiff = 125, Damped = 5;

    /// <summary>Units per second with which a thing that sank into a thread comes out again.</summary>
    const float Rising = 2;

    readonly List<Pair> pressed = [];
    bool isWeighed;

    void Press(float time)
    {
        if (near.Count == 0) return;
        pressed.Clear();
        foreach (var it in near)
        {
            if (!it.IsTouching) continue;
            pressed.Add(it);
            // Only now is it known who woke in this solver step. Weighed as sleepers, they would be pushed too hard, and ever harder.
            if (!isWeighed)
            {
                Weigh(it, ref it.One);
                Weigh(it, ref it.Two);
            }
            if (it.One.IsOn) Push(it, it.One, it.One.Normal * it.One.Press + it.One.Grip);
            if (it.Two.IsOn) Push(it, it.Two, it.Two.Normal * it.Two.Press + it.Two.Grip);
        }
        isWeighed = true;
        for (int i = 0; i < Rounds; i++)
            foreach (var it in pressed)
            {
                if (it.One.IsOn) Press(it, ref it.One, time);
                if (it.Two.IsOn) Press(it, ref it.Two, time);
            }
        foreach (var it in pressed)
        {
            if (it.One.IsOn) it.One.Gap += Vector3.Dot(Parting(it, it.One), it.One.Normal) * time;
            if (it.Two.IsOn) it.Two.Gap += Vector3.Dot(Parting(it, it.Two), it.Two.Normal) * time;
        }
    }

    void Press(Pair it, ref Touch touch, float time)
    {
        var speed = Parting(it, touch);
        float parting = Vector3.Dot(speed, touch.Normal);
        float back = 2 * Damped + time * Stiff, soft = 1 / (1 + time * Stiff * back);
        float press = MathF.Max(0, touch.Gap > 0
            ? touch.Press - (touch.Gap / time + parting) * touch.Weight
            : touch.Press * (1 - soft) + (MathF.Min(Rising, -touch.Gap * Stiff / back) - parting) * touch.Weight * (1 - soft));
        if (press == 0 && touch.Press == 0) return;
        Push(it, touch, touch.Normal * (press - touch.Press));
        touch.Press = press;

        // Along the surface it may slip once the grip is used up.
        speed = Parting(it, touch);
        var grip = touch.Grip - (speed - touch.Normal * Vector3.Dot(speed, touch.Normal)) * touch.SideWeight;
        float most = it.Friction * press, square = grip.LengthSquared();
        if (square > most * most) grip *= most / MathF.Sqrt(square);
        Push(it, touch, grip - touch.Grip);
        touch.Grip = grip;
    }

    /// <summary>The thread's speed as the thing sees it.</summary>
    Vector3 Parting(Pair it, in Touch touch) =>
        SpeedOf(nodes[it.A]) * (1 - touch.Share) + SpeedOf(nodes[it.B]) * touch.Share - SpeedAt(ref it.Body.Inner.Data, touch.Arm);

    /// <summary>How much both sides weigh at this point, straight and sideways. Holds for a solver step.</summary>
    void Weigh(Pair it, ref Touch touch)
    {
        if (!touch.IsOn) return;
        float thread = LightnessOf(it, touch.Share, touch.Normal);
        touch.Weight = WeightOf(thread + LightnessAt(it.Body, touch.Arm, touch.Normal));
        // Sideways one number must do for every way: never too strong.
        var across = Turn.Unit(Vector3.Cross(touch.Normal, touch.Arm));
        if (across == default) across = Turn.Unit(Vector3.Cross(touch.Normal, touch.Normal.X > 0.7f ? Vector3.UnitY : Vector3.UnitX));
        var side = Vector3.Cross(across, touch.Normal);
        if (lines[it.Line].IsTied) thread = LightnessOf(it, touch.Share, across) + LightnessOf(it, touch.Share, side);
        touch.SideWeight = WeightOf(thread + LightnessAt(it.Body, touch.Arm, across) + LightnessAt(it.Body, touch.Arm, side));
    }

    /// <summary>How much speed a push of one gives a point of the thread.</summary>
    float LightnessOf(Pair it, float share, Vector3 way)
    {
        ref Node a = ref nodes[it.A], b = ref nodes[it.B];
        // Where one thing carries both ends, each of them also feels what the other is pushed.
        if (a.Body is { } body && b.Body == body) return LightnessAt(body, Vector3.Lerp(ArmOf(a), ArmOf(b), share), way);
        return LightnessOf(a, way) * (1 - share) * (1 - share) + LightnessOf(b, way) * share * share;
    }

    /// <summary>
    /// Where both sides sleep or stand, nothing is pressed. Else they would gather all the force in the world in the step in which
    /// one of them wakes, and fly off with it.
    /// </summary>
    static float WeightOf(float lightness) => lightness > 0.001f ? 1 / lightness : 0;

    void Push(Pair it, in Touch touch, Vector3 impulse)
    {
        Hit(ref nodes[it.A], impulse * (1 - touch.Share));
        Hit(ref nodes[it.B], impulse * touch.Share);
        HitAt(it.Body, touch.Arm, -impulse);
    }
}
