namespace Skeinvale;

/// <summary>Speed beyond that of its legs, which a spider brings from a flight or gets on smooth ground. It runs down by itself.</summary>
public sealed class LandingMomentum(BodyMovement spider)
{
    public float landingMomentumKept = 1;           // share of the speed above walking speed that goes on
    public float landingMomentumTurnRate = 90;      // degrees per second by which the stick turns it
    public float landingMomentumHalfLife = 0.4f;    // seconds
    public float landingMomentumDrag = 4;           // units per second, each second
    public float landingMomentumCutoff = 0.5f;      // units per second below which it ends
    public float landingMomentumBraking = 2;        // how strongly walking against it counts
    public float landingMomentumSurfaceAngle = 45;  // degrees; a sharper corner ends it

    Vector3 direction, surface;

    public bool LandingMomentumActive => spider.IsPlayer && spider.OwnControlSettings.PreserveLandingSpeed;
    /// <summary>Units per second.</summary>
    public float Speed { get; private set; }
    public Vector3 Velocity => direction * Speed;

    internal void Stop() => Speed = 0;

    /// <param name="arrival">How fast the spider came down, as seen from what it came down on.</param>
    internal void Land(Vector3 arrival, Vector3 normal)
    {
        var along = arrival.OnPlane(normal);
        float speed = along.Length();
        Speed = LandingMomentumActive ? landingMomentumKept * MathF.Max(0, speed - spider.WalkingSpeed) : 0;
        direction = speed > 0.0001f ? along / speed : spider.Forward;
        surface = normal;
    }

    /// <summary>The ground is smooth and takes the spider along.</summary>
    /// <param name="push">Units per second, each second.</param>
    public void Slip(Vector3 way, float push)
    {
        var velocity = Velocity + way * (push * Time.Step);
        Speed = velocity.Length();
        if (Speed > 0) direction = velocity / Speed;
        surface = spider.Feelers.GroundNormal;
    }

    internal void RunDown()
    {
        if (Speed <= 0) return;
        float dt = Time.Step;
        Speed = Speed * MathF.Pow(2, -dt / MathF.Max(landingMomentumHalfLife, 0.01f)) - landingMomentumDrag * dt;
        if (Speed < landingMomentumCutoff || Turn.Between(spider.Feelers.GroundNormal, surface) > landingMomentumSurfaceAngle)
        {
            Speed = 0;
            return;
        }
        var along = direction.OnPlane(spider.Feelers.GroundNormal);
        if (along.LengthSquared() > 0.0001f) direction = Turn.Unit(along);
        Steer(spider.MoveIntent.OnPlane(spider.Up));
    }

    /// <summary>Walking turns it, or brakes it.</summary>
    void Steer(Vector3 input)
    {
        if (input.LengthSquared() <= 0.0001f) return;
        float push = input.Length();
        var way = input / push;
        float together = Vector3.Dot(way, direction);
        if (together < 0) Speed = MathF.Max(0, Speed + Time.Step * landingMomentumBraking * push * together * spider.WalkingSpeed);
        if (Speed + push * together * spider.WalkingSpeed <= 0) Speed = 0;
        if (together > -0.9f && landingMomentumTurnRate > 0) direction = Towards(direction, way, landingMomentumTurnRate * Time.Step);
    }

    static Vector3 Towards(Vector3 from, Vector3 to, float degrees)
    {
        float between = Turn.Between(from, to);
        if (between <= degrees) return to;
        return Vector3.Transform(from, Quaternion.Slerp(Quaternion.Identity, Turn.FromTo(from, to), degrees / between));
    }
}
