using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What a thing is made of decides what can become of it.</summary>
public static class Changing
{
    /// <summary>Units per second at which china breaks on the floor: falling from a chair it lives, from a table it doesn't.</summary>
    const float TooFast = 46;
    const float Pop = 0.7f;     // times the mass: each of its pieces leaves a few units a second faster

    public static void MakeChangeable(this SceneObject it, float mass)
    {
        if (it.Get<MeltableObject>() != null) return;
        var madeOf = it.Get<EnvironmentMaterial>()?.Mat ?? Wood;
        if (madeOf is Ceramic or Glass)
        {
            Shattering.Prepare(it);
            it.Add<BreakableObject>(china =>
            {
                (china.breakThreshold, china.breakPopForce) = (mass * TooFast * TooFast, mass * Pop);
                china.breakSound = SoundOf(madeOf);
            });
        }
        if (madeOf is Wood or Paper or Cloth or Grass && it.Get<BurnableObject>() == null) it.Add<BurnableObject>();
        if (madeOf is Ceramic or Glass or Metal) it.Add<CleanableObject>();
    }

    public static string SoundOf(EnvironmentMaterial.EnvironmentMat breaking) => breaking switch
    {
        Glass => "event:/game/objects/break_glass",
        Wood => "event:/game/objects/break_wood",
        _ => "event:/game/objects/break_ceramic",
    };
}
