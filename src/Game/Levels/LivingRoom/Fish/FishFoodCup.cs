namespace Skeinvale;

/// <summary>
/// Crumbs are small, and lie deep. Whoever aims at an open cup means the uppermost one in it, and whoever aims at a shut one its lid.
/// </summary>
public sealed class FishFoodCup : Component, IFrame
{
    public float radius, high;      // units, inside

    const float Patience = 0.25f;   // seconds between looks
    const float Above = 0.4f;       // units over its rim, where a lid would be
    const float Lower = 0.3f;       // units: what lies so much lower is below another

    static readonly LayerMask loose = GameLayers.Loose;

    readonly Collider[] lid = new Collider[1];
    AimedThrough aimed = null!;
    float untilLook;

    protected override void Created() => aimed = Object.Get<AimedThrough>()!;

    public void Frame()
    {
        if ((untilLook -= Time.Delta) > 0) return;
        untilLook = Patience;
        aimed.thing = FindMeant()?.Get<MovableObject>();
    }

    SceneObject? FindMeant()
    {
        if (Physics.OverlapSphere(Transform.ToWorld(new(0, high + Above, 0)), 0.1f, loose, lid) == 0) return FindCrumb()?.Object;
        return lid[0].Object.Get<FishFoodContainerLid>() is { IsOpen: false } tight ? tight.Object : null;
    }

    FishFood? FindCrumb()
    {
        FishFood? uppermost = null;
        float highest = -Lower;
        for (int i = 0; i < FishFood.All.Count; i++)
        {
            var crumb = FishFood.All[i];
            var at = Transform.ToLocal(crumb.Transform.Position);
            if (crumb.IsBeingEaten || at.Y < highest + Lower || at.Y > high || at.X * at.X + at.Z * at.Z > radius * radius) continue;
            (uppermost, highest) = (crumb, at.Y);
        }
        return uppermost;
    }
}
