namespace Skeinvale;

/// <summary>A cushion that gives way and lights up when a thread hits it.</summary>
public sealed class SpecialCouchGridCell : Component
{
    public MeshRenderer meshRenderer = null!;
    public Vector3 size;        // units, of its cloth
    public int index;

    SpecialCouch couch = null!;
    bool isActive;

    protected override void Created() => couch = Object.GetAbove<SpecialCouch>()!;

    public bool Has(Vector3 place)
    {
        var at = Vector3.Abs(Transform.ToLocal(place)) * 2;
        return at.X <= size.X && at.Y <= size.Y && at.Z <= size.Z;
    }

    public void ActivateGridCell()
    {
        if (isActive || couch.PuzzleSolved) return;
        isActive = true;
        Sounds.Play("event:/game/living_room/couch_cushion", Transform.Position);
        Wriggle();
        couch.InputCode(index);
    }

    public void Wriggle() => Tween.Punch(meshRenderer.Transform, new(-0.06f, -0.1f, -0.4f), 0.5f, swings: 3);

    public void ResetGridCell() => isActive = false;

    public Material GetMaterial() => meshRenderer.Materials[0];

    public void SetMaterial(Material material)
    {
        if (GetMaterial() != material) meshRenderer.Materials = [material];
    }
}
