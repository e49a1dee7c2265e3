namespace Skeinvale;

/// <summary>Loose things in the way: the heavier they are, the slower they are pushed, and they scrape along.</summary>
public sealed class PushedWeight(BodyMovement spider)
{
    const float Effort = 0.65f;         // times the pushed mass: a jar of 1 leaves 60 % of the speed, a sugar cube 89 %
    const float Reach = 0.75f;          // units from the solid middle
    const float EaseTime = 0.12f;       // seconds in which the weight is felt
    const float CushionMass = 3;        // from which cloth is one: socks and balls of wool are pushed along
    const float SlidingSpeed = 1.5f;    // units per second from which it is heard

    public SoundEmitter? scrapeSound;

    readonly Collider[] near = new Collider[8];
    readonly Pile pile = new(spider);
    float felt, easing;
    bool isScraping;

    /// <summary>Share of the speed that is left.</summary>
    internal float Pace => 1 / (1 + Effort * felt);

    /// <summary>Something large and soft is ahead.</summary>
    internal bool IsCushion { get; private set; }

    internal void Feel()
    {
        var way = Turn.Unit(spider.MoveIntent);
        IsCushion = false;
        pile.Leave();
        var (mass, sliding) = way == default ? default : Ahead(way);
        felt = MathF.Max(0, Smoothing.Approach(felt, mass, ref easing, EaseTime, Time.Step));
        Scrape(mass, sliding);
    }

    internal void LetGo()
    {
        felt = easing = 0;
        IsCushion = false;
        Scrape(0, 0);
    }

    (float Mass, float Sliding) Ahead(Vector3 way)
    {
        var (mass, sliding) = (0f, 0f);
        var middle = spider.Rb.WorldCenterOfMass;
        int count = Physics.OverlapSphere(middle, Reach, BodyMovement.movableLayerMask, near);
        RigidBody? counted = null;
        for (int i = 0; i < count; i++)
        {
            if (near[i].Body is not { IsKinematic: false } body || body == counted) continue;
            if (Vector3.Dot(Turn.Unit(near[i].ClosestPoint(middle) - middle), way) < 0.4f) continue;
            counted = body;
            float weight = body.Object.Get<MovableObject>() is { } thing ? pile.Weigh(thing) : body.Mass;
            if (weight > body.Mass && weight > Measures.HeaviestPushed && !pile.IsInWeb())
            {
                pile.BecomeGround();
                continue;
            }
            mass += weight;
            IsCushion |= body.Mass >= CushionMass
                && near[i].Object.GetAbove<EnvironmentMaterial>() is { mat: EnvironmentMaterial.EnvironmentMat.Cloth };
            sliding = MathF.Max(sliding, Vector3.Dot(body.Velocity, way));
        }
        return (mass, sliding);
    }

    void Scrape(float mass, float speed)
    {
        bool scrapes = mass > 0 && speed > SlidingSpeed;
        if (scrapes)
        {
            scrapeSound?.Set("velocity", speed / spider.movementSpeed);
            scrapeSound?.Set("mass", mass);
        }
        if (scrapes == isScraping) return;
        isScraping = scrapes;
        if (scrapes) scrapeSound?.Play();
        else scrapeSound?.Stop();
    }
}
