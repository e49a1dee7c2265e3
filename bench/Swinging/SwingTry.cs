/*
 * Plays one player's attempt to cross a room, as a small state machine that works the pad. Aims
 * leads to Runs and Flies, and from there it goes back and forth between Flies and Swings until
 * Land brings it back to Aims or ends the try. Play asks for the next hold each frame, lets the
 * present state move the thumbs, steps the game and has Watch judge the picture. The constructor
 * already places the spider, and the fields keep the state of a single try, so each object is good
 * for one Play.
 */
namespace Skeinvale.Bench;

/// <summary>One try to cross a room on lines without touching the floor.</summary>
sealed class SwingTry
{
    enum Doing { Aims, Runs, Flies, Swings }

    const float Tick = 1 / 60f, TimeLimit = 25, Floor = 2.5f, Gravity = 40, Steered = 0.6f;

    static readonly LayerMask solid = CameraJudge.Solid;

    readonly HeadlessGame game;
    readonly Skill skill;
    readonly SwingWay way;
    readonly TestPad pad;
    readonly BodyMovement spider;
    readonly WebBuilder web;
    readonly CameraController rig;
    readonly Thumbs hand;
    readonly SwingFigures figures = new() { Tries = 1 };
    readonly float judgement;       // of how far one will fly: 1 is right

    Doing doing;
    /// <summary>
    /// In seconds: now runs through the whole try, since starts again with each state, and meantFor
    /// grows only while the right target stays aimed at. Below zero, jumpAt and releaseIn mean that
    /// nothing is decided yet.
    /// </summary>
    float now, since, meantFor, fastest, releaseIn, jumpAt, pressedAt;
    bool hasSwung, meansToLand, isHeld, hasRisen, isOver;

    public SwingTry(HeadlessGame game, Skill skill, SwingWay way, int seed)
    {
        (this.game, this.skill, this.way, pad) = (game, skill, way, game.Pad(0));
        (spider, rig) = (PlayerManager.MainPlayer!, PlayerManager.MainCameraRig!);
        web = spider.OwnerBuilder!;
        var dice = new Random(seed * 7919);
        hand = new Thumbs(pad, rig, spider, skill, dice, Tick);
        // Moves the start by up to 5 in X and 1 in Z and the heading by up to 10 degrees, so that
        // seeds differ in more than their thumbs.
        Place(way.Start + new Vector3(10 * dice.NextSingle() - 5, 0, 2 * dice.NextSingle() - 1), way.Heading + 20 * dice.NextSingle() - 10);
        judgement = Math.Clamp(1 + hand.Chance() * skill.Timing * 2.2f, 0.6f, 1.6f);
    }

    Vector3 At => spider.Transform.Position;
    Vector3 Velocity => spider.Rb.Velocity;
    bool Flies => spider.State == BodyMovement.MovementState.Jumping;

    void Place(Vector3 at, float heading)
    {
        // The game is used for several tries, so whatever the last one still held must be let go,
        // and a frame must pass, before the spider is placed.
        pad.Stick(0, 0).Look(0, 0).Release("rightTrigger").Release("south");
        game.StepFrames();
        web.Respawn();
        if (Physics.CastSphere(at, 0.3f, -Vector3.UnitY, 60, solid, out var ground)) at = ground.Point + Vector3.UnitY * 0.05f;
        spider.Respawn(at, Turn.Angles(0, heading, 0));
        game.StepFrames(4);
        rig.OnRespawn();
        game.StepFrames(40);
    }

    public SwingFigures Play()
    {
        for (; now < TimeLimit && !isOver; now += Tick, since += Tick)
        {
            var (name, hold) = way.NextHold(At);
            // Compares by path: any object counts that has a part beginning with the hold's name
            // above it or as its own.
            bool isMeant = web.WebTargetActive && web.WebTargetObject is { } target && target.SavedPath.Contains("/" + name);
            meantFor = isMeant ? meantFor + Tick : 0;
            // Standing is a landing only after having flown or swung; while aiming or running it
            // is normal.
            if (!Flies && doing is Doing.Flies or Doing.Swings && !Flies) Land();
            if (isOver) break;
            switch (doing)
            {
                case Doing.Aims: Aim(hold); break;
                case Doing.Runs: Run(hold); break;
                case Doing.Flies: Fly(hold, name); break;
                case Doing.Swings: Swing(hold); break;
            }
            game.StepFrames();
            Watch();
        }
        LetGo();
        return figures;
    }

    void Begin(Doing what) => (doing, since) = (what, 0);

    void Land()
    {
        LetGo();
        meansToLand = false;
        // Whoever touches something while still on the line has been knocked off it. This needs
        // the old state, so Begin comes last.
        if (doing == Doing.Swings) figures.Knocks++;
        isOver = At.Y < Floor;
        // Arriving counts only after a real swing, and then ends the try. A landing elsewhere
        // above the floor leads to a new attempt from there.
        if (hasSwung && way.Arrival.Contains(At)) (isOver, figures.Crossed, figures.Seconds) = (true, 1, now);
        Begin(Doing.Aims);
    }

    void Aim(Vector3 hold)
    {
        pad.Stick(0, 0);
        hand.AimAt(hold);
        // Waits out the reaction, then until the aim is good enough or patience ends. With an Aim
        // of 3, up to 5 degrees off is good enough.
        if (since <= skill.Reaction || (hand.Error > 2 + skill.Aim && since < skill.Patience)) return;
        jumpAt = -1;
        Begin(Doing.Runs);
    }

