namespace Skeinvale;

/// <summary>How a spider turns to others: to guests nearby, and to whoever speaks to it.</summary>
sealed class Attention(BodyMovement spider)
{
    const float LongestStepBack = 1;       // second; there may be no room
    const float Inside = 1.2f;             // units
    const float Moved = 1.5f;              // units a speaker may move before one turns after them: many a player comes in a leap
    const float Earshot = 10, Near = 5;    // units: a neighbour who calls from further away comes as near as that
    const float SameGround = 2;            // units above or below
    const float LongestWalk = 5;           // seconds; no way may lead there

    Vector3 place;
    Vector3? faced;     // where the speaker was when it had turned to them
    Transform? who;
    Conversation? heardIn;
    Routine? listening;

    /// <summary>Until then it walks nowhere else.</summary>
    public bool TurnsToSpeaker { get; private set; }
    /// <summary>The place of whom it listens to, as long as the talk lasts.</summary>
    public Vector3? Speaker => heardIn != null && heardIn == Dialogue.Running ? SpeakerAt : null;

    Vector3 SpeakerAt => who.IsAlive() ? who.Position : place;
    Vector3 ToSpeaker => WithinNeck(SpeakerAt - spider.Rb.Position);

    /// <summary>A centipede turns its head no further than its neck goes.</summary>
    Vector3 WithinNeck(Vector3 way) => spider.Critter.centipedeBody?.WithinNeck(way) ?? way;

    /// <summary>Whoever runs up to somebody ends up in them: spiders pass through each other.</summary>
    bool StandsInSpeaker =>
        spider.IsPlayer && spider.State == BodyMovement.MovementState.Walking && ToSpeaker.Length() < spider.talkDistance;

    public void LookAtSomething()
    {
        var here = spider.Rb.Position;
        var offset = spider.lookAtTarget switch
        {
            BodyMovement.LookAtTarget.Player => (Pilot.ClosestPlayer(here)?.Rb.Position ?? here + spider.Forward) - here,
            BodyMovement.LookAtTarget.TargetTransform =>
                spider.lookAtTargetTransform.IsAlive() ? spider.lookAtTargetTransform.Position - here : spider.Forward,
            _ => throw new ArgumentOutOfRangeException(nameof(spider.lookAtTarget)),
        };
        spider.BallOfWool.FaceAhead();
        spider.Intent.StandStill();
        if (offset.Length() >= spider.lookAtDistance || IsFacing(offset)) return;
        TurnTowards(offset);
    }

    /// <summary>Turns to a speaker, and stays so until the talk is over.</summary>
    /// <param name="who">Stands there, and may move.</param>
    public void ListenTo(Vector3 place, Transform? who = null)
    {
        // Also for a turn that has begun: whoever presses on quickly hears the next one already.
        (this.place, this.who, heardIn, faced) = (place, who, Dialogue.Running, null);
        if (listening is not { IsRunning: true }) listening = spider.Run(Listen());
    }

    /// <summary>
    /// Where a neighbour goes who calls somebody from afar; nowhere when they are near. No picture shows two so far apart, or one is tiny.
    /// </summary>
    public Vector3? ComesTo(Vector3 listener)
    {
        var way = spider.Rb.Position - listener;
        return !spider.IsPlayer && way.Length() > Earshot && MathF.Abs(Vector3.Dot(way, spider.Up)) < SameGround
            ? listener + Turn.Unit(way) * Near
            : null;
    }

    IEnumerator<Wait> ComeNear(Vector3 goal)
    {
        const float there = 1.5f;       // units
        TurnsToSpeaker = true;
        var floor = spider.Up;
        for (float left = LongestWalk; left > 0 && IsInTalk && Vector3.Distance(goal, spider.Rb.Position) > there; left -= Time.Delta)
        {
            // Over the edge of a mat, but not up on what stands before the other.
            if (ToSpeaker.Length() < Earshot && Vector3.Dot(floor, spider.Up) < 0.9f) break;
            spider.Follower.Follow(goal - spider.Rb.Position);
            yield return Wait.Frame;
        }
        TurnsToSpeaker = false;
    }

    IEnumerator<Wait> Listen()
    {
        if (Dialogue.Partner == spider.Object && ComesTo(SpeakerAt) is { } near)
        {
            var way = ComeNear(near);
            while (way.MoveNext()) yield return way.Current;
        }
        do
        {
            var turn = FaceSpeaker();
            while (turn.MoveNext()) yield return turn.Current;
            faced = SpeakerAt;
            while (IsInTalk && faced is { } at && Vector3.Distance(at, SpeakerAt) < Moved) yield return Wait.Frame;
        }
        while (IsInTalk);
    }

    static bool IsInTalk => GameController.CurrentState == GameController.GameState.Dialogue;

    IEnumerator<Wait> FaceSpeaker()
    {
        if (IsFacing(ToSpeaker) && !StandsInSpeaker)
        {
            spider.Intent.StandStill();
            yield break;
        }
        TurnsToSpeaker = true;
        spider.BallOfWool.FaceAhead(seconds: 1);
        float steppedBack = 0;
        var floor = spider.Up;
        while (IsInTalk)
        {
            // Who is right in them has nobody to turn to.
            if (!IsFacing(ToSpeaker) && !(StandsInSpeaker && ToSpeaker.Length() < Inside)) TurnTowards(ToSpeaker);
            // Not up a wall, nor over an edge.
            else if (StandsInSpeaker && steppedBack < LongestStepBack && Vector3.Dot(floor, spider.Up) > 0.9f)
            {
                spider.Intent.Go(-spider.Forward, haste: 0.4f);
                steppedBack += Time.Delta;
            }
            else break;
            yield return Wait.Frame;
        }
        TurnsToSpeaker = false;
        spider.Intent.StandStill();
        spider.ResetAllLegs();
    }

    bool IsFacing(Vector3 offset) =>
        Vector3.Dot(offset, spider.Forward) > 0 && MathF.Abs(Vector3.Dot(offset, spider.Right)) < spider.lookAtTolerance;

    void TurnTowards(Vector3 offset) => spider.Intent.TurnAside(Vector3.Dot(offset, spider.Right) * spider.lookAtFactor);
}
