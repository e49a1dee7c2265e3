namespace Skeinvale;

/// <summary>Feels for the edge a spider walks towards, so that the view looks over it before the spider goes down.</summary>
sealed class EdgeFeeler
{
    const float Foresight = 0.6f, FeelsEvery = 0.05f;   // seconds
    const float Shallow = 9;                            // units; down from less one does not look
    const float Height = 1, Thick = 0.7f;               // felt with balls: no crack between two doors looks like an edge

    float untilFelt;
    Quaternion turn = Quaternion.Identity;

    public bool IsNearEdge => turn != Quaternion.Identity;

    /// <summary>Which way is up for the spider once it is past the edge, or still is where none comes.</summary>
    /// <param name="feelsWalls">A wall that it reaches within a second counts as well.</param>
    public Vector3 UpSoon(BodyMovement spider, Vector3 up, bool feelsWalls)
    {
        untilFelt -= Time.Delta;
        if (untilFelt <= 0)
        {
            untilFelt = FeelsEvery;
            turn = Feel(spider, up, feelsWalls) is { } beyond ? Turn.FromTo(up, beyond) : Quaternion.Identity;
        }
        return Vector3.Transform(up, turn);
    }

    public void Forget() => (untilFelt, turn) = (0, Quaternion.Identity);

    static Vector3? Feel(BodyMovement spider, Vector3 up, bool feelsWalls)
    {
        var ground = spider.WhatIsGround;
        var way = Turn.Unit(spider.MoveIntent.OnPlane(up));
        if (way == default) return null;
        float ahead = MathF.Max(spider.PlannedSpeed * Foresight, 3);
        var here = spider.Transform.Position + up * Height;
        var beyond = here + way * ahead;
        if (feelsWalls && Physics.CastRay(here, way, ahead / Foresight, ground, out var wall) && Vector3.Dot(wall.Normal, up) < 0.3f)
            return wall.Normal;
        // Where two tops meet the spider leans, and the ball may begin in the ground ahead: it does not notice that.
        bool isDrop = !Physics.CastRay(here, way, ahead, ground, out _)
            && !Physics.CastRay(beyond, -up, Height + Shallow, ground, out _)
            && !Physics.CastSphere(beyond, Thick, -up, Height + Shallow, ground, out _);
        if (!isDrop || !Physics.CastRay(beyond - up * (Height + 0.4f), -way, ahead + 1, ground, out var edge)) return null;
        // A cupboard goes on below its edge; round a table's top one comes out underneath.
        bool goesOn = Physics.CastSphere(beyond - up * (Height + 5), Thick, -way, edge.Distance + 4, ground, out _);
        return goesOn ? Turn.Unit(edge.Normal.OnPlane(up)) : -up;
    }
}
