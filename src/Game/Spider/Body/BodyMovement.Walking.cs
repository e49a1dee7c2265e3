namespace Skeinvale;

// One physics step on a surface.
public sealed partial class BodyMovement
{
    public float groundSnapDistance = 0.5f;

    void PerformWalking()
    {
        if (JumpButton.Take())
        {
            InitializeJump();
            return;
        }
        if (isPlayer) PushedWeight.Feel();
        else NpcWalk();
        DecideSprint();
        LandingMomentum.RunDown();
        if (moveVector != default) Stance.Stir();
        else Stance.ComeToRest();
        if (moveVector.Y != 0) IsMovingForward = moveVector.Y > 0;

        bool mayRest = !isPlayer && Feelers.HitAmount > 0 && Stance.IsUpright && !Footing.IsLoose
            && moveVector.LengthSquared() < 1e-10f && !WebTouched && !Footing.GroundTargetOrphaned;
        bool climbsLoose = hindrance.Climb();
        if (hindrance.LeapOver()) return;
        WebCarryLog.Feels = !mayRest;
        if (!mayRest) Footing.Find(isLanding: climbsLoose);

        bool isLost = !isPlayer && Footing.GroundTargetOrphaned && Feelers.HitAmount > 0;
        if (isLost && Vector3.Distance(Feelers.HitPoint, rb.Position) > groundSnapDistance) Footing.Leave();
        if (isPlayer && DiesOnGround()) return;
        if (Feelers.HitAmount == 0) EnterJumpingState();
        else
        {
            if (!mayRest) Stance.Renew();
            Stance.MoveThere();
            Footing.Press();
        }
    }

    /// <summary>Turns about the solid middle: a body that turned about its feet would swing into walls.</summary>
    internal void TurnTo(Quaternion rotation) => rb.Face(Quaternion.Normalize(rotation));
}
