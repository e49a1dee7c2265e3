namespace Skeinvale.Engine;

/// <summary>A point that a spline goes through; Up and Size are whatever runs along it: a track's banking, a rope's thickness.</summary>
public readonly record struct SplinePoint(Vector3 Place, Vector3 Up, float Size = 1)
{
    public static implicit operator SplinePoint(Vector3 place) => new(place, Vector3.UnitY);
}

/// <summary>A smooth path through points, which may move. A share runs from 0 to 1 of its length, so equal shares are equal ways.</summary>
public sealed class Spline
{
    /// <summary>Straight pieces between two points when measuring: long curves are then right to a thousandth.</summary>
    const int Pieces = 24;

    readonly SplinePoint[] points;
    readonly float[] lengths;   // way from the start to each piece's end

    public Spline(bool closed, params ReadOnlySpan<SplinePoint> points)
    {
        if (points.Length < 2) throw new ArgumentException("A spline needs two points.", nameof(points));
        IsClosed = closed;
        this.points = points.ToArray();
        lengths = new float[(closed ? points.Length : points.Length - 1) * Pieces + 1];
        Measure();
    }

    /// <summary>Leads it through other points, as many as before. It allocates nothing, so a rope may ask in every frame.</summary>
    public void SetPoints(params ReadOnlySpan<SplinePoint> through)
    {
        if (through.Length != points.Length)
            throw new ArgumentException($"This spline has {points.Length} points, not {through.Length}.", nameof(through));
        through.CopyTo(points);
        Measure();
    }

    void Measure()
    {
        var last = points[0].Place;
        for (int i = 1; i < lengths.Length; i += Pieces)
        {
            var bow = BowAt(i / Pieces);
            for (int piece = 0; piece < Pieces; piece++)
            {
                var next = bow.PlaceAt((piece + 1f) / Pieces);
                lengths[i + piece] = lengths[i + piece - 1] + Vector3.Distance(last, next);
                last = next;
            }
        }
    }

    public bool IsClosed { get; }
    public float Length => lengths[^1];

    public (Vector3 Position, Quaternion Rotation) At(double share)
    {
        float at = Find(share);
        var (a, b, t) = Around(at);
        var bow = BowAt(Segment(at));
        return (bow.PlaceAt(t), Turn.Look(bow.DirectionAt(t), Vector3.Lerp(a.Up, b.Up, t)));
    }

    /// <summary>The place alone, for those who draw a line through many.</summary>
    public Vector3 PositionAt(double share) => PlaceAt(Find(share));

    public float SizeAt(double share)
    {
        var (a, b, t) = Around(Find(share));
        return a.Size + (b.Size - a.Size) * t;
    }

    /// <summary>The share at which the path comes nearest to a point.</summary>
    public double Nearest(Vector3 point)
    {
        float best = float.MaxValue;
        double share = 0;
        var from = points[0].Place;
        for (int i = 1; i < lengths.Length; i++)
        {
            var to = PlaceAt((float)i / Pieces);
            var piece = to - from;
            float along = Math.Clamp(Vector3.Dot(point - from, piece) / MathF.Max(piece.LengthSquared(), 1e-12f), 0, 1);
            float distance = Vector3.DistanceSquared(point, from + piece * along);
            if (distance < best)
            {
                best = distance;
                share = (lengths[i - 1] + (lengths[i] - lengths[i - 1]) * along) / (double)Length;
            }
            from = to;
        }
        return share;
    }

    /// <summary>A closed path goes round, an open one ends.</summary>
    internal double Within(double share) => IsClosed ? share - Math.Floor(share) : Math.Clamp(share, 0, 1);

    /// <summary>The place on the line, counted in points, at a share of the way.</summary>
    float Find(double share)
    {
        float way = (float)(Within(share) * Length);
        int low = 0, high = lengths.Length - 1;
        while (high - low > 1)
        {
            int middle = (low + high) / 2;
            if (lengths[middle] <= way) low = middle;
            else high = middle;
        }
        float piece = lengths[high] - lengths[low];
        return (low + (piece > 0 ? (way - lengths[low]) / piece : 0)) / Pieces;
    }

    Vector3 PlaceAt(float at) => BowAt(Segment(at)).PlaceAt(at - Segment(at));

    (SplinePoint From, SplinePoint To, float Share) Around(float at)
    {
        int from = Segment(at);
        return (Point(from), Point(from + 1), at - from);
    }

    Bow BowAt(int segment)
    {
        Vector3 from = Point(segment).Place, to = Point(segment + 1).Place;
        float length = Vector3.Distance(from, to);
        return new Bow(from, to, DirectionIn(segment) * length, DirectionIn(segment + 1) * length);
    }

    /// <summary>The direction in a point, the nearer neighbour counting more: points close together then make no loops.</summary>
    Vector3 DirectionIn(int index)
    {
        var (before, here, after) = (Point(index - 1).Place, Point(index).Place, Point(index + 1).Place);
        Vector3 came = here - before, goes = after - here;
        float cameLength = came.Length(), goesLength = goes.Length();
        if (cameLength < 1e-5f) return Turn.Unit(goes);
        if (goesLength < 1e-5f) return Turn.Unit(came);
        return Turn.Unit(came / cameLength * goesLength + goes / goesLength * cameLength);
    }

    int Segment(float at) => Math.Min((int)at, (lengths.Length - 1) / Pieces - 1);

    SplinePoint Point(int index) =>
        IsClosed ? points[(index % points.Length + points.Length) % points.Length] : points[Math.Clamp(index, 0, points.Length - 1)];

    /// <summary>The line between two neighbours. Leaves and Reaches say how, in units a segment.</summary>
    readonly record struct Bow(Vector3 From, Vector3 To, Vector3 Leaves, Vector3 Reaches)
    {
        public Vector3 PlaceAt(float t)
        {
            float rest = 1 - t;
            return From * (1 + 2 * t) * rest * rest + To * t * t * (3 - 2 * t) + (Leaves * rest - Reaches * t) * t * rest;
        }

        public Vector3 DirectionAt(float t) => (To - From) * 6 * t * (1 - t) + Leaves * (1 - t) * (1 - 3 * t) + Reaches * t * (3 * t - 2);
    }
}
