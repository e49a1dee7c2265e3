using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>
/// Lighter than air: it rises, rests below whatever stops it, and sleeps there. Whoever hangs from one falls slowly, from several not at
/// all.
/// </summary>
public sealed class Balloon : Component, IPhysicsStep
{
    public float floatingForce = 18;                // a spider weighs 40
    public float drag = 0.8f;                       // against whoever hangs from it, for each unit per second
    public Vector3 middle;                          // of its air, by which it is drawn up
    public float sleepVelocityThreshold = 0.05f;    // units and radians per second
    public float sleepDelay = 0.5f;                 // seconds

    MovableObject thing = null!;
    RigidBody body = null!;
    float settleTimer;

    protected override void Created()
    {
        (thing, body) = (Object.Get<MovableObject>()!, Object.Get<RigidBody>()!);
        body.UseGravity = false;
    }

    protected override void FirstFrame() => body.Wake();

    public void PhysicsStep()
    {
        // Also in its sleep: without it, it would wake.
        body.PushAt(Turn.Unit(-Physics.Gravity) * floatingForce, Transform.ToWorld(middle));
        if (body.IsAsleep) return;
        if (thing.HasPlayerSpider) LiftWhoHoldsIt();
        bool isStill = !thing.IsUnderPlayerControl && body.Velocity.Length() < sleepVelocityThreshold
            && body.AngularVelocity.Length() < sleepVelocityThreshold;
        settleTimer = isStill ? settleTimer + Time.Step : 0;
        if (settleTimer >= sleepDelay) body.Sleep();
    }

    /// <summary>Feet hold on to the ground. Whoever jumps is taken along.</summary>
    void LiftWhoHoldsIt()
    {
        var players = PlayerManager.Instance!.Contexts;
        for (int i = 0; i < players.Count; i++)
            if (players[i] is { Player: { State: BodyMovement.MovementState.Jumping } spider, Builder: { } web } && web.Carries(body))
                spider.Rb.Push(Turn.Unit(-Physics.Gravity) * floatingForce - spider.Rb.Velocity * drag);
    }

    /// <summary>Its string hangs down from the origin.</summary>
    public static Template<Balloon> Of(uint color = Palette.Tomato, float length = 5) => new($"free balloon {color:x6} {length}", it =>
    {
        var middle = new Vector3(0, 6.4f, 0);
        it.Look($"free balloon {color:x6} {length}", kit => new Mesh()
            .Add(kit.Finer(1.3f).Lathe((0, 0), (0.7f, -0.2f), (0.5f, 0.6f), (2.9f, 3), (4.4f, 6.6f), (3.4f, 9.8f), (0, 11))
                .Paint(color, Finish.Gloss))
            .Add(kit.Sweep(0.1f, default, new(0.5f, -length * 0.4f, 0), new(-0.3f, -length * 0.8f, 0.2f), new(0, -length, 0))
                .Paint(Palette.Thread, Finish.Thread)))
                .MadeOf(Plastic).SolidBall(4.3f, middle);
        var body = it.MakeMovable(0.4f);
        (body.LinearDamping, body.AngularDamping, body.CenterOfMass) = (3, 2, new(0, 3, 0));     // its string hangs down
        it.Get<MovableObject>()!.gravityMultiplier = 1;         // who sits on it sinks
        return it.Add<Balloon>(balloon => balloon.middle = middle);
    });
}
