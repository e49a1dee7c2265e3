using System.Runtime.CompilerServices;
using Jitter2;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

/// <summary>
/// A damped spring for the solver. It is solved for the speeds it will itself bring about, so that no stiffness makes it explode,
/// however light the things it ties.
/// </summary>
internal sealed unsafe class SpringConstraint : Constraint<SpringConstraint.State>
{
    public struct State
    {
        public ConstraintHead Head;
        public JVector Anchor1, Anchor2;
        public float Spring, Damper, Min, Max;
        // Worked out anew in each step.
        public JVector Along, Turn1, Turn2;
        public float Softness, Bias, Mass, Impulse;
        /// <summary>1 pulls, -1 pushes, 0 is slack.</summary>
        public int Way;
    }

    static readonly uint dispatch = RegisterSmallConstraint(&Prepare, &Iterate);

    protected override void Create()
    {
        DispatchId = dispatch;
        base.Create();
    }

    public override void ResetWarmStart() => Data.Impulse = 0;

    public float Impulse => Data.Impulse;

    public float Length
    {
        get
        {
            ref var s = ref Data;
            return Line(ref s, ref s.Head.One.Data, ref s.Head.Two.Data, out _, out _).Length();
        }
    }

    public void Set(float spring, float damper, float min, float max)
    {
        ref var s = ref Data;
        (s.Spring, s.Damper, s.Min, s.Max) = (MathF.Max(0, spring), MathF.Max(0, damper), min, MathF.Max(min, max));
    }

    public void SetAnchors((JVector Arm, JQuaternion Turn) first, (JVector Arm, JQuaternion Turn) second) =>
        SetLocalAnchors(JVector.ConjugatedTransform(first.Arm, first.Turn), JVector.ConjugatedTransform(second.Arm, second.Turn));

    public void SetLocalAnchors(JVector first, JVector second) => (Data.Anchor1, Data.Anchor2) = (first, second);

    static JVector Line(ref State s, ref RigidBodyData one, ref RigidBodyData two, out JVector arm1, out JVector arm2)
    {
        arm1 = JVector.Transform(s.Anchor1, one.Orientation);
        arm2 = JVector.Transform(s.Anchor2, two.Orientation);
        return two.Position + arm2 - one.Position - arm1;
    }

    static void Prepare(ref SmallConstraintData constraint, in TimeStep time)
    {
        ref var s = ref Unsafe.As<SmallConstraintData, State>(ref constraint);
        ref RigidBodyData one = ref s.Head.One.Data, two = ref s.Head.Two.Data;
        var line = Line(ref s, ref one, ref two, out var arm1, out var arm2);
        float length = line.Length();
        float step = time.SubstepDt, give = step * (s.Damper + step * s.Spring);
        int way = length > s.Max ? 1 : length < s.Min ? -1 : 0;
        if (way != s.Way) s.Impulse = 0;
        s.Way = length < 1e-6f || give <= 0 ? 0 : way;
        if (s.Way == 0)
        {
            s.Impulse = 0;
            return;
        }
        s.Softness = 1 / give;
        s.Bias = (length - (s.Way > 0 ? s.Max : s.Min)) * s.Spring * step * s.Softness;
        s.Along = line * (1 / length);
        s.Turn1 = arm1 % s.Along;
        s.Turn2 = arm2 % s.Along;
        float lightness = JVector.Dot(JVector.Multiply(s.Along, one.InverseMassVector + two.InverseMassVector), s.Along)
            + JVector.Dot(JVector.Transform(s.Turn1, one.InverseInertiaWorld), s.Turn1)
            + JVector.Dot(JVector.Transform(s.Turn2, two.InverseInertiaWorld), s.Turn2);
        s.Mass = 1 / (lightness + s.Softness);
        Apply(ref s, ref one, ref two, s.Impulse);
    }

    static void Iterate(ref SmallConstraintData constraint, in TimeStep time)
    {
        ref var s = ref Unsafe.As<SmallConstraintData, State>(ref constraint);
        if (s.Way == 0) return;
        ref RigidBodyData one = ref s.Head.One.Data, two = ref s.Head.Two.Data;
        float speed = (two.Velocity - one.Velocity) * s.Along + two.AngularVelocity * s.Turn2 - one.AngularVelocity * s.Turn1;
        float before = s.Impulse, wanted = before - s.Mass * (speed + s.Bias + s.Softness * before);
        s.Impulse = s.Way > 0 ? MathF.Min(wanted, 0) : MathF.Max(wanted, 0);      // a line never pushes, a strut never pulls
        Apply(ref s, ref one, ref two, s.Impulse - before);
    }

    static void Apply(ref State s, ref RigidBodyData one, ref RigidBodyData two, float impulse)
    {
        var push = s.Along * impulse;
        if (one.MotionType == MotionType.Dynamic)
        {
            one.Velocity -= JVector.Multiply(push, one.InverseMassVector);
            one.AngularVelocity -= JVector.Transform(s.Turn1 * impulse, one.InverseInertiaWorld);
        }
        if (two.MotionType == MotionType.Dynamic)
        {
            two.Velocity += JVector.Multiply(push, two.InverseMassVector);
            two.AngularVelocity += JVector.Transform(s.Turn2 * impulse, two.InverseInertiaWorld);
        }
    }
}
