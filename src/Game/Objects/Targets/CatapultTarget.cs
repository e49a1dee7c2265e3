using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Pops up whole, shrinks once it is hit, and is gone when nothing is left of it.</summary>
public sealed class CatapultTarget : Component, IFrame
{
    public float startSize = 2, endSize = 0.5f;
    public float minShrinkDuration = 2, maxShrinkDuration = 3;      // seconds: time for two more hits, then one must look for the next

    public readonly Signal<CatapultTarget> OnTargetHit = new(), OnDeactivate = new();

    float size, shrinkRate;
    bool isShrinking;

    protected override void Enabled()
    {
        isShrinking = false;
        shrinkRate = (endSize - startSize) / Chance.Range(minShrinkDuration, maxShrinkDuration);
        Transform.LocalScale = new Vector3(size = startSize);
    }

    public void Activate() => Object.IsActive = true;

    public void Deactivate()
    {
        Object.Get<MovableObject>()!.DisableSafely();
        OnDeactivate.Raise(this);
    }

    public void TakeHit()
    {
        isShrinking = true;
        OnTargetHit.Raise(this);
    }

    public void Frame()
    {
        if (!isShrinking) return;
        size += shrinkRate * Time.Delta;
        if (size < endSize) Deactivate();
        else Transform.LocalScale = new Vector3(size);
    }

    /// <summary>Rings on a plate. The origin is its middle, its face looks along +z.</summary>
    public static Template<CatapultTarget> Rings() => new("target", static it =>
    {
        it.Look("target", static kit => new Mesh()
                .Add(kit.Plate(Outline.Circle, 1.5f, 0.4f).Paint(Palette.Tomato, Finish.Gloss))
                .Add(kit.Plate(Outline.Circle, 1, 0.1f).Paint(Palette.Cream, Finish.Gloss), new(0, 0, 0.25f))
                .Add(kit.Plate(Outline.Circle, 0.5f, 0.1f).Paint(Palette.Tomato, Finish.Gloss), new(0, 0, 0.35f)))
            .MadeOf(Paper).SolidBox(new(2.6f, 2.6f, 0.4f));
        it.MakeMovable(1).IsKinematic = true;
        return it.Add<CatapultTarget>();
    });
}
