namespace Skeinvale;

/// <summary>
/// Whoever was pressed into furniture, as by a part that snapped into its place under them, comes out on its nearest side: no jump leads
/// out of there.
/// </summary>
sealed class Burial(BodyMovement spider)
{
    const float Patience = 0.5f, Pause = 0.1f;      // seconds
    const float Deepest = 12, Step = 1;             // units
    const float Body = 0.8f;                        // units around its middle

    static readonly Vector3[] ways = [Vector3.UnitY, Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitY];
    static readonly LayerMask furniture = new(1u << GameLayers.Ground);      // threads begin in its middle

    readonly Collider[] around = new Collider[8];
    readonly Hit[] between = new Hit[12];
    Vector3 free;       // its middle when it was last in nothing
    float untilFelt, lasts;

    public void Watch()
    {
        if ((untilFelt -= Time.Delta) > 0) return;
        untilFelt = Pause;
        var middle = spider.Rb.WorldCenterOfMass;
        bool isIn = IsTaken(middle, 0.05f);
        if (!isIn) free = middle;
        lasts = isIn && spider.State == BodyMovement.MovementState.Walking ? lasts + Pause : 0;
        if (lasts > Patience) ComeOut(middle);
    }

    void ComeOut(Vector3 middle)
    {
        for (float away = Step; away < Deepest; away += Step)
            foreach (var way in ways)
            {
                var place = middle + way * away;
                if (IsTaken(place, Body) || IsBehindHouse(place)
                    || !Physics.CastRay(place, -way, away, spider.WhatIsGround, out var side)) continue;
                spider.Respawn(side.Point, Turn.FromTo(Vector3.UnitY, side.Normal));
                lasts = 0;
                return;
            }
    }

    /// <summary>Out of a wall there are two ways, and one leads behind the wallpaper.</summary>
    bool IsBehindHouse(Vector3 place)
    {
        int count = Physics.CastRay(free, place - free, Vector3.Distance(free, place), furniture, between);
        for (int i = 0; i < count; i++)
            if (RoomSide.Has(between[i].Collider)) return true;
        return false;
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
