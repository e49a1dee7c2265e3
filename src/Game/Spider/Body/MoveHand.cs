namespace Skeinvale;

/// <summary>What the player's hand asks of a spider: a way, a jump, a sprint.</summary>
sealed class MoveHand(BodyMovement spider)
{
    const float TalkedOut = 0.4f;       // seconds after a talk: who taps on through it has not seen yet that it is over

    readonly ThreadFoot threadFoot = new(spider);
    InputAction? move;
    float talkEnded = float.NegativeInfinity;

    public Vector2 Stick { get; private set; }
    public StickWay Way { get; } = new(spider);

    bool Counts => spider.IsPlayer && spider.CanControl;

    public void Take(InputAction move) => this.move = move;

    public void ReadStick()
    {
        if (move == null || spider.Pilot is { InputIsTouch: true }) return;     // then the stick on the screen steers
        TakeStick(move.Stick);
    }

    public void TakeStick(Vector2 stick) => Stick = Counts ? stick : default;

    public void LetGoOfStick() => Stick = default;

    public void Steer()
    {
        if (spider.Attention.TurnsToSpeaker || (Stick == default && spider.Elbowroom.Make())) return;
        var way = spider.Critter.Way(spider.Brink.Mind(threadFoot.Lead(Way.Find(Stick))));
        if (spider.moveTarget != null) spider.moveTarget.Position = spider.Rb.Position + way * spider.moveTargetDistance;
        spider.Intent.Steer(way, spider.moveTargetDistance);
    }

    public void PressJump() => spider.JumpButton.Press(
        Counts && Time.Now - talkEnded > TalkedOut && !(spider.State == BodyMovement.MovementState.Jumping && spider.WebActive));

    public void EndTalk() => talkEnded = Time.Now;

    public void ReleaseJump()
    {
        spider.JumpButton.Release();
        spider.HeldJump.End();
    }

    public void PressSprint(bool isHeld)
    {
        if (Counts) spider.Sprint.Press(isHeld);
    }

    public void Forget()
    {
        LetGoOfStick();
        spider.Intent.Forget();
        spider.JumpButton.Forget();
        spider.Sprint.Forget();
    }
}
