namespace Skeinvale;

/// <summary>
/// A follower holds on to a thread that lies where the player went. Who finds no way is pulled along it; who can't get up to its own place
/// is pulled there.
/// </summary>
public sealed class Lifeline : Component, IPhysicsStep
{
    public float speed = 26;                // units a second
    public float longest = 1.6f;            // seconds; over a long way it goes faster
    const float Clearance = 9;              // units round a place where one doesn't get stuck again
    const float Near = 2.2f;                // units from somebody's middle
    const int Shown = 14;                   // places that the thread is drawn through

    readonly Vector3[] points = new Vector3[Shown];
    NPC npc = null!;
    BodyMovement body = null!;
    Collider solid = null!;
    LineRenderer line = null!;
    Trail? trail;
    int next, end;
    float pace;
    bool follows;                           // then it lets go when it has nobody to follow any more

    protected override void Created()
    {
        (npc, body, solid) = (Object.Get<NPC>()!, Object.Get<BodyMovement>()!, Object.Get<SphereCollider>()!);
        line = Object.Add("lifeline")
            .Add<LineRenderer>(static line =>
                (line.Width, line.Yarn, line.Start, line.End) = (0.14f, Yarn.Wool, Color.Hex(Palette.Thread), Color.Hex(Palette.Thread)));
        line.Object.IsActive = false;
    }

    protected override void Disabled() => LetGo();

    /// <summary>False when the player's way does not lead on from here.</summary>
    public bool Pull()
    {
        if (trail != null) return true;
        if (FollowerManager.OfMainPlayer is not { } leader) return false;
        var way = leader.Trail;
        end = way.LastOnFoot(leader.Transform.Position, leader.PlaceInLine(npc) * body.Follower.MinFollowDistance);
        next = way.Entrance(Transform.Position, end);
        if (next < 0 || next == end && Vector3.Distance(Transform.Position, way[end].At) < Trail.Apart) return false;
        Hold(way);
        pace = MathF.Max(speed, (Vector3.Distance(Transform.Position, way[next].At) + (end - next) * Trail.Apart) / longest);
        return true;
    }

    /// <summary>Out into the room, up, and down to the place from above.</summary>
    public void PullHome(Transform place)
    {
        if (trail != null) return;
        var way = new Trail(length: 5);
        var outside = Transform.Position + Transform.Up * Clearance;
        float over = MathF.Max(outside.Y, place.Position.Y + Clearance / 2);
        foreach (var at in (Vector3[])[
            Transform.Position, outside, outside with { Y = over }, place.Position with { Y = over }, place.Position
        ])
            way.Note(at, place.Rotation, isOnFoot: true);
        (next, end) = (way.First, way.Last - 1);
        Hold(way);
    }

    void Hold(Trail way)
    {
        (trail, pace) = (way, speed);
        follows = npc.IsFollowing;
        body.State = BodyMovement.MovementState.Jumping;
        body.LegController.State = MasterLegController.LegState.Jumping;
        body.Rb.IsKinematic = true;
        solid.ExcludedLayers = LayerMask.All;
        line.Object.IsActive = true;
    }

    public void PhysicsStep()
    {
        if (trail == null) return;
        if (follows != npc.IsFollowing || next < trail.First || end > trail.Last)     // the player fell, or was too far ahead
        {
            LetGo();
            npc.SetDown(Transform.Position, Transform.Rotation);
            return;
        }
        float left = pace * Time.Step;
        var at = body.Rb.Position;
        while (next <= end && left > 0)
        {
            var way = Middle(next) - at;
            float length = way.Length();
            at += length <= left ? way : way * (left / length);
            left -= length;
            if (left >= 0) next++;
        }
        body.Rb.MoveTo(at, body.Rb.Rotation);
        Draw(at);
        if (next <= end) return;
        var (place, turned, _) = trail[end];
        LetGo();
        npc.SetDown(follows ? Beside(place, turned) : place, turned);
    }

    /// <summary>The player may have come down just there, and others before it: each keeps a side of its own, if there is one.</summary>
    Vector3 Beside(Vector3 place, Quaternion turned)
    {
        if (FollowerManager.OfMainPlayer is not { } line || Vector3.Distance(line.Transform.Position, place) > Near) return place;
        var up = Vector3.Transform(Vector3.UnitY, turned);
        for (int i = 0; i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos((line.PlaceInLine(npc) + i) * MathF.PI / 2);
            var beside = place + Vector3.Transform(new Vector3(sin, 0, cos) * Near, turned);
            if (Physics.CastSphere(beside + up * 1.5f, 0.4f, -up, 2, body.WhatIsGround.With(LayerMask.Of("Movable")), out var ground)
                && MathF.Abs(Vector3.Dot(ground.Point - place, up)) < 0.5f)
                return beside;
        }
        return place;
    }

    Vector3 Middle(int place) => trail![place].At + Vector3.Transform(Vector3.UnitY, trail[place].Turned) * 0.3f;

    void Draw(Vector3 from)
    {
        int count = 1;
        points[0] = from + new Vector3(0, 0.6f, 0);
        for (int i = next; i <= end && count < Shown; i++) points[count++] = Middle(i);
        line.SetPoints(points.AsSpan(0, count));
    }

    public void LetGo()
    {
        if (trail == null) return;
        trail = null;
        solid.ExcludedLayers = default;
        line.Object.IsActive = false;
    }
}
