/*
 * Runs one room without a screen and measures whether a spider on an underside walks where the
 * stick is meant to lead. Play reseeds the dice, repeats Begin until the spider hangs on a spot
 * that Find chose, then holds the stick up to three times with rests between. Hold compares the
 * walked way with Meant, frame by frame. The field onward ties them together: Begin and Hold set
 * it, Meant reads it, and looking round clears it.
 */
namespace Skeinvale.Bench;

/// <summary>Where somebody hangs, and whether they came there over an edge.</summary>
enum Underside { Furniture, OverEdge, Ceiling }

/// <summary>Somebody below a table or a ceiling who holds the stick one way, rests, looks round and holds it again.</summary>
sealed class UndersideWalk : IDisposable
{
    const float Tick = 1 / 60f;
    const int Holds = 3;
    const float Held = 4, Turning = 0.3f;       // seconds, and those in which a spider turns on its legs
    /// <summary>
    /// Limits for Up.Y, which is 1 when upright and -1 when hanging straight down: -0.8 means
    /// within about 37 degrees of hanging, -0.5 within 60.
    /// </summary>
    const float Below = -0.8f, Corner = -0.5f;  // cosines
    const float Near = 30, Wrong = 90;          // degrees
    const float Settled = 0.15f;                // seconds for which a way must be another to count as one

    readonly HeadlessGame game;
    readonly TestPad pad;
    readonly Box inside;
    Random dice = new(1);
    Vector3? onward;        // where "forward" led when it came there, until it looks round

    public UndersideWalk(string scene)
    {
        game = new(new SkeinvaleGame(), new NamedRoom(scene));
        pad = game.Pad(0);
        game.StepUntil(static () => PlayerManager.MainPlayer != null && !SceneController.IsLoading);
        game.Step(1);
        foreach (var way in Scenes.FindAll<PlayerZone>()) way.IsArmed = false;
        inside = NamedRoom.Inside();
    }

    static BodyMovement Spider => PlayerManager.MainPlayer!;
    static CameraController Rig => PlayerManager.MainCameraRig!;
    static Vector3 Up => Vector3.Transform(Vector3.UnitY, Spider.StableVisualRotation);

    float Between(float least, float most) => least + dice.NextSingle() * (most - least);

    public UndersideFigures Play(int number, Underside kind)
    {
        game.Enter();
        // A seed from the number alone keeps the choices of one play independent of the plays
        // before it.
        dice = new Random(number * 7919);
        var figures = new UndersideFigures();
        // A failed start goes on with the same dice, so the next one tries another place.
        while (!Begin(kind)) { }
        for (int i = 0; i < Holds && Up.Y < Below; i++)
        {
            var (sin, cos) = MathF.SinCos(dice.Next(8) * MathF.Tau / 8);
            Hold(new(sin, cos), figures);
            pad.Stick(0, 0);
            game.Step(0.5f);
            // Half of the time the view stays as it is, and onward stays valid for the next hold.
            if (dice.Next(2) == 0) continue;
            onward = null;
            pad.Look(dice.Next(2) == 0 ? 0.8f : -0.8f, 0);
            game.Step(Between(0.1f, 0.8f));
            pad.Look(0, 0);
            game.Step(0.3f);
        }
        return figures;
    }

    /// <returns>Whether it hangs there.</returns>
    bool Begin(Underside kind)
    {
        pad.Stick(0, 0);
        onward = null;
        var (at, up) = Find(kind);
        Spider.Respawn(at + up * 0.05f, Turn.FromTo(Vector3.UnitY, up) * Turn.Angles(0, Between(0, 360), 0));
        game.StepFrames(4);
        Rig.FollowCameraMouseLook.FirstView = new(Between(0, 360), Rig.FollowCameraMouseLook.restPitch);
        Rig.OnRespawn();
        game.Step(1);
        if (kind == Underside.OverEdge)
        {
            pad.Stick(0, 1);
            // Walks forward over the edge until it hangs almost straight down, for at most 8
            // seconds. If it never gets below, the last line returns false and Play starts again.
            for (float now = 0; now < 8 && Up.Y > -0.95f; now += Tick) game.StepFrames();
            game.Step(Between(0, 0.8f));
            // Taken while the stick is still pushed, since this is the way that "forward" led on
            // arrival.
            onward = Turn.Unit(Spider.MoveIntent.OnPlane(Up));
            pad.Stick(0, 0);
            game.Step(0.5f);
        }
        return Up.Y < Below;
    }

