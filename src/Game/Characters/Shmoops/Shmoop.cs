namespace Skeinvale;

/// <summary>
/// Runs about on its little legs, away from spiders when there are any, tumbles when it is hit, and finds its feet. Carried off it wriggles
/// free after a while. With nobody near it naps.
/// </summary>
public sealed class Shmoop : Component, IPhysicsStep, IContacts
{
    public float strollSpeed = 3, runSpeed = 12;            // units per second, with a spider at its heels; that walks 10 and runs 16
    public float fear = 16, sight = 30;                     // units
    public float runForce = 60;                             // units per second, each second
    public float torque = 16;                               // with which it turns over in the air, for each unit of its mass
    // Seconds on somebody's back or thread, and half of that the next time: driving them must be quicker.
    public float patience = 3;
    public float animationDistance = 100;                   // units to the nearest player: from further away nobody sees its legs
    public readonly Wandering wandering = new();

    const float Hit = 12, RollTime = 1;                     // units per second that knock it over; seconds until it minds
    const float Somersault = 14;                            // radians per second
    const float Turns = 7;                                  // how much of a wrong direction it mends a second
    const float Upright = 0.9f, Stumble = 5;                // how far it may lean; units per second
    const float Still = 0.3f;                               // units per second: from there on it may sleep
    const float Gap = 0.4f;                                 // units: below that it lies on something
    const float Wriggle = 60, Leap = 12;                    // radians per second, each second; units per second
    const string Squeak = "event:/game/objects/shmoop_squeak";

    Flock? flock;
    MovableObject thing = null!;
    RigidBody body = null!;
    ShmoopGroundTrigger ground = null!;
    LittleLegs legs = null!;
    float rolling, held, radius;

    /// <summary>Its colour.</summary>
    public uint Wool { get; private set; }
    public Vector3 Place => body.Position;
    public bool IsAfraid { get; private set; }

    protected override void Created()
    {
        (thing, body, legs, ground, flock) = (Object.Get<MovableObject>()!, Object.Get<RigidBody>()!, Object.Get<LittleLegs>()!,
            Object.GetBelow<ShmoopGroundTrigger>()!,
            Object.GetAbove<Flock>() ?? Scenes.Find<Flock>());
        radius = Object.Get<SphereCollider>()!.Radius;
        Listen(ground.OnGroundEnter, Land);
    }

    /// <summary>It wears another colour, and is still the same at heart.</summary>
    public void ChangeMaterials(uint wool) => Object.Get<ShellRenderer>()!.Model = Shmoops.Ball(Wool = wool);

    bool LiesOnSomething =>
        Physics.CastRay(body.WorldCenterOfMass, -Vector3.UnitY, radius * Transform.WorldScale.X + Gap, ground.whatIsGround, out _);

    protected override void Enabled() => flock?.Join(this);
    protected override void Disabled() => flock?.Leave(this);

    void Land()
    {
        if (rolling <= 0) body.AngularVelocity = default;
    }

    public void ContactBegan(in Contact contact)
    {
        if (rolling <= 0 && MathF.Abs(Vector3.Dot(contact.RelativeVelocity, contact.Normal)) > Hit) Tumble();
    }

    void Tumble()
    {
        rolling = RollTime;
        body.AngularVelocity = Vector3.Cross(Vector3.UnitY, Turn.Unit(body.Velocity)) * Somersault;
        Sounds.Play(Squeak, body.Position);
    }

    public void PhysicsStep()
    {
        if (PlayerManager.Instance?.ClosestPlayer(body.Position) is not { } spider) return;
        var away = (body.Position - spider.Rb.Position) with { Y = 0 };
        float far = Vector3.Distance(body.Position, spider.Rb.Position);
        IsAfraid = far < fear;
        if (IsAfraid) body.Wake();
        if (body.IsAsleep) return;
        legs.IsEnabled = far < animationDistance;
        rolling -= Time.Step;
        if (thing.IsActivelyHeld) Struggle();
        else if (held > patience) LeapOff(away);
        else
        {
            held = MathF.Max(0, held - Time.Step / 2);      // caught again at once, it is still cross
            if (rolling > 0) return;
            if (ground.IsGrounded && Transform.Up.Y > Upright)
            {
                if (far < sight) Run(away, far);
                else if (body.Velocity.Length() > Still) Go(Ahead, 0);
            }
            else if (LiesOnSomething) GetUp();
            else body.Twist(Transform.Forward * (torque * body.Mass));
        }
    }

    void Struggle()
    {
        held += Time.Step;
        if (held > patience) thing.LetGo();
        else if (held > patience / 2) body.Twist(Transform.Up * (Wriggle * MathF.Sin(held * 25) * Time.Step), PushKind.VelocityChange);
    }

    void LeapOff(Vector3 away)
    {
        held = patience / 2;
        body.Velocity += Turn.Unit(away) * Leap + Vector3.UnitY * Leap;
        Tumble();
    }

    void Run(Vector3 away, float far)
    {
        var ahead = Ahead;
        bool isAlarmed = false;
        var wish = flock?.Draw(this, body.Position, out isAlarmed) ?? default;
        bool runs = IsAfraid || isAlarmed;
        wish += runs ? Turn.Unit(away) * 2 : Vector3.Transform(ahead, Turn.About(Vector3.UnitY, wandering.Turn(Time.Step) / Turns));
        Go(Turn.Unit(ahead + wish * (Turns * Time.Step)), runs ? runSpeed * (1 - 0.5f * MathF.Min(1, far / fear)) : strollSpeed);
    }

    Vector3 Ahead => Turn.Unit(Transform.Forward with { Y = 0 });

    void Go(Vector3 ahead, float speed)
    {
        var missing = ahead * speed - body.Velocity with { Y = 0 };
        float most = runForce * Time.Step, needed = missing.Length();
        body.Velocity += needed > most ? missing * (most / needed) : missing;
        body.AngularVelocity = (Turn.Look(ahead, Vector3.UnitY) * Quaternion.Conjugate(body.Rotation)).ToRotationVector() * (Turns * 2);
    }

    /// <summary>Whoever stands and feels no ground has tripped over an edge, and hops.</summary>
    void GetUp()
    {
        var up = Transform.Up;
        if (up.Y > Upright) body.Velocity += Vector3.UnitY * Stumble;
        else
            body.AngularVelocity = Turn.Unit(up.Y < -Upright
                ? Transform.Forward
                : Vector3.Cross(up, Vector3.UnitY)) * (MathF.Acos(up.Y) * Turns);
    }
}
