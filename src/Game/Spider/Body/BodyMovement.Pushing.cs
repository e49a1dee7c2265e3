namespace Skeinvale;

// Loose things in the way: the heavier they are, the slower they are pushed, and they scrape along.
public sealed partial class BodyMovement
{
    public float pushingEffort = 0.65f;     // times the pushed mass: a jar of 1 leaves 60 % of the speed, a sugar cube 89 %
    public float pushingReach = 0.75f;      // units from the solid middle
    public float pushingEaseTime = 0.12f;   // seconds in which the weight is felt
    public SoundEmitter? scrapeSound;

    const float SlidingSpeed = 1.5f;        // units per second from which it is heard

    float pushedMass, pushedMassSpeed;
    bool isScraping;

    /// <summary>Share of the speed that is left.</summary>
    public float PushingPace => 1 / (1 + pushingEffort * pushedMass);

    void FeelWeight()
    {
        var way = Turn.Unit(MoveIntent);
        var (mass, sliding) = (0f, 0f);
        if (way != default)
        {
            var middle = rb.WorldCenterOfMass;
            int count = Physics.OverlapSphere(middle, pushingReach, movableLayerMask, groundOverlaps);
            RigidBody? counted = null;
            for (int i = 0; i < count; i++)
            {
                if (groundOverlaps[i].Body is not { IsKinematic: false } body || body == counted) continue;
                if (Vector3.Dot(Turn.Unit(groundOverlaps[i].ClosestPoint(middle) - middle), way) < 0.4f) continue;
                counted = body;
                mass += body.Mass;
                sliding = MathF.Max(sliding, Vector3.Dot(body.Velocity, way));
            }
        }
        pushedMass = MathF.Max(0, Smoothing.Approach(pushedMass, mass, ref pushedMassSpeed, pushingEaseTime, Time.Step));
        Scrape(mass, sliding);
    }

    void Scrape(float mass, float speed)
    {
        bool scrapes = mass > 0 && speed > SlidingSpeed;
        if (scrapes)
        {
            scrapeSound?.Set("velocity", speed / movementSpeed);
            scrapeSound?.Set("mass", mass);
        }
        if (scrapes == isScraping) return;
        isScraping = scrapes;
        if (scrapes) scrapeSound?.Play();
        else scrapeSound?.Stop();
    }

    void LetGoOfWeight()
    {
        pushedMass = pushedMassSpeed = 0;
        Scrape(0, 0);
    }
}
