namespace Skeinvale;

/// <summary>
/// What swims about without a plan, and becomes what it eats: larger, smaller, faster, colourful, or able to swim through the air.
/// What it does on land is up to its kind.
/// </summary>
public abstract class Swimmer : Component, IFrame, IPhysicsStep
{
    public FishFoodType[] likedFishFood = Enum.GetValues<FishFoodType>();
    public float swimForce = 20;            // units per second, each second
    public float maxVelocityPC = 5;         // units per second
    public float animationDistance = 200;   // units: with nobody nearer it rests
    public float eatDuration = 0.9f;        // seconds
    public float foodSizeModifier = 1.5f, foodSpeedModifier = 1.5f;
    public Transform mouthTransform = null!;
    public Transform tail = null!;
    public Particles airBubbleParticleSystem = null!;
    public readonly Wandering wandering = new();

    public readonly Signal onEatingStartedEvent = new(), onEatingFinishedEvent = new();

    const float DrawnIn = 0.2f;             // seconds until a crumb is in the mouth
    const float Smallest = 0.3f, Largest = 3.4f;        // three crumbs either way: more would not fit into the tank
    const float Fastest = 3.4f;
    const float Turns = 4;                  // how much of a wrong direction it mends a second
    const float Keen = 15, BacksOff = 0.3f;             // degrees that food turns it at once; of its speed
    const float Look = 0.3f, Ahead = 6, Smells = 30;    // seconds between two looks; units to a wall, and to food
    const float Nose = 2.4f;                // units from its middle
    const float Ceiling = 120;              // units: that high it flies

    protected RigidBody body = null!;
    protected MovableObject thing = null!;
    FishWaterTrigger waters = null!;
    FishFood? wanted;
    float untilLook, evade, clear, stroke, depth;

    public bool IsEating { get; private set; }
    public bool IsInWater => waters.IsInWater;
    public bool CanFly { get; protected set; }
    public bool IsRgbMode { get; protected set; }
    /// <summary>How much faster than it was born.</summary>
    public float Speed { get; protected set; } = 1;
    public float Size => Transform.LocalScale.X;

    /// <summary>There is something right before it.</summary>
    protected bool IsBlocked => evade != 0;

    /// <summary>What it has in mind while nothing smells better.</summary>
    protected virtual Vector3? GoesTo => null;

    /// <summary>In the air as in water.</summary>
    protected virtual bool Floats => CanFly;
    protected bool Swims => IsInWater || Floats;

    protected override void Created()
    {
        (thing, body, waters) = (Object.Get<MovableObject>()!, Object.Get<RigidBody>()!, Object.Get<FishWaterTrigger>()!);
        depth = Chance.Range(0, MathF.Tau);
        Listen(waters.onWaterEntered, EnterWater);
        Listen(waters.onWaterExited, ExitWater);
    }

    void EnterWater()
    {
        airBubbleParticleSystem.Play();
        Adapt();
    }

    protected virtual void ExitWater()
    {
        if (IsInWater) return;
        airBubbleParticleSystem.Stop();
        Adapt();
    }

    /// <summary>To water, to land, or to the air.</summary>
    protected virtual void Adapt()
    {
        body.UseGravity = !Swims;
        (body.LinearDamping, body.AngularDamping) = Swims ? (1, 3) : (0.2f, 0.6f);
        thing.Wake();
    }

    bool IsSeen => PlayerManager.Instance?.ClosestPlayer(body.Position) is { } spider
        && Vector3.DistanceSquared(spider.Transform.Position, body.Position)
            < animationDistance * animationDistance * MathF.Max(1, Size * Size);

    public virtual void Frame()
    {
        if (body.IsAsleep && !IsEating) return;
        stroke += Time.Delta * (4 + 2.4f * body.Velocity.Length() / Size);
        tail.LocalRotation = Turn.Angles(0, (Swims ? 26 : 12) * MathF.Sin(stroke), 0);
        if (IsRgbMode) ShowRainbow((float)(Time.Now * 0.25 % 1));
    }

    public virtual void PhysicsStep()
    {
        if (body.IsKinematic) return;
        bool looks = (untilLook -= Time.Step) <= 0;
        if (looks)
        {
            untilLook = Look;
            if (!IsSeen)
            {
                if (Swims && !body.IsAsleep && !thing.IsUnderPlayerControl) body.Sleep();
                return;
            }
            if (Swims && body.IsAsleep) body.Wake();
        }
        if (body.IsAsleep && Swims) return;
        if (!Swims) StepOnLand();
        else if (thing.IsActivelyHeld || IsEating) GetUpright(Forward);
        else Swim(looks);
    }

    protected abstract void StepOnLand();

    Vector3 Forward => Turn.Unit(Transform.Forward with { Y = 0 });

    void Swim(bool looks)
    {
        var ahead = Forward;
        if (looks) (evade, wanted) = (FindWay(ahead), FindFood());
        Vector3 way = default;
        if (wanted.IsAlive() && !wanted.IsBeingEaten) way = Turn.Unit(wanted.Transform.Position - mouthTransform.Position);
        else if (GoesTo is { } place) way = Turn.Unit(place - body.Position);
        float turn;     // degrees
        Vector3 goal;
        if (way == default)
        {
            turn = (evade != 0 ? evade : wandering.Turn(Time.Step)) * Time.Step * 4;
            goal = (ahead with { Y = Rise() }) * clear;
        }
        else
        {
            // Up and down as it is, ahead the better the more it looks there, and back from what lies under its belly.
            var aside = way with { Y = 0 };
            turn = Math.Clamp(Turn.Between(ahead, aside, Vector3.UnitY), -Keen, Keen) * aside.Length();
            goal = (ahead * MathF.Max(-BacksOff, Vector3.Dot(ahead, way)) + Vector3.UnitY * way.Y) * 1.4f;
        }
        var missing = goal * (maxVelocityPC * Speed) - body.Velocity;
        float most = swimForce * Speed * Time.Step, needed = missing.Length();
        body.Velocity += needed > most ? missing * (most / needed) : missing;
        GetUpright(Vector3.Transform(ahead, Turn.About(Vector3.UnitY, turn)));
    }

