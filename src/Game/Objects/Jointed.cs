namespace Skeinvale;

/// <summary>Parts that move against the thing they belong to: doors, drawers, knobs, chains.</summary>
public static class Jointed
{
    /// <summary>Turns about an axis through its origin, between two angles (degrees), like a door or a lever.</summary>
    public static RigidBody Swings(this RigidBody it, Vector3 axis, float from, float to, RigidBody? on = null)
    {
        KeepLoose(it);
        it.AngularDamping = 1.5f;      // hinges in a kitchen are a little stiff
        it.Object.Add<HingeJoint>(hinge => (hinge.Axis, hinge.MinAngle, hinge.MaxAngle, hinge.Connected) = (axis, from, to, on));
        return it;
    }

    /// <summary>Turns about an axis through its origin, round and round, like a wheel.</summary>
    public static RigidBody Spins(this RigidBody it, Vector3 axis, RigidBody? on = null) =>
        it.Swings(axis, float.NegativeInfinity, float.PositiveInfinity, on);

    /// <summary>Slides towards its front, so many units, like a drawer.</summary>
    public static RigidBody Slides(this RigidBody it, float length, RigidBody? on = null)
    {
        KeepLoose(it);
        it.LinearDamping = 2;
        it.Object.Add<ConfigurableJoint>(slide => (slide.Z, slide.Connected) = (new AxisLimit(0, length), on));
        it.Object.Add<ConfigurableJointScaler>();
        return it;
    }

    /// <summary>Hangs on a point, free to turn every way, like a link of a chain.</summary>
    /// <param name="brake">Of what it swings together with; otherwise it gets one of its own.</param>
    public static RigidBody HangsOn(this RigidBody it, Vector3 anchor, RigidBody? on = null, SwingBrake? brake = null)
    {
        if (KeepLoose(it) is { } hanging) hanging.gravityMultiplier = 1;   // it dips under a spider
        it.AngularDamping = 1;
        it.Object.Add<ConfigurableJoint>(link =>
        {
            (link.Anchor, link.Connected) = (anchor, on);
            link.TurnX = link.TurnY = link.TurnZ = AxisLimit.Free;
        });
        return brake == null ? it.Tires() : it.Tires(brake);
    }

    /// <summary>Touched, it swings less and less until it hangs still.</summary>
    public static RigidBody Tires(this RigidBody it, float rubbing = 5.5f) =>
        it.Tires(it.Object.Add<SwingBrake>(brake => brake.rubbing = rubbing));

    static RigidBody Tires(this RigidBody it, SwingBrake brake)
    {
        brake.Add(it);
        return it;
    }

    /// <summary>A door: heard as it swings, opens and shuts, and shut when it was slammed.</summary>
    /// <param name="width">From its hinge to its rim: wide doors turn slowly.</param>
    /// <param name="like">"door" is of wood, "fridge_door" has a soft seal.</param>
    /// <param name="shutAngle">Of its hinge, when the door is built open.</param>
    public static RigidBody IsDoor(this RigidBody it, float width, string like = "door", float shutAngle = 0) =>
        it.IsDoor<DoorSounds>(width, like, shutAngle);

    public static RigidBody IsDoor<T>(this RigidBody it, float width, string like, float shutAngle = 0) where T : DoorSounds, new()
    {
        it.Object.Add<T>(door =>
        {
            (door.doorMoveSound, door.doorOpenSound, door.doorShutSound) =
                (it.Object.AddSound(like, "move"), it.Object.AddSound(like, "open"), it.Object.AddSound(like, "shut"));
            (door.shutAngle, door.maxMoveVelocity, door.maxShutVelocity) = (shutAngle, 15 / width, 30 / width);
        });
        it.Object.Add<DoorCatch>(door => door.shutAngle = shutAngle);
        return it;
    }

    /// <summary>Lets a drawer be drawn open from everywhere, and be heard as it slides and knocks.</summary>
    public static RigidBody IsDrawer(this RigidBody it)
    {
        it.Object.Add<DrawnOpen>();
        it.Object.Add<DrawerSounds>(drawer =>
        {
            (drawer.drawerMoveSound, drawer.drawerOpenSound, drawer.drawerShutSound) =
                (it.Object.AddSound("drawer", "move"), it.Object.AddSound("drawer", "open"), it.Object.AddSound("drawer", "shut"));
            (drawer.maxMoveVelocity, drawer.maxOpenVelocity, drawer.maxShutVelocity) = (100, 400, 400);
        });
        return it;
    }

    /// <summary>Something round with teeth inside, heard as it turns: a telephone's dial, the wheel of a safe.</summary>
    public static RigidBody IsWheel(this RigidBody it)
    {
        // It never shuts.
        it.Object.Add<DoorSounds>(wheel =>
            (wheel.doorMoveSound, wheel.maxMoveVelocity, wheel.shutAngle) = (it.Object.AddSound("wheel", "move"), 6, float.NaN));
        return it;
    }

    /// <summary>
    /// What is heard of a "door", "fridge_door", "drawer", "lever" or "wheel" on its way ("move") and at its ends ("open", "shut").
    /// </summary>
    public static SoundEmitter AddSound(this SceneObject it, string like, string when) =>
        it.Add<SoundEmitter>(sound => sound.Path = $"event:/game/objects/{like}_{when}");

    /// <summary>One walks on it instead of pushing it along, and it gives way under the weight: pedals, buttons, handles.</summary>
    public static RigidBody Dips(this RigidBody it)
    {
        if (it.Object.Get<MovableObject>() is { } underfoot) (underfoot.canBePushed, underfoot.gravityMultiplier) = (false, 1);
        return it;
    }

    /// <summary>However heavy, it is never parked: what pulls at its joint would find a wall.</summary>
    static MovableObject? KeepLoose(RigidBody it)
    {
        var movable = it.Object.Get<MovableObject>();
        if (movable != null) movable.canBecomeKinematic = false;
        return movable;
    }

    /// <summary>How far a knob or a lever is turned, whose limits lie as far on either side: 0 to 1, 0.5 in the middle.</summary>
    public static float Value(this HingeJoint knob) => (knob.Angle / knob.MaxAngle + 1) / 2;

    /// <summary>Turns a knob there at once.</summary>
    public static void TurnTo(this HingeJoint knob, float value) =>
        knob.Transform.LocalRotation = Turn.About(knob.Axis, knob.MaxAngle * (2 * value - 1));
}