    void Run(Vector3 hold)
    {
        hand.GoTo(hold);
        hand.AimAt(hold);
        // Jumps at an edge, or after 1.5 seconds without one. Timing shifts the moment, but never
        // to before now.
        if (jumpAt < 0 && (IsEdgeAhead() || since > 1.5f)) jumpAt = now + MathF.Max(0, 0.03f + hand.Chance() * skill.Timing * 0.7f);
        if (jumpAt >= 0 && now >= jumpAt) pad.Press("south");
        if (jumpAt >= 0 && now >= jumpAt + 0.4f)    // there was no room to jump: once more, from elsewhere
        {
            pad.Release("south");
            jumpAt = now + skill.Reaction;
        }
        if (Flies) Begin(Doing.Flies);
    }

    void Fly(Vector3 hold, string name)
    {
        if (since > 0.12f) pad.Release("south");
        hand.GoTo(hasSwung ? way.Goal : hold);
        hand.AimAt(hold);
        // Who sees a landing means to land, and thinks again only when that goes wrong.
        meansToLand = hasSwung && At.Y > way.Goal.Y - 3 && (meansToLand || WouldArrive(margin: 8));
        if (meansToLand) LetGo();
        if (meansToLand || since < skill.Reaction * 0.5f) return;
        // Shoots when the aim has rested on the target, or anyway when time runs short: with a
        // reaction of 0.25, after 0.1 seconds on target or 0.6 in flight.
        if (!isHeld && (meantFor > skill.Reaction * 0.4f || since > skill.Reaction + 0.35f))
        {
            pad.Press("rightTrigger");
            (isHeld, pressedAt) = (true, now);
            figures.Shots++;
        }
        if (isHeld && web.WebActive)
        {
            if (web.WebTargetObject!.SavedPath.Contains("/" + name)) figures.Meant++;
            // Only a target with a Joint on it or above it counts as a swing, and one such hold is
            // enough for the whole try.
            hasSwung |= web.WebTargetObject.GetAbove<Joint>() != null;
            (releaseIn, fastest, hasRisen) = (-1, 0, false);
            Begin(Doing.Swings);
        }
        else if (isHeld && now - pressedAt > 0.3f)
        {
            LetGo();
            // Goes back to half a reaction, so a new shot needn't wait through the first part
            // again.
            since = skill.Reaction * 0.5f;
        }
    }

    /// <summary>
    /// Lets go when the flight would carry one there, when the swing is past its best, or when one has hung for long enough.
    /// </summary>
    void Swing(Vector3 hold)
    {
        pad.Release("south");
        fastest = MathF.Max(fastest, Velocity.Length());
        hand.GoTo(way.Goal);
        // After 0.4 seconds it already looks at the hold that will be next from 60 % of the way to
        // the goal.
        hand.AimAt(since > 0.4f ? way.NextHold(At + (way.Goal - At) * 0.6f).At : hold);
        float towards = Vector3.Dot(Velocity, Turn.Unit((way.Goal - At) with { Y = 0 }));
        hasRisen |= Velocity.Y > 2 && since > 0.5f;
        // Past its best means that it has risen and is now below 40 % of its top speed towards the
        // goal: after 30, less than 12.
        bool isPast = since > 0.3f && towards < fastest * 0.4f && hasRisen;
        if (releaseIn < 0 && ((since > 0.25f && WouldArrive(margin: 4)) || isPast || since > 3.5f))
            releaseIn = MathF.Max(0, skill.Timing * (1 + hand.Chance()));
        // Counts down the delay of the thumb: 0 lets go in this same frame, 0.05 about three
        // frames later.
        if (releaseIn < 0 || (releaseIn -= Tick) >= 0) return;
        LetGo();
        Begin(Doing.Flies);
    }

    void LetGo()
    {
        if (isHeld) pad.Release("rightTrigger");
        isHeld = false;
    }

    void Watch()
    {
        if (!Flies) return;
        figures.Aloft += Tick;
        var seen = rig.MainCamera.ToViewport(spider.VisualRoot!.Position + Vector3.UnitY * 0.8f);
        // Behind the camera, or within 3 % of the picture's border, counts as not seen.
        if (seen.Z <= 0 || seen.X is < 0.03f or > 0.97f || seen.Y is < 0.03f or > 0.97f) figures.Unseen += Tick;
    }

    /// <summary>Whether one would come down at the goal, as one judges it, steering and braking as well as thumbs do.</summary>
    bool WouldArrive(float margin)
    {
        float root = Velocity.Y * Velocity.Y + 2 * Gravity * (At.Y - way.Goal.Y);
        if (At.Y < way.Goal.Y || root < 0) return false;
        // Time to fall to the goal's height: from 20 above without upward speed it is 1 second,
        // and a judgement of 1.2 makes the player believe 1.2.
        float time = (Velocity.Y + MathF.Sqrt(root)) / Gravity * judgement;
        var left = (way.Goal - At) with { Y = 0 };
        // Steering adds the distance that 60 % of the air control gives in that time.
        float steered = margin + spider.Flight.aerialControlSpeedForwardBackwards * time * time / 2 * Steered;
        if ((left - (Velocity with { Y = 0 }) * time).Length() < steered) return true;
        // Behind both goals is a wall: who is too fast lands on that.
        return Vector3.Dot(Velocity, Turn.Unit(left)) is > 8 and var speed && speed * time > left.Length() - margin;
    }

    /// <summary>
    /// Drops a ball 1.7 ahead in the direction of movement; if it meets nothing down to about 4.8
    /// below the spider's position, an edge is near.
    /// </summary>
    bool IsEdgeAhead() =>
        !Physics.CastSphere(At + Vector3.UnitY * 1.5f + Turn.Unit(Velocity with { Y = 0 }) * 1.7f, 0.3f, -Vector3.UnitY, 6, solid, out _);
}
