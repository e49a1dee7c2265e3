/*
 * Keeps one foot on the ground by means of two transforms: targetLocal is the foothold, parented
 * to its surface so that it rides along, and target is the pose the limb reaches for. PhysicsStep
 * decides when the foothold must change and FindFoothold supplies the new one; Frame then brings
 * target to it while lerp runs from 0 to 1. State, limits and turns come from the
 * MasterLegController above, in whose list the leg enters itself. During a slide or a jump no step
 * is begun and both transforms are placed directly.
 */
using System.Globalization;

namespace Skeinvale;

/// <summary>One leg: keeps its foot on a real foothold and steps to the next when the body has moved on.</summary>
public sealed partial class LegController : Component, IFrame, IPhysicsStep, ILateFrame
{
    public bool debug;
    public Transform target = null!;         // what the leg's limb reaches for
    public Transform targetLocal = null!;    // the foothold, a child of the surface it is on
    public Transform center = null!;         // the place on the body round which this foot belongs
    public Transform? targetJump;            // where it hangs in flight
    public Vector3 startingOffset;
    public int side;
    public float lowFlank = 0.85f;           // units below an edge where a foot rather does: right below it all legs would be in a knot
    public float flankDepth = 0.2f;          // units below the surface's edge where a foot hugs its flank: thin shelves are 0.4

    readonly Hit[] hits = new Hit[8];
    MasterLegController master = null!;
    BodyMovement body = null!;
    StepSoundTrigger? sound;
    Transform? home;
    Vector3 oldTarget;
    Quaternion oldRotation = Quaternion.Identity;
    Vector3 stepLiftAxis = Vector3.UnitY;
    float lerp = 1, scale = 1, stepLift = 1;
    bool resetLeg, instantReset, stepRedirected, isHanging;
    MasterLegController.LegState legStateOld;

    public int Side => side;
    public int GaitIndex { get; set; }
    /// <summary>In the middle of a step.</summary>
    public bool IsAnimating => lerp < 1;

    protected override void Created() => master = Object.GetAbove<MasterLegController>()!;

    protected override void FirstFrame()
    {
        master.Legs.Add(this);
        body = master.bodyMovement;
        scale = body.Transform.WorldScale.X;
        // Must be read before SetFootTarget hands the foothold to a surface. If the cast below
        // hits nothing, the parent is still home, and PhysicsStep will ask for an instant reset.
        home = targetLocal.Parent;
        sound = Object.Get<StepSoundTrigger>();
        Listen(body.OnScaleChanged, now => scale = now);
        if (Cast(Transform.Position + Transform.Forward * startingOffset.Z, -Transform.Up, 0, 10, out var hit))
        {
            SetFootTarget(hit);
            target.SetWorld(targetLocal.Position, targetLocal.Rotation);
        }
        oldTarget = targetLocal.Position;
    }

    /// <summary>Its foothold stands on something else.</summary>
    protected override void Destroyed() => targetLocal.Object.Destroy();

    /// <summary>
    /// Only leaves a request: CheckLegPosition carries it out, and it stays pending until a
    /// foothold is found. A later call replaces the instant flag of an earlier one.
    /// </summary>
    public void ResetLeg(bool instant)
    {
        instantReset = instant;
        resetLeg = true;
    }

    public void PhysicsStep()
    {
        // A foothold can go with the surface it was parented to, and one under home stands on
        // nothing. A foot that hangs is under home on purpose, so it is exempt.
        if (!targetLocal.IsAlive() || (targetLocal.Parent == home && !isHanging)) ResetLeg(instant: true);
        if (master.State is MasterLegController.LegState.Walking or MasterLegController.LegState.Landing)
        {
            if (master.State == MasterLegController.LegState.Landing && legStateOld != MasterLegController.LegState.Landing)
                resetLeg = true;
            PerformWalking();
        }
        legStateOld = master.State;
    }

    public void Frame()
    {
        if (body.IsWardrobeSpider) PerformWalking();
        if (master.State is MasterLegController.LegState.Walking or MasterLegController.LegState.Landing) PerformLegAnimation(Time.Delta);
        else if (master.State == MasterLegController.LegState.Jumping) PerformJumpAnimation();
    }

    public void LateFrame()
    {
        if (master.Sliding) GlueFootToSurface();
    }

    void PerformWalking()
    {
        // GlueFootToSurface places the foot during a slide and leaves lerp at 1, so walking
        // resumes from a planted foot.
        if (master.Sliding) return;
        if (IsAnimating)
        {
            RedirectStepWhenIdle();
            return;
        }
        FollowWaterSurface();
        CheckLegPosition();
    }

