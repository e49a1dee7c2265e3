namespace Skeinvale;

/// <summary>Wipes off the splats it touches. A sponge or a cloth does so too while it is wet.</summary>
public sealed class Soap : Component
{
    public float cleaningAmount = 1;        // a second: whoever runs over a splash with it wipes it off

    public float CleaningAmount => cleaningAmount;

    /// <summary>How much of a splat this wipes off in a second.</summary>
    public static float PowerOf(SceneObject it)
    {
        const float cloth = 0.5f;
        if (it.Get<Soap>() is { } soap) return soap.CleaningAmount;
        return it.Get<FloatingObject>() is { IsWet: true }
            && it.Get<EnvironmentMaterial>() is { Mat: EnvironmentMaterial.EnvironmentMat.Cloth }
            ? cloth
            : 0;
    }
}
