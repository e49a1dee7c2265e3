/*
 * Holds the list of walks on which the camera is judged, as plain data. CameraWalk reads the
 * scene, start, heading, length and drop; CameraHand reads the stick, look, jump and seed. Edges,
 * Others and Wanderers build the three kinds, and All joins them once, in the order in which they
 * are played. The kind is also the key by which results are summed, so a new text there makes a
 * new sum row.
 */
namespace Skeinvale.Bench;

/// <summary>
/// A way through a room: where it begins, dropped onto what is below; the heading in degrees, 0 along +z; and what the player does.
/// </summary>
sealed record CameraWay(string Kind, string Name, string Scene, Vector3 At, float Heading)
{
    /// <summary>Units down that count as having got there; 0 where that is not the aim.</summary>
    public float Drop { get; init; }
    /// <summary>
    /// The longest the way may take, save that a spider arriving in the last 0.8 s gets 0.8 s more.
    /// Where Drop is 0 the whole time is played.
    /// </summary>
    public float Seconds { get; init; } = 7;
    public Vector2 Stick { get; init; } = new(0, 1);
    /// <summary>
    /// Replaces the stick from After on. Left at zero, it lets the stick go, so a way that sets
    /// After alone would stop there.
    /// </summary>
    public Vector2 Then { get; init; }
    /// <summary>Seconds until the stick goes over to <see cref="Then"/>.</summary>
    public float After { get; init; } = float.MaxValue;
    /// <summary>
    /// While the hand looks, the judge leaves out turning, askew and hidden time, and takes them up
    /// again 0.4 s after it lets go. With LookEnds at 0.8, that is from about 1.2 s on. It has no
    /// effect when HandIsNeverStill or a seed is set.
    /// </summary>
    public Vector2 Look { get; init; }
    /// <summary>Seconds until the hand lets go of the view.</summary>
    public float LookEnds { get; init; } = float.MaxValue;
    /// <summary>
    /// Seconds until the jump button goes down; the default is never reached. Ways with a seed
    /// ignore it.
    /// </summary>
    public float JumpsAt { get; init; } = float.MaxValue;
    /// <summary>
    /// Without a seed, the look sways gently in both directions and takes the place of Look. As the
    /// hand then hardly ever rests, such a way adds next to nothing to the turning, askew and
    /// hidden figures.
    /// </summary>
    public bool HandIsNeverStill { get; init; }
    /// <summary>Above 0: an aimless stick that these dice move.</summary>
    public int Seed { get; init; }
}

/// <summary>Edges to walk down with the stick held forward, what else a spider does, and aimless walkers.</summary>
static class CameraWays
{
    /// <summary>
    /// The climbing room's name must stay equal to the class name ClimbingRoom, by which CameraWalk
    /// tells the built room from one that is loaded by name.
    /// </summary>
    const string Kitchen = "EA_Level_Kitchen", Climbing = "ClimbingRoom";

    public static readonly CameraWay[] All = [.. Edges(), .. Others(), .. Wanderers()];

    /// <summary>
    /// Places give only where the fall begins: the spider is set on the first solid thing within 60
    /// units below. The drop counts from where it stands then, so it should be a little less than
    /// the height of the edge above what lies beneath.
    /// </summary>
    static CameraWay[] Edges() =>
    [
        Edge("worktop, cupboard", new(72, 50, -80), 0, 42),
        Edge("worktop, dishwasher", new(40, 50, -81), 0, 42),
        Edge("worktop, slantwise", new(62, 50, -82), 35, 42),
        Edge("worktop, drawers", new(-28, 50, -79), 0, 42),
        Edge("worktop, cooker", new(-63, 50, -76.5f), 0, 42),
        Edge("left worktop, drawers", new(99, 50, -57), -90, 42),
        Edge("left worktop, cupboard", new(99, 50, -25), -90, 42),
        Edge("left worktop, its end", new(114, 50, -14), 0, 42),
        Edge("sink rim, into the basin", new(29, 50, -89), -90, 12),
        Edge("dresser top", new(-30, 42, 87), 180, 34),
        Edge("dresser's side", new(2, 42, 90), 90, 34),
        Edge("fridge, front", new(-100, 130, -47), 90, 60, seconds: 10),
        Edge("fridge, side", new(-98, 130, -40), 0, 60, seconds: 10),
        // Boards: down is below them.
        Edge("table, long side", new(-30, 42, 38), 0, 1.5f, seconds: 3),
        Edge("table, short side", new(-39, 42, 24), -90, 1.5f, seconds: 3),
        Edge("high shelf", new(90, 118, 99), 180, 0.6f, seconds: 3),
        Edge("chair's seat", new(-54, 30, 22), 84, 0.6f, seconds: 3),
        Edge("ceiling lamp", new(-24, 112, 26), 0, 3, seconds: 4),
        Edge("stairs", new(-20, 15, 24), 180, 7, scene: Climbing),
        Edge("table in the climbing room", new(15, 15, 7), 180, 1, seconds: 3, scene: Climbing),
    ];

