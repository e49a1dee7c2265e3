namespace Skeinvale;

// Where a foot can stand.
public sealed partial class LegController
{
    const float Lowest = 1.3f;      // units below where a foot stands on level ground: further down the leg would become a stilt

    /// <summary>A ray first, then two ever thicker casts straight down into the surface.</summary>
    bool FindFoothold(Vector3 from, out Hit hit)
    {
        float length = master.rayCastLength * scale, radius = master.sphereCastRadius * scale;
        var down = -Transform.Up;
        return Cast(from, down, 0, length, out hit) && IsUsableFoothold(hit)
            || Cast(from, down, radius / 2, length, out hit) && IsUsableFoothold(hit)
            || Cast(from, down, radius, length, out hit) && IsUsableFoothold(hit)
            || FindFlank(from, lowFlank, out hit)
            || FindFlank(from, flankDepth, out hit);
    }

    /// <summary>Beside a table leg or beyond an edge there is nothing below: the foot hugs the thing's flank.</summary>
    bool FindFlank(Vector3 from, float depth, out Hit hit)
    {
        var up = Transform.Up;
        var beside = from + center.Position - Transform.Position - up * (master.rayCastOriginUpOffset + depth) * scale;
        var inward = (body.Transform.Position - beside).OnPlane(up);
        return Cast(beside, Turn.Unit(inward), 0.1f * scale, inward.Length(), out hit) && IsUsableFoothold(hit);
    }

    bool Cast(Vector3 from, Vector3 direction, float radius, float length, out Hit nearest)
    {
        int count = radius > 0
            ? Physics.CastSphere(from, radius, direction, length, body.WhatIsGround, hits)
            : Physics.CastRay(from, direction, length, body.WhatIsGround, hits);
        for (int i = 0; i < count; i++)
        {
            nearest = hits[i];
            if (nearest.Distance > 0) return true;
        }
        nearest = default;
        return false;
    }

    bool IsUsableFoothold(in Hit hit)
    {
        var up = Transform.Up;
        var away = hit.Point - Transform.Position;
        return Vector3.Dot(away, up) <= 0 && away.OnPlane(up).Length() <= master.maxFootholdOffset * scale
            && Vector3.Dot(hit.Point - center.Position, up) > -Lowest * scale;
    }

    /// <summary>The body went round an edge, and the shin would go through it.</summary>
    bool IsBehindEdge(float lift)
    {
        if (lift > -0.4f * scale) return false;
        var shin = targetLocal.Position - Transform.Position;
        return Cast(Transform.Position, Turn.Unit(shin), 0, shin.Length() - 0.25f * scale, out _);
    }

    /// <summary>Nothing to stand on within reach: better a foot in the air than a leg drawn out to where it once stood.</summary>
    void LetHang()
    {
        StepFlat();
        isHanging = true;
        targetLocal.Parent = home;
        targetLocal.SetWorld(center.Position + Transform.Up * 0.2f * scale, Transform.Rotation);
    }

    /// <summary>Begins a step from wherever the foot is now.</summary>
    void StepFlat()
    {
        oldTarget = target.Position;
        oldRotation = target.Rotation;
        stepLift = 0;
        lerp = 0;
    }

    /// <summary>The spider stopped in mid-stride: the foot comes down under its leg instead of finishing the long step.</summary>
    void RedirectStepWhenIdle()
    {
        if (stepRedirected || resetLeg || !master.RedirectingIdle || body.IsWardrobeSpider) return;
        stepRedirected = true;
        var up = Transform.Up;
        if ((center.Position - targetLocal.Position).OnPlane(up).Length() <= master.idleSettleDistance * scale) return;
        if (!FindFoothold(Transform.Position + up * master.rayCastOriginUpOffset * scale, out var below)) return;
        StepFlat();
        SetFootTarget(below);
    }

    /// <summary>Feet ride on moving water.</summary>
    void FollowWaterSurface()
    {
        if (resetLeg || !body.Feelers.IsWaterSurface(targetLocal.Parent)) return;
        var above = Transform.Position + Vector3.UnitY * master.rayCastOriginUpOffset * scale;
        if (Cast(above, -Vector3.UnitY, 0, master.rayCastLength * scale, out var water)
            && body.Feelers.IsWaterSurface(water.Object.Transform))
            targetLocal.Position = targetLocal.Position with { Y = water.Point.Y + master.tipHeight * scale };
    }

    /// <summary>Above a certain speed the feet skate along, each on a little circle of its own.</summary>
    void GlueFootToSurface()
    {
        float radius = master.slideCircleRadius * scale;
        float phase = master.Legs.IndexOf(this) / (float)Math.Max(1, master.Legs.Count);
        var (sin, cos) = MathF.SinCos((Time.Now * master.slideCircleSpeed + phase) * MathF.Tau);
        var circle = (Transform.Right * cos + Transform.Forward * sin) * radius;
        var from = Transform.Position + Transform.Up * master.rayCastOriginUpOffset * scale + circle
            + body.SurfaceDirection * master.slideReach * scale;
        if (!FindFoothold(from, out var hit)) return;
        SetFootTarget(hit);
        oldTarget = targetLocal.Position;
        oldRotation = targetLocal.Rotation;
        lerp = 1;
        target.SetWorld(oldTarget, oldRotation);
    }
}
