namespace Skeinvale;

/// <summary>Knows which shmoops are in the pen.</summary>
public sealed class ShmoopPenTrigger : Component
{
    public readonly Signal OnPenEnter = new(), OnPenExit = new();

    BodiesInside inside = null!;

    /// <summary>One that went into the cannon is no longer here, though it never walked out.</summary>
    public int Count
    {
        get
        {
            int count = 0;
            foreach (var body in inside.Bodies)
                if (IsShmoop(body)) count++;
            return count;
        }
    }

    protected override void Created()
    {
        inside = BodiesInside.Of(this);
        Listen(inside.onEntered, body => { if (IsShmoop(body)) OnPenEnter.Raise(); });
        Listen(inside.onLeft, body => { if (IsShmoop(body)) OnPenExit.Raise(); });
    }

    static bool IsShmoop(RigidBody body) => body.Object.Get<Shmoop>() != null;
}