    (Vector3 At, Vector3 Up) Find(Underside kind)
    {
        for (int i = 0; i < 200000; i++)
        {
            var from = inside.Center + new Vector3(Between(-0.5f, 0.5f), Between(-0.5f, 0.5f), Between(-0.5f, 0.5f)) * inside.Size;
            // Only faces within about 14 degrees of level that look down are taken; house parts
            // serve as ceilings, everything else as furniture.
            if (!Physics.CastRay(from, Vector3.UnitY, 60, CameraJudge.Solid, out var hit) || hit.Normal.Y > -0.97f) continue;
            if (Obstacle.IsHouse(hit.Collider) != (kind == Underside.Ceiling) || !inside.Contains(hit.Point)) continue;
            if (!IsFree(hit) || Physics.CastRay(hit.Point + hit.Normal * 0.2f, hit.Normal, 5, CameraJudge.Solid, out _)) continue;
            if (kind != Underside.OverEdge) return (hit.Point, hit.Normal);
            // For a start over an edge the spot must be on top: the ray falls from 8 above the
            // underside and may find the upper face of the same piece.
            if (Physics.CastRay(hit.Point + Vector3.UnitY * 8, -Vector3.UnitY, 8, CameraJudge.Solid, out var top)
                && top.Normal.Y > 0.97f && IsFree(top)) return (top.Point, top.Normal);
        }
        throw new InvalidOperationException("no undersides");
    }

    /// <summary>
    /// The ball's centre is 1.5 off the face and its radius 1.2, so the flat face itself stays 0.3
    /// out of reach. One slot is enough, as only zero or not zero matters.
    /// </summary>
    static bool IsFree(in Hit hit) => hit.Object.GetAbove<InstantKillSurface>() == null
        && Physics.OverlapSphere(hit.Point + hit.Normal * 1.5f, 1.2f, CameraJudge.Solid, new Collider[1]) == 0;

    void Hold(Vector2 stick, UndersideFigures figures)
    {
        pad.Stick(stick.X, stick.Y);
        Vector3 before = Spider.VisualRoot!.Position, velocity = default;
        bool? isRight = null;
        bool wasAway = false;
        float other = 0;
        int frames = figures.Frames, turns = 0;
        for (float now = 0; now < Held; now += Tick)
        {
            game.StepFrames();
            var at = Spider.VisualRoot.Position;
            velocity = Vector3.Lerp(velocity, (at - before) / Tick, 0.25f);
            before = at;
            bool walks = Spider.State == BodyMovement.MovementState.Walking && velocity.Length() > 3;
            wasAway |= Up.Y > Corner;
            // Skips the first 0.3 seconds, standing or slow frames, and those not on an underside.
            // What wasAway noted meanwhile is kept for the next frame that counts.
            if (now < Turning || !walks || Up.Y > Below) continue;
            // Back from round a corner, the present way becomes what "forward" means. With the
            // stick pulled back the sign flips, so onward still belongs to a push forward.
            if (wasAway) onward = velocity * stick.Y;
            wasAway = false;
            float off = Turn.Between(velocity.OnPlane(Up), Meant(stick));
            figures.Frames++;
            if (off <= Near) figures.Right++;
            // A way 45 degrees off is neither right nor wrong, so the two shares needn't add up to
            // 100 %.
            if (off > Wrong) figures.Wrong++;
            // Measures how long the verdict has differed from the settled one; a single agreeing
            // frame sets it back to 0. The first verdict to last 0.15 seconds only fills isRight,
            // and each later change counts as a turn.
            other = off <= Wrong == isRight ? 0 : other + Tick;
            if (other < Settled) continue;
            if (isRight != null) turns++;
            (isRight, other) = (off <= Wrong, 0);
        }
        // A hold without a counted frame is left out, so that it doesn't lower the share of those
        // that turn round.
        if (figures.Frames == frames) return;
        figures.Holds++;
        if (turns > 0) figures.Turned++;
    }

    /// <summary>Into the depth and to the right in the picture; but who came there towards the viewer goes on.</summary>
    Vector3 Meant(Vector2 stick)
    {
        Vector3 depth = Turn.Unit(Rig.MainCamera.Transform.Forward.OnPlane(Up)), right = Rig.MainCamera.Transform.Right.OnPlane(Up);
        // If onward points at the viewer, only the stick's forward part is reversed: (0, 1) then
        // means out of the depth, while (1, 0) still means right.
        int side = onward is { } way && Vector3.Dot(way, depth) < 0 ? -1 : 1;
        return depth * (side * stick.Y) + Turn.Unit(right) * stick.X;
    }

    public void Dispose() => game.Dispose();
}
