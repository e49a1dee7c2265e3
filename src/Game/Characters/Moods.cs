namespace Skeinvale;

/// <summary>Whoever stands about shows now and then how they feel, quietly, while somebody is there to see it.</summary>
public sealed class Moods : Component, IFrame
{
    public float rarest = 24, often = 9;    // seconds between two
    public float seenFrom = 26;             // units

    BodyMovement body = null!;
    float patience;

    protected override void Created() => (body, patience) = (Object.Get<BodyMovement>()!, Chance.Range(often, rarest));

    protected override void FirstFrame() => body.emotes.Prepare();

    public void Frame()
    {
        if (body.FacingIntent.LengthSquared() > 0.01f || body.State != BodyMovement.MovementState.Walking || (patience -= Time.Delta) > 0)
            return;
        patience = Chance.Range(often, rarest);
        if (GameController.CurrentState != GameController.GameState.Playing
            || PlayerManager.Instance?.ClosestPlayer(Transform.Position) is not { } player)
            return;
        if (Vector3.DistanceSquared(player.Transform.Position, Transform.Position) < seenFrom * seenFrom)
            body.emotes.PerformRandomIdleEmote();
    }
}
