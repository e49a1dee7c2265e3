/*
 * Measures how the camera behaves once the player stops. For each numbered place, GoSomewhere
 * respawns the spider on a random surface, Print walks it briefly, lets go of the stick and adds
 * up the view's turning over three seconds, while GlassShare compares the picture early and late
 * in that rest. Conspicuous rests get a line of their own, and all that were measured go into the
 * summary. One game serves all places, and the static hit buffers are overwritten by each query,
 * so their contents count only until the next one.
 */
using System.Globalization;

namespace Skeinvale.Bench;

/// <summary>
/// Puts the spider anywhere on furniture, walls and edges, walks a little with the stick held, and lets go: how far does the view still
/// turn by itself, and is there more in the way afterwards?
/// </summary>
static class RestingView
{
    const float Tick = 1 / 60f, Rests = 3, Ends = 0.5f;       // seconds, and until a turn that began on the way may end

    static readonly Hit[] hits = new Hit[16];
    static readonly Collider[] touched = new Collider[4];

    static BodyMovement Spider => PlayerManager.MainPlayer!;
    static CameraController Rig => PlayerManager.MainCameraRig!;

    public static void Print(string room, int places, int seed)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new NamedRoom(room));
        var pad = game.Pad(0);
        game.StepUntil(static () => PlayerManager.MainPlayer != null && !SceneController.IsLoading);
        game.Step(1);
        foreach (var way in Scenes.FindAll<PlayerZone>()) way.IsArmed = false;     // no way leads out of the room
        PlayerManager.ControlSettingsFor(Rig).ScreenShake = 0;
        List<(float Ended, float Turned, float More, bool WasHidden)> all = [];
        for (int number = 0; number < places; number++)
        {
            // New dice for each place, so its draws do not depend on how many tries earlier places
            // took. Seed 1 gives place 3 the dice 10010; beyond 10007 places a run would reach
            // into the dice of the next seed.
            var dice = new Random(seed * 10007 + number);
            if (!GoSomewhere(game, dice)) continue;
            // Six times in ten the stick points within 0.4 radians, about 23°, of straight ahead,
            // otherwise in any direction. The walk lasts 0.5 to 1.8 s.
            float angle = (dice.NextSingle() - 0.5f) * (dice.NextSingle() < 0.6f ? 0.8f : 6.3f), walks = 0.5f + 1.3f * dice.NextSingle();
            pad.Stick(MathF.Sin(angle), MathF.Cos(angle));
            game.Step(walks);
            pad.Stick(0, 0);
            // The spider may have walked off an edge: it gets a second to land, and the place is
            // dropped without a count if it has not.
            for (float now = 0; now < 1 && Spider.State != BodyMovement.MovementState.Walking; now += Tick) game.StepFrames();
            if (Spider.State != BodyMovement.MovementState.Walking) continue;
            var (ended, turned, hidden) = (0f, 0f, 0f);
            float before = 0;
            var (view, look) = (Rig.MainCamera.Transform.Rotation, Rig.FollowCameraMouseLook.View);
            for (float now = 0; now < Rests; now += Tick)
            {
                game.StepFrames();
                // Steps are added up frame by frame, so a view that swings 10° aside and back
                // counts as 20°, though it ends where it began.
                float step = Turn.Between(view, Rig.MainCamera.Transform.Rotation);
                view = Rig.MainCamera.Transform.Rotation;
                if (now < Ends) ended += step;
                else turned += step;
                // The comparison starts at the frame nearest to half a second. Half a tick of
                // tolerance is needed because the summed time need not hit 0.5 exactly.
                if (MathF.Abs(now - Ends) < Tick / 2) (before, look) = (GlassShare(), Rig.FollowCameraMouseLook.View);
                if (now >= Ends) hidden = MathF.Max(hidden, Rig.ClearView.HiddenFor);
            }
            float after = GlassShare();
            all.Add((ended, turned, after - before, hidden > 0.4f));
            // A line is printed only from 5° of turning on, or when a tenth more of the picture is
            // seen through.
            if (turned < 5 && after - before < 0.1f) continue;
            var by = Rig.FollowCameraMouseLook.View - look;
            string ground = Spider.TargetTransform.Parent?.Object.Name ?? "", was = hidden > 0.4f ? ", was hidden" : "";
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{number,4} {turned,4:0}° ({by.X:0} aside, {by.Y:0} up), ")
                + string.Create(CultureInfo.InvariantCulture, $"glass {before:0%} to {after:0%}{was}, on {ground} ")
                + FormattableString.Invariant($"at {Spider.Transform.Position:0} up {Spider.Up:0.0}"));
        }
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{room}: {all.Count} rests, ")
            + string.Create(CultureInfo.InvariantCulture, $"{all.Average(static it => it.Ended):0.0}° in the first {Ends} s, ")
            + string.Create(CultureInfo.InvariantCulture, $"{all.Average(static it => it.Turned):0.0}° after that; ")
            + $"more than 5° at {all.Count(static it => it.Turned > 5)}, than 20° at {all.Count(static it => it.Turned > 20)}, "
            + $"of these {all.Count(static it => it.Turned > 20 && !it.WasHidden)} with the spider seen; "
            + $"more in the way at {all.Count(static it => it.More > 0.1f)}, less at {all.Count(static it => it.More < -0.1f)}");
    }

    static bool GoSomewhere(HeadlessGame game, Random dice)
    {
        const float room = 1.5f;        // units
        // Keeps starting points 3 units away from the sides of the room.
        var size = RoomSpace.Instance!.size - new Vector3(6, 0, 6);
        for (int i = 0; i < 3000; i++)
        {
            var from = new Vector3(dice.NextSingle() - 0.5f, 0.02f + 0.8f * dice.NextSingle(), dice.NextSingle() - 0.5f) * size;
            // The vertical part runs from -0.6 to 0.2, so more rays go down than up, yet walls and
            // undersides are hit too.
            var way = Turn.Unit(new Vector3(dice.NextSingle() - 0.5f, dice.NextSingle() * 0.8f - 0.6f, dice.NextSingle() - 0.5f));
            float heading = dice.NextSingle() * 360, yaw = dice.NextSingle() * 360, pitch = -35 + 40 * dice.NextSingle();
            // Refused are starts too close to something solid, rays that hit nothing or a thing
            // that physics moves, spots whose point one unit off the surface is not its own
            // nearest point in the room space, and spots without space above. The last sphere's
            // centre is 2 units off with a radius of 1.5, so a flat surface itself does not touch
            // it.
            if (Physics.OverlapSphere(from, room, CameraJudge.Solid, touched) > 0
                || !Physics.CastRay(from, way, 300, CameraJudge.Solid, out var hit) || hit.Collider.Body is { IsKinematic: false }
                || Vector3.Distance(RoomSpace.Instance!.Nearest(hit.Point + hit.Normal, from), hit.Point + hit.Normal) > 0.1f
                || Physics.OverlapSphere(hit.Point + hit.Normal * (room + 0.5f), room, CameraJudge.Solid, touched) > 0)
                continue;
            // The floor's middle tells little.
            if (Obstacle.IsHouse(hit.Collider) && hit.Normal.Y > 0.7f && dice.NextSingle() < 0.8f) continue;
            Spider.Respawn(hit.Point + hit.Normal * 0.05f,
                Turn.FromTo(Vector3.UnitY, hit.Normal) * Turn.Angles(0, heading, 0));
            game.StepFrames(4);
            Rig.FollowCameraMouseLook.FirstView = new(yaw, pitch);
            Rig.OnRespawn();
            game.StepFrames(75);
            // The spider may have slipped or fallen while the view settled; then the search goes
            // on with the next draws, up to 3000 tries in all.
            if (Spider.State == BodyMovement.MovementState.Walking
                && Vector3.Distance(Spider.Transform.Position, hit.Point) < 4) return true;
        }
        return false;
    }

    /// <summary>The share of the picture in which one looks through something.</summary>
    static float GlassShare()
    {
        const int across = 16, high = 9;
        int glass = 0;
        for (int x = 0; x < across; x++)
            for (int y = 0; y < high; y++)
            {
                var (from, way) = Rig.MainCamera.ToRay(new((x + 0.5f) / across, (y + 0.5f) / high));
                int count = Physics.CastRay(from, way, 60, CameraJudge.Solid, hits);
                // Only the first hit counts, and it must be a thing, not part of the house. With
                // 144 rays, a tenth more means at least 15 further rays.
                if (count > 0 && Obstacle.ThingOf(hits[0].Collider) is { } thing
                    && Rig.MainCamera.ShareOf(thing, hits[0].Point) < 0.5f) glass++;
            }
        return glass / (float)(across * high);
    }
}