    void GetUpright(Vector3 ahead) =>
        body.AngularVelocity = (Turn.Look(ahead, Vector3.UnitY) * Quaternion.Conjugate(body.Rotation)).ToRotationVector() * (Turns * 2);

    /// <summary>Up and down a little, and never with its back out of the water.</summary>
    float Rise()
    {
        float top = (IsInWater ? waters.SurfaceY : Ceiling) - 1.6f * Size;
        return body.Position.Y > top ? -0.4f : 0.18f * MathF.Sin((float)Time.Now * 0.4f + depth);
    }

    /// <summary>
    /// Degrees a second to turn before it bumps into something; 0 while its way is free. It slows down there, and backs off a little.
    /// </summary>
    float FindWay(Vector3 ahead)
    {
        clear = 1;
        if (!Physics.CastRay(body.Position, ahead, Ahead * Size, LayerMask.Of("Ground"), out var wall)) return 0;
        clear = MathF.Max(-0.2f, (wall.Distance / Size - Nose) / (Ahead - Nose));
        if (evade != 0) return evade;       // it keeps turning the way it began
        var left = Vector3.Cross(Vector3.UnitY, ahead);
        return Physics.CastRay(body.Position, Turn.Unit(ahead + left), Ahead * 2 * Size, LayerMask.Of("Ground"), out _) ? -40 : 40;
    }

    FishFood? FindFood()
    {
        FishFood? nearest = null;
        float distance = Smells;
        for (int i = 0; i < FishFood.All.Count; i++)
        {
            var crumb = FishFood.All[i];
            float far = Vector3.Distance(crumb.Transform.Position, body.Position);
            if (far < distance && crumb is { IsBeingEaten: false, IsInWater: true } && IsInWater && Likes(crumb))
                (nearest, distance) = (crumb, far);
        }
        return nearest;
    }

    bool Likes(FishFood crumb) => Array.IndexOf(likedFishFood, crumb.FoodType) >= 0;

    public void StartEating(FishFood crumb)
    {
        if (IsEating || crumb.IsBeingEaten || !Likes(crumb)) return;
        IsEating = true;
        crumb.StartEating();
        onEatingStartedEvent.Raise();
        var (from, size, it) = (crumb.Transform.Position, crumb.Transform.LocalScale, crumb.Transform);
        Tween.Sequence(this).Then(Tween.Value(this, 0, 1, eatDuration, Draw)).Then(() =>
        {
            if (crumb.IsAlive()) crumb.Swallow();
            StopEating(crumb.FoodType);
        });

        // The mouth moves on meanwhile.
        void Draw(float share)
        {
            if (crumb.IsAlive())
                (it.Position, it.LocalScale) = (
                    Vector3.Lerp(from, mouthTransform.Position, MathF.Min(1, share * eatDuration / DrawnIn)),
                    size * (1 - 0.95f * share));
        }
    }

    void StopEating(FishFoodType food)
    {
        IsEating = false;
        Become(food);
        onEatingFinishedEvent.Raise();
    }

    /// <summary>Deeds add up, until plain food undoes them all.</summary>
    protected virtual void Become(FishFoodType food)
    {
        switch (food)
        {
            case FishFoodType.Default:
                (CanFly, Speed) = (false, 1);
                Grow(1);
                ApplySkin(-1);
                Adapt();
                break;
            case FishFoodType.Big:
                Grow(Size * foodSizeModifier);
                break;
            case FishFoodType.Small:
                Grow(Size / foodSizeModifier);
                break;
            case FishFoodType.Fast:
                Speed = MathF.Min(Speed * foodSpeedModifier, Fastest);
                break;
            case FishFoodType.Jump:
                break;
            case FishFoodType.Fly:
                CanFly = true;
                Adapt();
                break;
            case FishFoodType.Color:
                ApplySkin(Chance.Index(SkinCount));
                break;
            case FishFoodType.RGB:
                IsRgbMode = true;
                ApplyRainbow();
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(food), food, "No fish knows this food.");
        }
    }

    void Grow(float size)
    {
        float to = Math.Clamp(size, Smallest, Largest), from = Size;
        Tween.Value(this, from, to, 0.4f, it => Transform.LocalScale = new Vector3(it)).Eased(Ease.OutBack);
    }

    protected abstract int SkinCount { get; }
    /// <summary>-1 is the one it was born with.</summary>
    protected abstract void ApplySkin(int index);
    protected abstract void ApplyRainbow();
    protected abstract void ShowRainbow(float hue);

    /// <summary>As a saved room remembers it.</summary>
    protected void Restore(float size, float speed, bool canFly)
    {
        Transform.LocalScale = new Vector3(float.IsFinite(size) && size > 0 ? Math.Clamp(size, Smallest, Largest) : 1);
        Speed = float.IsFinite(speed) ? Math.Clamp(speed, 1, Fastest) : 1;
        CanFly = canFly;
        Adapt();
    }
}
