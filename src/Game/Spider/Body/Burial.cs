namespace Skeinvale;

/// <summary>
/// Whoever was pressed into furniture, as by a part that snapped into its place under them, comes out on its nearest side: no jump leads out
/// of there.
/// </summary>
sealed class Burial(BodyMovement spider)
{
    const float Patience = 0.5f, Pause = 0.1f;      // seconds
    const float Deepest = 12, Step = 1;             // units
    const float Body = 0.8f;                        // units around its middle

    static readonly Vector3[] ways = [Vector3.UnitY, Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitY];

    static readonly LayerMask furniture = new(1u << GameLayers.Ground);      // threads begin in its middle

    readonly Collider[] around = new Collider[4];
    float untilFelt, lasts;

    public void Watch()
    {
        if ((untilFelt -= Time.Delta) > 0) return;
        untilFelt = Pause;
        lasts = spider.State == BodyMovement.MovementState.Walking && IsTaken(spider.Rb.WorldCenterOfMass, 0.05f) ? lasts + Pause : 0;
        if (lasts > Patience) ComeOut();
    }

    void ComeOut()
    {
        var middle = spider.Rb.WorldCenterOfMass;
        for (float away = Step; away < Deepest; away += Step)
            foreach (var way in ways)
            {
                var place = middle + way * away;
                if (IsTaken(place, Body) || !Physics.CastRay(place, -way, away, spider.WhatIsGround, out var side)) continue;
                spider.Respawn(side.Point, Turn.FromTo(Vector3.UnitY, side.Normal));
                lasts = 0;
                return;
            }
    }

    /// <summary>By what never moves: a load on its back may well lie in its middle.</summary>
    bool IsTaken(Vector3 place, float radius)
    {
        int count = Physics.OverlapSphere(place, radius, furniture, around);
        for (int i = 0; i < count; i++)
            if (around[i].Body == null) return true;
        return false;
    }
}
