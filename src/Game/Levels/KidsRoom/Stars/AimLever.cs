using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Tips to both sides, and comes back by itself. Between starting and stopping lies a gap, so that it never chatters.</summary>
public sealed class AimLever : Component, IPhysicsStep
{
    public enum AimDirection { None, Up, Down }

    public HingeJoint lever = null!;
    public float aimUpThreshold = 40, aimDownThreshold = -40, resetThreshold = 30;      // degrees

    public readonly Signal onStartAimingUpEvent = new(), onStartAimingDownEvent = new(), onStopAimingEvent = new();

    AimDirection aimDirection;

    public void PhysicsStep()
    {
        float angle = lever.Angle;
        if (aimDirection != AimDirection.None)
        {
            if (MathF.Abs(angle) < resetThreshold) Turn(AimDirection.None, onStopAimingEvent);
        }
        else if (angle > aimUpThreshold) Turn(AimDirection.Up, onStartAimingUpEvent);
        else if (angle < aimDownThreshold) Turn(AimDirection.Down, onStartAimingDownEvent);

        void Turn(AimDirection towards, Signal told)
        {
            aimDirection = towards;
            told.Raise();
        }
    }

    /// <summary>From its middle to its steps, and to their far ends.</summary>
    public const float Pit = 3.8f, Reach = 6.4f;

    /// <summary>
    /// Its stick is for threads, its pedal for feet, with a step before either end and low walls beside it: whoever walks at it comes onto
    /// the pedal, not under it. Up is tipped towards +z.
    /// </summary>
    public static Template<AimLever> In(uint color) => new($"aim lever {color:x6}", it =>
    {
        const float axle = 3.6f, length = 6, pedal = 6.8f, step = Reach - Pit, high = 3.35f, wall = 2.4f;
        it.Layer = GameLayers.Ground;
        it.Look($"aim lever foot {color:x6}", kit =>
        {
            var stand = new Mesh().Add(kit.Box(5.4f, 0.8f, Reach * 2 - 1, 0.35f).Paint(Palette.Honey, Finish.Wood), new(0, 0.4f, 0));
            foreach (int s in (int[])[-1, 1])
                stand.Add(kit.Box(5.4f, high, step, 0.5f).Paint(Palette.Honey, Finish.Wood), new(0, high / 2, s * (Reach - step / 2)))
                    .Add(kit.Box(0.7f, wall, Pit * 2 + 1, 0.3f).Paint(Palette.Honey, Finish.Wood), new(s * 2.35f, wall / 2, 0))
                    .Add(kit.Lathe((0, 0), (1, 0), (0.7f, 3.1f), (0, 4)).Stretch(0.5f, 1, 1).Paint(Palette.Chestnut, Finish.Wood),
                        new(s * 2.3f, 0.6f, 0))
                    .Add(kit.Plate(Outline.Corners(3), 1.1f, 0.3f).Paint(color, Finish.Gloss),
                        new(0, high, s * (Reach - step / 2)), new(90, s > 0 ? 0 : 180, 0));
            return stand;
        }).MadeOf(Wood).SolidBlock(5.4f, 0.8f, Reach * 2 - step);
        foreach (int s in (int[])[-1, 1])
            it.SolidBox(new(5.4f, high, step), new(0, high / 2, s * (Reach - step / 2)))
                .SolidBox(new(0.7f, wall, Pit * 2), new(s * 2.35f, wall / 2, 0));
        var stick = it.Add("lever", new(0, axle, 0));
        stick.Look($"aim lever {color:x6}", kit => new Mesh()
                .Add(kit.Box(3.6f, 0.7f, pedal, 0.3f).Paint(Palette.Birch, Finish.Wood))
                .Add(kit.Rod(0.45f, default, new(0, length - 1, 0)).Paint(color, Finish.Gloss))
                .Add(kit.Ball(1.2f).Paint(color, Finish.Gloss), new(0, length, 0)))
            .MadeOf(Wood).SolidBox(new(3.6f, 0.7f, pedal)).SolidRod(default, new(0, length, 0), 0.45f).SolidBall(1.2f, new(0, length, 0));
        stick.MakeMovable(0.3f).Swings(Vector3.UnitX, -45, 45).Dips().UseGravity = false;
        var hinge = stick.Get<HingeJoint>()!;
        hinge.Drive = new JointDrive(Spring: 20, Damper: 4);
        return it.Add<AimLever>(aim => aim.lever = hinge);
    });
}
