namespace Skeinvale;

/// <summary>
/// Light things that lie on each other: the lowest is as heavy as all of them. When that is too much to push they are ground, from the
/// floor to the top, as long as the spider is there.
/// </summary>
sealed class Pile(BodyMovement spider)
{
    const float Touches = 0.1f;         // units between what lies on each other
    const float Near = 2;               // units

    readonly Collider[] found = new Collider[8];
    readonly List<MovableObject> weighed = [], ground = [];

    /// <summary>The mass of a thing and of all that lies on it.</summary>
    internal float Weigh(MovableObject lowest)
    {
        float mass = 0;
        weighed.Clear();
        weighed.Add(lowest);
        for (int i = 0; i < weighed.Count; i++)
        {
            mass += weighed[i].GetRigidbody()!.Mass;
            var bounds = weighed[i].BoundsWith(0);
            var (low, high) = (bounds.Min, bounds.Max);
            var above = Box.Between(low with { Y = high.Y }, high with { Y = high.Y + Touches });
            int count = Physics.OverlapBox(above, GameLayers.Loose, found);
            foreach (var it in found.AsSpan(0, count))
                if (it.Bounds.Min.Y > high.Y - Touches && it.Body is { IsKinematic: false } body
                    && body.Object.Get<MovableObject>() is { } thing && !weighed.Contains(thing))
                    weighed.Add(thing);
        }
        return mass;
    }

    /// <summary>Something of what was weighed last lies in a web, and would fall through it as ground.</summary>
    internal bool IsInWeb()
    {
        foreach (var thing in weighed)
            if (Physics.OverlapBox(thing.BoundsWith(Touches), new(1u << GameLayers.Web), found) > 0) return true;
        return false;
    }

    /// <summary>What was weighed last is climbed.</summary>
    internal void BecomeGround()
    {
        foreach (var thing in weighed) thing.IsPiled = true;
        ground.AddRange(weighed);
    }

    /// <summary>Once the spider has gone, each can be pushed again. What it takes along does not count.</summary>
    internal void Leave()
    {
        foreach (var thing in ground)
            if (thing.IsAlive() && !thing.HasConnectedWebJoint && thing.BoundsWith(Near).Contains(spider.Rb.WorldCenterOfMass)) return;
        foreach (var thing in ground)
            if (thing.IsAlive()) thing.IsPiled = false;
        ground.Clear();
    }
}
