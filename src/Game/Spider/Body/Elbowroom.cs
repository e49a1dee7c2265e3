namespace Skeinvale;

/// <summary>Spiders pass through each other. A player's that has come to stand in somebody steps aside, as soon as its stick rests.</summary>
sealed class Elbowroom(BodyMovement spider)
{
    const float Wanted = 2;         // units between their middles
    const float Patience = 0.4f;    // seconds; who is only passing goes on
    const float Haste = 0.3f;       // share of its speed

    readonly Collider[] around = new Collider[8];
    float crowded;

    /// <returns>Whether it goes a little by itself.</returns>
    public bool Make()
    {
        if (spider.State != BodyMovement.MovementState.Walking || GameController.CurrentState == GameController.GameState.Dialogue
            || Nearest() is not { } other)
        {
            crowded = 0;
            return false;
        }
        if ((crowded += Time.Delta) < Patience) return false;
        var away = (spider.Rb.Position - other.Rb.Position).OnPlane(spider.Up);
        spider.Intent.Go(away.Length() > 0.05f ? Turn.Unit(away) : -spider.Forward, Haste);
        return true;
    }

    BodyMovement? Nearest()
    {
        BodyMovement? nearest = null;
        float least = Wanted;
        int count = Physics.OverlapSphere(spider.Rb.Position, Wanted, new(1u << GameLayers.Spider), around);
        for (int i = 0; i < count; i++)
        {
            if (around[i].Object.GetAbove<BodyMovement>() is not { } other || other == spider) continue;
            float distance = Vector3.Distance(other.Rb.Position, spider.Rb.Position);
            if (distance < least) (nearest, least) = (other, distance);
        }
        return nearest;
    }
}
