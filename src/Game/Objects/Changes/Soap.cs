namespace Skeinvale;

/// <summary>
/// Washes dishes that come near and wipes off the splats it touches. A sponge or a cloth wipes off splats, too, while it is wet.
/// </summary>
public sealed class Soap : Component, IFrame
{
    const float Reach = 4.5f;               // units from its foot: soap on a spider's back washes, too

    public float cleaningAmount = 1;        // a second: whoever runs over a splash with it wipes it off

    BodiesInside near = null!;

    public float CleaningAmount => cleaningAmount;

    protected override void Created()
    {
        var around = Object.Add("around");
        around.Layer = GameLayers.Trigger;
        near = BodiesInside.Of(around.Add<SphereCollider>(static ball => (ball.IsTrigger, ball.Radius) = (true, Reach)));
    }

    public void Frame()
    {
        foreach (var body in near.Bodies) body.Object.Get<CleanableObject>()?.RemoveDirtAmountAbsolute(cleaningAmount * Time.Delta);
    }

    /// <summary>How much of a splat this wipes off in a second.</summary>
    public static float PowerOf(SceneObject it)
    {
        const float cloth = 0.5f;
        if (it.Get<Soap>() is { } soap) return soap.CleaningAmount;
        return IsCloth(it) && IsWet(it) ? cloth : 0;
    }

    /// <summary>Somebody wipes with it, and it would need water first.</summary>
    public static bool IsDryCloth(SceneObject it) =>
        IsCloth(it) && !IsWet(it) && it.Get<MovableObject>() is { IsUnderPlayerControl: true };

    static bool IsWet(SceneObject it) => it.Get<FloatingObject>() is { IsWet: true };
    public static bool IsCloth(SceneObject it) => it.Get<EnvironmentMaterial>() is { Mat: EnvironmentMaterial.EnvironmentMat.Cloth };
}
