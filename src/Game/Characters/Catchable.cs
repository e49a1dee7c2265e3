namespace Skeinvale;

/// <summary>
/// Eight feet hold on better than anything pulls or pushes. A neighbour who is caught on a thread, or hit hard, lets go of the ground and
/// flies.
/// </summary>
public sealed class Catchable : Component, IFrame, IContacts
{
    public float reluctance = 0.25f;        // seconds of pulling before it lets go
    const float Hop = 9;                    // units a second
    const float HardHit = 4;                // mass times speed
    const float NearEnough = 5;             // units

    BodyMovement body = null!;
    float pulled;

    protected override void Created() => body = Object.Get<BodyMovement>()!;

    public void Frame()
    {
        var catcher = Catcher;
        body.IsDragged = catcher != null;
        if (catcher == null || GameController.CurrentState != GameController.GameState.Playing)
        {
            pulled = 0;
            return;
        }
        var way = catcher.Rb.Position - body.Rb.Position;
        if (body.State != BodyMovement.MovementState.Walking || way.Length() < NearEnough || (pulled += Time.Delta) < reluctance) return;
        pulled = 0;
        body.YeetPlayer(body.Rb.Mass, Turn.Unit(way) * Hop + Vector3.Lerp(Vector3.UnitY, Transform.Up, 0.5f) * Hop);
    }

    void IContacts.ContactBegan(in Contact contact)
    {
        if (contact.Other.Body is not { IsKinematic: false } thing || body.State != BodyMovement.MovementState.Walking) return;
        var push = -contact.RelativeVelocity * thing.Mass;
        if (Vector3.Dot(push, contact.Normal) > HardHit)
            body.YeetPlayer(body.Rb.Mass, Turn.Unit(push) * Math.Clamp(push.Length(), 6, 16) + new Vector3(0, 1.3f * Hop, 0));
    }

    BodyMovement? Catcher => PlayerManager.WhoseThreadHolds(Object);
}
