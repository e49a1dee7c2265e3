namespace Skeinvale.Engine;

/// <summary>
/// Carries its object along a path at an even speed, a body so that it pushes and carries others. The path's points count in the space of
/// the object's parent.
/// </summary>
public sealed class SplineFollower : Component, IFrame, IPhysicsStep
{
    RigidBody? body;
    readonly List<(double Share, Action Passed)> marks = [];
    double share;
    bool wasSet;

    public Spline Path { get; set; } = null!;

    /// <summary>Units a second; negative runs backward. An open path ends the ride, a closed one goes round.</summary>
    public float Speed { get; set; }

    /// <summary>How it sits on the path, for what does not look along its own +z.</summary>
    public Quaternion Seat { get; set; } = Quaternion.Identity;

    /// <summary>Where on the path it is, 0 to 1. Setting it passes no marks.</summary>
    public double Share
    {
        get => share;
        set
        {
            share = Path.Within(value);
            wasSet = true;
            if (!Object.IsActiveInScene) return;
            var (position, rotation) = Path.At(share);
            Transform.LocalPosition = position;
            Transform.LocalRotation = rotation * Seat;
        }
    }

    /// <summary>Calls whenever it passes this place, in either direction.</summary>
    public void MarkAt(double share, Action passed) => marks.Add((share, passed));

    protected override void Created()
    {
        body = Object.Get<RigidBody>();
        Share = share;
    }

    public void Frame()
    {
        if (body == null) Ride();
    }

    public void PhysicsStep()
    {
        if (body != null) Ride();
    }

    void Ride()
    {
        if (Speed == 0) return;
        wasSet = false;
        double way = (double)Speed * Time.Delta / Path.Length;
        // From mark to mark: what a mark calls may stop the ride there, turn it round or set it elsewhere.
        while (FindNext(way) is { } mark)
        {
            way -= Math.Sign(way) * DistanceTo(mark, way);
            share = mark;
            Place();
            float before = Speed;
            for (int i = 0; i < marks.Count; i++)
                if (marks[i].Share == mark) marks[i].Passed();
            if (wasSet || !this.IsAlive()) return;
            way *= Speed / before;
        }
        share = Path.Within(share + way);
        Place();
    }

    /// <summary>The next mark within this way; null when there is none.</summary>
    double? FindNext(double way)
    {
        double nearest = Math.Abs(way);
        double? found = null;
        for (int i = 0; i < marks.Count; i++)
        {
            double distance = DistanceTo(marks[i].Share, way);
            if (distance <= 0 || distance > nearest) continue;
            nearest = distance;
            found = marks[i].Share;
        }
        return found;
    }

    /// <summary>Along the direction of travel; not above 0 when it lies behind.</summary>
    double DistanceTo(double mark, double way)
    {
        double distance = (mark - share) * Math.Sign(way);
        return Path.IsClosed && distance <= 0 ? distance + 1 : distance;
    }

    void Place()
    {
        var (position, rotation) = Path.At(share);
        var parent = Transform.Parent!;
        if (body != null) body.MoveTo(parent.ToWorld(position), parent.Rotation * rotation * Seat);
        else
        {
            Transform.LocalPosition = position;
            Transform.LocalRotation = rotation * Seat;
        }
    }
}