    /// <summary>
    /// These have no drop, so they count as arrived from the start and tell nothing in that column;
    /// what matters is how the view behaves. Scene is the kitchen unless the "with" replaces it.
    /// </summary>
    static CameraWay[] Others() =>
    [
        Other("up a wall", new(-30, 3, -60), 180),
        Other("up a wall, slantwise", new(-30, 3, -60), 215),
        Other("wall, sideways", new(-30, 3, -60), 180) with { Then = new(1, 0), After = 3 },
        Other("wall, up and back down", new(-30, 3, -60), 180) with { Then = new(0, -1), After = 4 },
        Other("up drawers", new(-28, 3, -50), 180),
        Other("edge, then back up", new(72, 50, -80), 0) with { Then = new(0, -1), After = 3 },
        Other("edge, then sideways", new(72, 50, -80), 0) with { Then = new(1, 0), After = 3 },
        Other("edge, stick to the side", new(72, 50, -80), 90) with { Stick = new(-1, 0) },
        Other("edge, backwards", new(72, 50, -80), 180) with { Stick = new(0, -1) },
        Other("edge, looking around", new(72, 50, -80), 0) with { Look = new(0.5f, 0) },
        Other("edge, a hand never still", new(72, 50, -80), 0) with { HandIsNeverStill = true },
        Other("edge, looking down by hand", new(72, 50, -80), 0) with { Look = new(0, -0.4f) },
        Other("edge, jumping off", new(72, 50, -85), 0) with { Seconds = 4, JumpsAt = 0.8f },
        Other("jump at a wall", new(-30, 3, -50), 180) with { Seconds = 5, JumpsAt = 1 },
        Other("round beam, across", new(-10, 130, 26), 0) with { Seconds = 5 },
        Other("under the table", new(-10, 3, -20), 0),
        Other("into a corner", new(80, 3, 70), 45),
        Other("into the crack by the fridge", new(-80, 3, -60), 235),
        Other("looking up by hand, then on", new(0, 3, -40), 0) with { Look = new(0, 1), LookEnds = 0.8f },
        Other("backwards to a cupboard", new(72, 3, -62), 0) with { Stick = new(0, -1), Seconds = 4 },
        Other("backwards to drawers", new(-30, 3, -62), 0) with { Stick = new(0, -1), Seconds = 4 },
        Other("beside the toaster", new(41.5f, 50, -89), -58) with { Stick = default, Seconds = 2 },
        Other("over a ball", new(-15, 14, -20), 0) with { Scene = Climbing },
        Other("wall to ceiling", new(0, 3, 25), 0) with { Scene = Climbing, Seconds = 16 },
        Other("along the ceiling, sideways", new(0, 3, 25), 0) with { Scene = Climbing, Seconds = 16, Then = new(1, 0), After = 9 },
    ];

    static IEnumerable<CameraWay> Wanderers()
    {
        // Begins at 1 because a seed of 0 would make the hand follow the script instead. The
        // second walker's seeds are 101 to 112, apart from the first one's 1 to 12.
        for (int i = 1; i <= 12; i++)
        {
            yield return new("aimless", $"aimless {i}", Kitchen, new(59, 50, -83), -90) { Seconds = 60, Seed = i };
            yield return new("aimless", $"aimless {i}, looking about", Kitchen, new(0, 3, -50), 0)
                { Seconds = 60, Seed = i + 100, HandIsNeverStill = true };
        }
    }

    static CameraWay Edge(string name, Vector3 at, float heading, float drop, float seconds = 7, string scene = Kitchen) =>
        new("edges", name, scene, at, heading) { Drop = drop, Seconds = seconds };

    static CameraWay Other(string name, Vector3 at, float heading) => new("other ways", name, Kitchen, at, heading);
}
