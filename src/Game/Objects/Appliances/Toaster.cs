namespace Skeinvale;

/// <summary>
/// Toasts for as long as its knob says once its lever is down, and then throws what is in its slots out onto the worktop.
/// </summary>
public sealed class Toaster() : WaterShyAppliance<Toaster.ToasterState>(ToasterState.Unplugged, ToasterState.Idle, ToasterState.Disabled),
    IPhysicsStep
{
    public enum ToasterState { Unplugged, Idle, Toasting, Pop, Cooldown, Disabled }

    public float popDuration = 0.1f;            // seconds; twice as long, and the toast drops back into its slot
    public float cooldownDuration = 0.5f, minToastingDuration = 2, maxToastingDuration = 10;
    public float throwAside = 7;                // units per second, so that it misses the slot on its way down
    public ConfigurableJoint lever = null!;
    public HingeJoint knob = null!;
    /// <summary>The plates that carry the toast. They go with the lever.</summary>
    public RigidBody catapultLeft = null!, catapultRight = null!;
    /// <summary>What glows between the slots. Painted white, it takes the colour of the heat.</summary>
    public MeshRenderer wires = null!;

    public readonly Signal OnStartToasting = new(), OnFinishToasting = new(), OnFinishPop = new(), OnFinishCooldown = new();

    const float Palest = 0.25f, Darkest = 0.6f; // how brown one round makes it; whoever sends it in again has coal
    const float Caught = 0.25f;                 // units above its lowest place at which the lever is down

    RigidBody leverBody = null!;
    JointDrive up;
    MagneticLock[] slots = [];
    Vector3 topLeverPosition;                   // here and below in the toaster's own space
    float timer, depth, heat;
    bool isWet;

    static readonly Color cold = Color.Hex(0x3a2a2e), hot = Color.Hex(0xff7a3a);

    bool IsBusy => State is ToasterState.Toasting or ToasterState.Pop or ToasterState.Cooldown;

    protected override void Created()
    {
        (leverBody, up) = (lever.Object.Get<RigidBody>()!, lever.SlideDrive);
        topLeverPosition = lever.Transform.LocalPosition;
        slots = [.. Object.GetAllBelow<MagneticLock>()];
        var held = lever.Object.Get<MovableObject>()!;
        Listen(held.onMainWebAttached, Pull);
        Listen(held.onMainWebReleased, Pull);
    }

    /// <summary>Whichever way a thread pulls at the lever, it pulls it down.</summary>
    void Pull()
    {
        if (lever.IsAlive())
            lever.SlideDrive = lever.Object.Get<MovableObject>()!.MainWebIsAttached
                ? new JointDrive(Spring: 400, Damper: 90, Target: lever.Y.Min)
                : up;
    }

    protected override void FirstFrame()
    {
        base.FirstFrame();
        wires.Set(ShaderValue.Color, cold);
    }

    /// <summary>Whatever it has begun it ends first.</summary>
    public override void PlugIn()
    {
        if (IsBusy) isPluggedIn = true;
        else base.PlugIn();
    }

    public override void Unplug()
    {
        if (State == ToasterState.Toasting) PopUp();
        if (IsBusy) isPluggedIn = false;
        else base.Unplug();
    }

    public override void TouchedByWater()
    {
        if (State == ToasterState.Toasting) PopUp();
        if (IsBusy) isWet = true;
        else base.TouchedByWater();
    }

    protected override void Work()
    {
        bool isOver = IsBusy && (timer -= Time.Delta) <= 0;
        switch (State)
        {
            case ToasterState.Idle when lever.IsAlive() && depth >= -lever.Y.Min - Caught:
                leverBody.IsKinematic = true;
                Become(ToasterState.Toasting,
                    minToastingDuration + (maxToastingDuration - minToastingDuration) * (knob.IsAlive() ? knob.Value() : 0));
                OnStartToasting.Raise();
                break;
            case ToasterState.Toasting when isOver:
                PopUp();
                break;
            case ToasterState.Pop when isOver:
                Become(ToasterState.Cooldown, cooldownDuration);
                OnFinishPop.Raise();
                break;
            case ToasterState.Cooldown when isOver:
                leverBody.IsKinematic = false;
                if (isWet && isPluggedIn) Sulk();
                else Rest();
                isWet = false;
                OnFinishCooldown.Raise();
                break;
        }
        Glow(State == ToasterState.Toasting ? 1 : 0);
    }

    void Glow(float to)
    {
        if (heat == to) return;
        heat = Math.Clamp(heat + (to > heat ? Time.Delta : -Time.Delta), 0, 1);
        wires.Set(ShaderValue.Color, Color.Mix(cold, hot, heat));
    }

    void Become(ToasterState state, float seconds) => (State, timer) = (state, seconds);

    void PopUp()
    {
        foreach (var slot in slots)
        {
            if (slot.State != MagneticLock.MagneticLockState.Locked) continue;
            var toast = slot.ConnectedObject!.GetRigidbody();
            if (toast.Object.Get<IBurnable>() is { } bread)
                bread.SetBurnAmount(MathF.Min(1, bread.BurnAmount + float.Lerp(Palest, Darkest, knob.IsAlive() ? knob.Value() : 0)));
            slot.DeactivateMagneticLock();
            After(popDuration + 0.1f, () =>
            {
                if (!toast.IsAlive()) return;
                toast.Push(Transform.Forward * throwAside, PushKind.VelocityChange);
                toast.Twist(Transform.Right * 3, PushKind.VelocityChange);
            });
        }
        Tween.Move(leverBody, Transform.ToWorld(topLeverPosition), popDuration);
        Become(ToasterState.Pop, popDuration);
        OnFinishToasting.Raise();
    }

    public void PhysicsStep()
    {
        if (!lever.IsAlive()) return;
        float now = topLeverPosition.Y - Transform.ToLocal(leverBody.Position).Y;
        if (MathF.Abs(now - depth) < 0.005f) return;
        foreach (var plate in (ReadOnlySpan<RigidBody>)[catapultLeft, catapultRight])
            plate.MoveTo(plate.Position - Transform.Up * (now - depth), plate.Rotation);
        depth = now;
    }
}
