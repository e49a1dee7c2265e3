namespace Skeinvale;

/// <summary>
/// The cupboard, drawer or machine that a spider is in. The camera goes in there with it: seen through a wall, neither the spider nor the
/// way out would be clear.
/// </summary>
sealed class Enclosure
{
    public int least = 5, leastOwn = 3;     // sides that are closed, and closed by the thing itself: a shelf may have a wall for its back
    public float furthest = 45;             // units to a side
    public float smallest = 11;             // units from side to side, along two axes; in a jar the camera would meet the spider's hair
    // Units to the spider: nearer the camera rather looks in from outside, until it would have so much room again.
    public float cramped = 3.5f, roomy = 6.5f;
    public float rim = 5;                   // units from an open side to whoever is within
    public float patience = 0.1f;           // seconds; past a doorpost one is in no time

    static readonly Vector3[] ways = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ];

    readonly Transform?[] sides = new Transform?[ways.Length];
    readonly float[] room = new float[ways.Length];
    readonly Hit[] hits = new Hit[8];
    Transform? found;
    Vector3 felt;       // from where
    float foundFor;
    bool isFresh = true, isCramped, isLeft, isWithin;

    /// <summary>With all doors and drawers that belong to it.</summary>
    public Transform? Whole { get; private set; }

    public void Find(BodyMovement? spider)
    {
        var now = spider == null ? null : Round(Over(spider));
        foundFor = now == found ? foundFor + Time.Delta : 0;
        found = now;
        if (isFresh || foundFor >= patience)
        {
            isWithin = found != null && (found == Whole && isWithin || !IsAtRim(found, spider!.Transform.Position));
            Whole = found;
        }
        isFresh = isLeft = false;
    }

    /// <summary>
    /// Over its feet, but half-way at most to what is at its back: behind a cupboard it would feel the cupboard from within.
    /// </summary>
    static Vector3 Over(BodyMovement spider)
    {
        const float height = 1.5f;
        var (feet, up) = (spider.Transform.Position, spider.Up);
        return feet + up * (Physics.CastRay(feet, up, 2 * height, GameLayers.Solid, out var hit) ? hit.Distance / 2 : height);
    }

    /// <summary>The spider is somewhere else: what is round it there counts at once.</summary>
    public void Forget() => isFresh = true;

    /// <summary>The camera would stand so near its spider that it rather looks in from outside.</summary>
    public bool IsTooSmall(float distance) =>
        isLeft = isCramped = Whole != null && distance < (isCramped ? roomy : cramped);

    public bool IsSide(Collider it) => isWithin && !isLeft && !Obstacle.IsSlim(it) && WholeOf(it) is { } thing
        && (thing == Whole || Array.IndexOf(sides, thing) >= 0 && IsPartOf(thing, Whole!));

    Transform? Round(Vector3 place)
    {
        int houses = 0, wide = 0;
        felt = place;
        for (int i = 0; i < ways.Length; i++)
        {
            (sides[i], room[i]) = (null, furthest);
            int count = Physics.CastRay(place, ways[i], furthest, GameLayers.Solid, hits), first = 0;
            while (first < count && IsLoose(hits[first].Collider)) first++;
            if (first == count) continue;
            room[i] = hits[first].Distance;
            if (Obstacle.IsHouse(hits[first].Collider)) houses++;
            else sides[i] = WholeOf(hits[first].Collider);
        }
        for (int i = 0; i < ways.Length; i += 2)
            if (room[i] + room[i + 1] > smallest) wide++;
        if (wide < 2) return null;
        foreach (var thing in sides)
        {
            if (thing == null) continue;
            int own = 0;
            foreach (var side in sides)
                if (side != null && IsPartOf(side, thing)) own++;
            if (own >= leastOwn && own + houses >= least) return thing;
        }
        return null;
    }

    /// <summary>Whoever only climbs over the rim of an open box is still seen from without.</summary>
    bool IsAtRim(Transform thing, Vector3 place)
    {
        if (thing.Object.GetAbove<MeshRenderer>() is not { Bounds: var box }) return false;
        for (int i = 0; i < ways.Length; i++)
        {
            float deep = Vector3.Dot((i % 2 == 0 ? box.Max : box.Min) - place, ways[i]);
            if (room[i] >= furthest && deep < MathF.Min(rim, Vector3.Dot(box.Size, Vector3.Abs(ways[i])) / 4)) return true;
        }
        return false;
    }

    /// <summary>A mouse's room has walls of its own within the bench. A computer's cards and its door are no room.</summary>
    bool IsPartOf(Transform side, Transform whole) =>
        side == whole || side.IsWithin(whole) && side.Object.Get<MeshRenderer>()?.Bounds.Contains(felt) == true;

    static bool IsLoose(Collider it) => it.Body is { IsKinematic: false } body && body.Object.Get<Joint>() == null;

    /// <summary>A drawer's is the chest it runs in.</summary>
    static Transform? WholeOf(Collider it)
    {
        var thing = Obstacle.ThingOf(it)?.Transform;
        var outer = it.Body?.Object.Get<Joint>() != null ? thing?.Parent?.Object.GetAbove<MeshRenderer>() : null;
        return outer?.Transform ?? thing;
    }
}