    void CheckLegPosition()
    {
        if (resetLeg)
        {
            // The search below runs along the leg's own up, so after a landing it waits until the
            // body is aligned with the ground. An instant reset doesn't wait.
            if (master.State == MasterLegController.LegState.Landing && !instantReset && !master.LandedSquare) return;
            if (FindFoothold(
                Transform.Position + (Transform.Forward * startingOffset.Z + Transform.Up * master.rayCastOriginUpOffset) * scale,
                out var below))
                StartLegAnimation(below);
            else if (!isHanging && HasStrayed(Transform.Up)) LetHang();
            return;
        }
        if (body.State == BodyMovement.MovementState.Emote) return;

        var up = Transform.Up;
        var reach = body.StepIntent * master.StepReach * scale;
        // Measured across the leg's up, from the foothold to where the foot should be by now. With
        // the default lengths, both scales 1 and a StepIntent of length 1, reach is 1.8, so a foot
        // 1.2 behind the center already has a drift of 3.
        float drift = (center.Position + reach - targetLocal.Position).OnPlane(up).Length();
        bool hasStrayed = isHanging || HasStrayed(up);
        float limit = (master.SettlingIdle ? master.idleSettleDistance : master.StrideLength) * scale;
        if (drift <= limit && !hasStrayed) return;
        // With the same numbers a drift up to 3 is left alone, between 3 and 4.8 the leg waits for
        // its turn, and beyond 4.8 it steps regardless. A strayed foot skips both tests.
        if (!hasStrayed && drift <= master.MaxDrift * scale && !master.CanStep(this)) return;
        // Without a new foothold, a foot that hasn't strayed keeps its old one. One that hangs
        // already isn't hung again, as that would restart its step after every failed search.
        if (FindFoothold(Transform.Position + up * master.rayCastOriginUpOffset * scale + reach, out var ahead)) StartLegAnimation(ahead);
        else if (hasStrayed && !isHanging) LetHang();
    }

    bool HasStrayed(Vector3 up)
    {
        var away = targetLocal.Position - center.Position;
        float lift = Vector3.Dot(away, up), distance = away.Length();
        if (lift <= master.maxFootholdLift * scale && distance <= master.maxFootholdOffset * scale && !IsBehindEdge(lift)) return false;
        if (debug)
        {
            var surface = targetLocal.Parent?.Object;
            Log.Warn(
                string.Create(CultureInfo.InvariantCulture, $"{Object.Name}: foothold strayed. "
                    + $"distance {distance:F2} of {master.maxFootholdOffset * scale:F2}, "
                    + $"lift {lift:F2} of {master.maxFootholdLift * scale:F2}, "
                    + $"foot normal against body up {Vector3.Dot(targetLocal.Up, up):F2}. "
                    + $"Standing on '{surface?.Name ?? "nothing"}' on layer '{surface?.Layer}'. Re-stepping."),
                this);
        }
        return true;
    }

    void StartLegAnimation(in Hit hit)
    {
        if (body.IsWardrobeSpider) return;
        oldTarget = targetLocal.Position;
        oldRotation = target.Rotation;
        stepLiftAxis = target.Up;
        // Two nearly opposite normals add up to almost nothing, which gives no usable direction;
        // then the foot's old up serves alone.
        if (Vector3.Dot(stepLiftAxis, hit.Normal) >= -0.99f) stepLiftAxis = Turn.Unit(stepLiftAxis + hit.Normal);
        stepRedirected = false;
        // Higher over an edge.
        stepLift = master.State == MasterLegController.LegState.Landing ? 0 : 2 - Vector3.Dot(target.Up, hit.Normal);
        SetFootTarget(hit);
        if (instantReset)
        {
            lerp = 1;
            target.SetWorld(targetLocal.Position, targetLocal.Rotation);
            instantReset = false;
        }
        else
        {
            lerp = 0;
            // A step made for a reset doesn't count as a move, so a gentle ResetAllLegs has
            // nothing to do until a leg steps in the ordinary way. That is why resetLeg is cleared
            // only after this test.
            if (!resetLeg) master.LegsMovedSinceLastReset = true;
        }
        resetLeg = false;
    }

    void SetFootTarget(in Hit hit)
    {
        var position = hit.Point + hit.Normal * master.tipHeight * scale;
        // On a thread the foot sinks in towards the middle: with a radius of 0.3 it is set 0.2
        // deeper than on other ground.
        if (hit.Collider is Strand thread) position -= hit.Normal * (thread.Radius - 0.1f);
        isHanging = false;
        targetLocal.Parent = hit.Object.Transform;
        targetLocal.SetWorld(position, Turn.Look(Vector3.Cross(Transform.Right, hit.Normal), hit.Normal));
    }

    void PerformLegAnimation(float seconds)
    {
        if (!IsAnimating)
        {
            target.SetWorld(targetLocal.Position, targetLocal.Rotation);
            return;
        }
        float share = Math.Clamp(lerp, 0, 1);
        float smooth = Smoothing.Gently(share);
        // The sine lifts the foot from 0 to full height at half time and back to 0. From floor to
        // wall the normals are at right angles, so stepLift is 2 - 0 = 2, twice that of a level
        // step; in a landing it is 0 and the foot goes straight.
        var lift = stepLiftAxis * MathF.Sin(share * MathF.PI) * master.stepHeight * scale * stepLift;
        target.SetWorld(Vector3.Lerp(oldTarget, targetLocal.Position, smooth) + lift,
            Quaternion.Slerp(oldRotation, targetLocal.Rotation, smooth));
        lerp += seconds / (master.StepTime * scale);
        if (!IsAnimating && !isHanging) sound?.ComeDown(targetLocal.Parent!.Object);
    }

    void PerformJumpAnimation()
    {
        if (targetJump == null || body.ArachnophobiaModeActive)
            targetLocal.SetWorld(Transform.Position - Transform.Up * scale, Transform.Rotation);
        else targetLocal.SetWorld(targetJump.Position, targetJump.Rotation);
        oldTarget = targetLocal.Position;
        target.SetWorld(targetLocal.Position, targetLocal.Rotation);
    }
}
