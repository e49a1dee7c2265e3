using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Opens for whoever steps on its pedal, and falls shut a while after them. A thread opens its lid for good, or shuts it.</summary>
public sealed class PedalBin : Component
{
    const float High = 24, Radius = 8.6f;       // units
    const float Ajar = -45;                     // degrees
    const float Waits = 8;                      // seconds: somebody with a load on the back gets up there

    // Wide open it leans back, and stays so.
    static readonly JointDrive open = new(Spring: 3000, Damper: 500, Target: -70), wideOpen = open with { Target = -105 },
        shut = new(Spring: 300, Damper: 300);       // also when it was still on its way up

    public HingeJoint lid = null!;
    public MovableObject pedal = null!;

    bool wasOpen;       // before a thread held it
    Routine? closing;

    protected override void Created()
    {
        var held = lid.Object.Get<MovableObject>()!;
        Listen(held.onMainWebAttached, () =>
        {
            wasOpen = lid.Angle < Ajar;
            Lead(wasOpen ? default : open);
        });
        // From the floor one pulls it down rather than up: let go, it springs open.
        Listen(held.onMainWebReleased, () => Lead(wasOpen ? default : wideOpen));
        Listen(pedal.onPlayerSpiderAdded, () => Lead(open));
        Listen(pedal.onPlayerSpiderRemoved, () => closing = After(Waits, () => Lead(shut)));
    }

    void Lead(JointDrive where)
    {
        closing?.Stop();
        if (lid.IsAlive()) lid.Drive = where;
    }

    public static Template<RigidBody> In(uint color = Palette.Denim) => new($"bin {color:x6}", it =>
    {
        it.Look($"bin {color:x6}", kit => new Mesh()
                .Add(kit.Lathe((0, 0.2f), (7.6f, 0), (8, 0.6f), (8.5f, 22), (Radius, 23.6f), (8.4f, High), (8.1f, 23.6f), (8, 22))
                    .Paint(color, Finish.Gloss))
                .Add(kit.Lathe((8, 22.1f), (7.8f, 12), (7.6f, 2), (7, 0.7f), (0, 0.6f)).Paint(color, Finish.Gloss))
                .Add(kit.Plate(Outline.Heart, 2.6f, 0.4f).Paint(Palette.Cream, Finish.Gloss), new(0, 14, 8.35f)))
            .MadeOf(Metal).SolidCup(Radius, High, wall: 0.5f);
        var bin = it.MakeLoose(20);

        var lid = it.Add("lid", new(0, High, -Radius));
        lid.Look("bin lid", static kit => new Mesh()
                .Add(kit.Turned((0, 0.1f), (8.9f, 0.1f)).Paint(Palette.Pewter, Finish.Metal), new(0, 0, Radius))
                .Add(kit.Lathe((8.7f, -0.6f), (9, -0.4f), (9, 0.8f), (6, 3), (0, 3.6f)).Paint(Palette.Pewter, Finish.Metal),
                    new(0, 0, Radius)))
            .MadeOf(Metal)
            .SolidHull("bin lid", static kit =>
                new Mesh().Add(kit.Turned((0, 0), (9.5f, 0), (6.3f, 3.1f), (0, 3.6f)), new(0, 0, Radius)));
        var turning = lid.MakeMovable(1.5f).Swings(Vector3.UnitX, -110, 0, bin).Dips().IsDoor(2 * Radius, "fridge_door");
        it.Add<OpensFromInside>(way =>
            (way.inside, way.isRound, way.outwards) = (new(new(0, High / 2, 0), new(2 * Radius, High, 2 * Radius)), true, Vector3.UnitY))
            .fronts.Add(turning);

        var pedal = it.Add("pedal", new(0, 1.6f, 7.7f));
        pedal.Look("bin pedal", static kit => new Mesh().Add(kit.Box(5, 0.8f, 5, 0.35f).Paint(Palette.Iron), new(0, 0, 2.5f)))
            .MadeOf(Metal).SolidBox(new(5, 0.8f, 5), new(0, 0, 2.5f));
        pedal.MakeMovable(0.5f).Swings(Vector3.UnitX, 0, 12, bin).Dips().UseGravity = false;
        pedal.Get<HingeJoint>()!.Drive = new JointDrive(Spring: 120, Damper: 8);
        it.Add<PedalBin>(own => (own.lid, own.pedal) = (lid.Get<HingeJoint>()!, pedal.Get<MovableObject>()!));
        return bin;
    });
}
