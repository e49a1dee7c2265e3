/*
 * Print picks ways by kind or name, has Play run each in a new game, and adds the figures up per
 * kind and then over all. In Play each frame keeps one order: the hand sets the pad, the game
 * steps, the judge looks at the result. A way ends when its seconds are over, or shortly after the
 * spider has got down as far as the way asks.
 */
namespace Skeinvale.Bench;

/// <summary>Plays the ways of <see cref="CameraWays"/> without a window, and judges every picture as the player sees it.</summary>
static class CameraWalk
{
    const float Tick = 1 / 60f;

    public static void Print(string part)
    {
        Console.WriteLine(CameraFigures.Head);
        var all = new CameraFigures();
        // The match is on part of either text and minds case: "edge" takes the whole kind "edges"
        // and also "edge, backwards" of the other ways.
        foreach (var kind in CameraWays.All.Where(way => way.Kind.Contains(part) || way.Name.Contains(part))
            .GroupBy(static way => way.Kind))
        {
            var sum = new CameraFigures();
            foreach (var way in kind)
            {
                var figures = Play(way);
                Console.WriteLine(figures.Row("  " + way.Name));
                sum.Add(figures);
            }
            Console.WriteLine(sum.Row(kind.Key));
            all.Add(sum);
        }
        Console.WriteLine(all.Row("all"));
        Console.WriteLine("""

            view      the fastest it turns by itself
            agrees    share of the time in which stick and way differ by 20° at most, on the surface as it is seen
            large     share of the time in which the spider fills over a quarter of the picture's height
            askew     share of the time in which the wall below the spider lies slantwise in the picture
            hidden    the longest time at a stretch
            dotted    share of the pictures of which over a tenth is half seen through
            covered   share of the pictures of which over half is covered by furniture and things before the spider
            """);
    }

    static CameraFigures Play(CameraWay way)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(),
            way.Scene == nameof(ClimbingRoom) ? new ClimbingRoom() : new NamedRoom(way.Scene));
        var pad = game.Pad(0);
        game.StepUntil(static () => PlayerManager.MainPlayer != null);
        game.Step(1);
        var spider = PlayerManager.MainPlayer!;
        var place = Physics.CastSphere(way.At, 0.3f, -Vector3.UnitY, 60, CameraJudge.Solid, out var ground)
            ? ground.Point + new Vector3(0, 0.05f, 0)
            : way.At;
        spider.Respawn(place, Turn.Angles(0, way.Heading, 0));
        game.StepFrames(4);
        PlayerManager.MainCameraRig!.OnRespawn();
        game.StepFrames(40);

        // A hard landing shakes the view on purpose.
        PlayerManager.ControlSettingsFor(PlayerManager.MainCameraRig).ScreenShake = 0;
        var hand = new CameraHand(way, pad);
        // Made only now, because the judge takes the present view and place as its first "before";
        // made earlier, it would count the respawn as a turn.
        var judge = new CameraJudge(PlayerManager.MainCameraRig!, spider, Tick);
        float top = spider.Transform.Position.Y, ends = way.Seconds;
        bool hasArrived = way.Drop == 0;
        for (float now = 0; now < ends; now += Tick)
        {
            hand.Move(now, Tick);
            game.StepFrames();
            judge.Look(hand.Stick, hand.Looks);
            // Nine tenths of the drop are enough: with 42, 37.8 units below the height at which
            // the walk began.
            if (hasArrived || spider.Transform.Position.Y > top - way.Drop * 0.9f) continue;
            hasArrived = true;
            // The picture after arriving is judged for 0.8 to 1.5 s. Of 7 s, arriving at 3 s ends
            // the way at 4.5 s, arriving at 6.5 s prolongs it to 7.3 s.
            ends = MathF.Max(now + 0.8f, MathF.Min(ends, now + 1.5f));
        }
        judge.Figures.Ways = 1;
        judge.Figures.Arrived = hasArrived ? 1 : 0;
        return judge.Figures;
    }
}
