using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>A light switch: pushed or pulled over its middle it snaps to the other end. A thread that pulls at it throws it over.</summary>
public sealed class SwitchLever : Activator, IFrame
{
    public bool initialState = true;
    public HingeJoint lever = null!;
    public float offThreshold = 0.1f, onThreshold = 0.9f;

    /// <summary>Feet can push it over; a thread pulls outwards, and would hold it half-way.</summary>
    static readonly JointDrive snap = new(Spring: 70, Damper: 3), thrown = new(Spring: 3000, Damper: 200);

    MovableObject movable = null!;
    float target;

    protected override void Created()
    {
        movable = lever.Object.Get<MovableObject>()!;
        Listen(movable.onMainWebAttached, () => Lead(-target));
        Listen(movable.onMainWebReleased, () => Lead(target));
    }

    protected override void FirstFrame()
    {
        lever.TurnTo(initialState ? 1 : 0);
        Lead(initialState ? lever.MaxAngle : lever.MinAngle);
        SetActivated(initialState);
    }

    public void Frame()
    {
        if (!lever.IsAlive()) return;
        float value = lever.Value();
        if (!movable.MainWebIsAttached && value > 0.5f != target > 0) Lead(value > 0.5f ? lever.MaxAngle : lever.MinAngle);
        if (Activated ? value >= offThreshold : value <= onThreshold) return;
        SetActivated(!Activated);
        Sounds.Play("event:/game/objects/switch", Transform.Position);
    }

    void Lead(float to)
    {
        target = to;
        lever.Drive = (movable.MainWebIsAttached ? thrown : snap) with { Target = to };
    }

    /// <summary>A plate on a wall with a stick that points down while it is on.</summary>
    public static Template<SwitchLever> OnWall(uint color = Palette.Thread, uint stick = Palette.Mustard, bool isOn = true) =>
        new($"wall switch {color:x6} {stick:x6} {isOn}", it =>
        {
            it.Layer = GameLayers.Ground;
            it.Look($"wall switch {color:x6}", kit => new Mesh()
                    .Add(kit.Box(6, 8.4f, 1, 0.45f).Paint(color, Finish.Plastic), new(0, 0, 0.5f))
                    .Add(kit.Box(2.2f, 5, 0.3f, 0.12f).Paint(Palette.Plum), new(0, 0, 0.95f)))
                .MadeOf(Plastic).SolidBox(new(6, 8.4f, 1), new(0, 0, 0.5f));
            var lever = it.Add("lever", new(0, 0, 0.9f));
            lever.Look($"wall switch stick {stick:x6}", kit => new Mesh().Add(
                    kit.Lathe((0.7f, 0), (0.6f, 1.6f), (0.95f, 3), (0.8f, 3.8f), (0, 4)).Paint(stick, Finish.Gloss),
                    default, new(90, 0, 0)))
                .MadeOf(Plastic).SolidRod(new(0, 0, 1.7f), new(0, 0, 3.2f), 0.8f);
            lever.MakeMovable(0.3f).Swings(Vector3.UnitX, -38, 38).UseGravity = false;
            return it.Add<SwitchLever>(it => (it.lever, it.initialState) = (lever.Get<HingeJoint>()!, isOn));
        });
}
