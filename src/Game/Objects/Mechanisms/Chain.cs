namespace Skeinvale;

/// <summary>
/// Bodies that hang on one another and are drawn as one line: a lamp's chain, a machine's cord. Its links are made with the thing they
/// belong to and keep their names, so that a saved room finds each of them again, and the webs tied to it.
/// </summary>
public sealed partial class Chain : Component, ILateFrame
{
    /// <summary>Square units that its links must have moved, all together, before the line follows them.</summary>
    public float splineUserUpdateThreshold = 1e-5f;

    /// <summary>
    /// Points of the line on each link, as shares of the way from its middle to its ends: lines through them bend softly where links meet,
    /// and never leave the links.
    /// </summary>
    const float OnLink = 0.5f;
    /// <summary>Points that a cord is drawn through, for each that it is bent by.</summary>
    const int Finer = 3;

    readonly List<RigidBody> links = [];
    readonly List<(Transform On, Vector3 Point)> course = [];
    Vector3[] linkPositions = [], drawn = [];
    SplinePoint[] points = [];
    Spline path = null!;
    ModelRow? row;
    LineRenderer? line;

    public IReadOnlyList<RigidBody> Links => links;
    /// <summary>It gets tired as a whole.</summary>
    SwingBrake Brake => Object.Get<SwingBrake>() ?? Object.Add<SwingBrake>();

    /// <summary>Where the line starts.</summary>
    public void Begin(Component on, Vector3 point) => course.Add((on.Transform, point));

    /// <summary>The next link. It hangs on the one before, or on what its first joint is given.</summary>
    /// <param name="half">From its middle to where the next one hangs, in its own space.</param>
    public void Add(RigidBody link, Vector3 half, RigidBody? on = null)
    {
        link.HangsOn(-half, links.Count > 0 ? links[^1] : on, Brake);
        links.Add(link);
        course.Add((link.Transform, -half * OnLink));
        course.Add((link.Transform, half * OnLink));
    }

    /// <summary>What hangs at its end, by a point of its own.</summary>
    /// <param name="drawnTo">Where the line ends, so that it leaves the thing straight.</param>
    public void Hang(RigidBody thing, Vector3 eye, Vector3? drawnTo = null)
    {
        thing.HangsOn(eye, links[^1], Brake);
        course.Add((thing.Transform, drawnTo ?? eye));
    }

    /// <summary>Repeats a model, which runs along z, from end to end.</summary>
    public void Show(Model link, int count)
    {
        Trace();
        row = Object.Add<ModelRow>(row => row.Twist = 90);
        row.Lay(link, count, path);
    }

    /// <summary>One smooth cord from end to end.</summary>
    public void Show(Color color, float width)
    {
        Trace();
        line = Object.Add<LineRenderer>(line => (line.Width, line.Start, line.End) = (width, color, color));
        drawn = new Vector3[(points.Length - 1) * Finer + 1];
        Draw();
    }

    void Trace()
    {
        (points, linkPositions) = (new SplinePoint[course.Count], new Vector3[links.Count]);
        FollowLinks();
        path = new Spline(false, points);
    }

    public void LateFrame()
    {
        float moved = 0;
        for (int i = 0; i < links.Count; i++)
        {
            if (links[i].IsAlive()) moved += Vector3.DistanceSquared(linkPositions[i], links[i].Transform.Position);
            else if (i + 1 < links.Count && links[i + 1].IsAlive())
            {
                // What hung on a lost link is lost too, one after the other.
                links[i + 1].Object.Get<MovableObject>()!.DestroySafely();
                moved += 1;
            }
        }
        if (moved < splineUserUpdateThreshold) return;
        FollowLinks();
        path.SetPoints(points);
        row?.Follow();
        if (line != null) Draw();
    }

    void FollowLinks()
    {
        for (int i = 0; i < links.Count; i++) linkPositions[i] = links[i].Transform.Position;
        // It runs from the first that is there to the last before a gap.
        int first = Math.Max(0, course.FindIndex(static it => it.On.IsAlive())), end = first;
        for (; end < points.Length && (end == first || course[end].On.IsAlive()); end++)
        {
            var (on, point) = course[end];
            points[end] = new SplinePoint(Transform.ToLocal(on.ToWorld(point)), Transform.DirectionToLocal(on.Right));
        }
        points.AsSpan(0, first).Fill(points[first]);
        points.AsSpan(end).Fill(points[end - 1]);
    }

    void Draw()
    {
        for (int i = 0; i < drawn.Length; i++) drawn[i] = Transform.ToWorld(path.PositionAt((double)i / (drawn.Length - 1)));
        line!.SetPoints(drawn);
    }
}
