namespace Skeinvale;

/// <summary>A white thing that takes three coats of paint, and behaves as its colours say until they are washed off.</summary>
/// <remarks>This file keeps its coats. What they do stands in Effects, and how it grows in Size.</remarks>
public sealed partial class ColorableObject : Component, IPhysicsStep
{
    public float brushColorSize = 1;            // of the splashes
    public Vector3 brushColorOffset;

    /// <summary>Plain white until a coat comes. What stands in a room with it has it ready before the first one.</summary>
    public static readonly Material Painted = new("painted");

    static readonly ShaderValue[] brushColorIds = [new("_BrushColor1"), new("_BrushColor2"), new("_BrushColor3")];
    static readonly ShaderValue sizeId = new("_BrushColorSize"), offsetId = new("_BrushColorOffset");

    readonly BrushColorSO?[] appliedColors = new BrushColorSO?[3];
    readonly InstancedMaterials instancedMaterials = new();
    RigidBody rb = null!;
    MovableObject thing = null!;
    Collider[] colliders = [];
    PhysicsMaterial[] originalMaterials = [];
    bool originalUseGravity, originalIsKinematic;

    public IReadOnlyList<BrushColorSO?> AppliedColors => appliedColors;
    public bool HasColorCapacity => FindFreeSlot() >= 0;
    bool IsPainted => Array.Exists(appliedColors, static color => color != null);

    protected override void Created()
    {
        (rb, thing) = (Object.Get<RigidBody>()!, Object.Get<MovableObject>()!);
        colliders = [.. Object.GetAllBelow<Collider>().Where(static collider => !collider.IsTrigger)];
        originalMaterials = Array.ConvertAll(colliders, static collider => collider.Material);
        slides = [.. Object.GetAllBelow<ConfigurableJointScaler>()];
        (originalScale, originalMass) = (Transform.LocalScale, rb.Mass);
        var renderers = Object.GetAllBelow<MeshRenderer>();
        foreach (var renderer in renderers)
            if (renderer.Materials is [var only] && only == Material.Lit) renderer.Materials = [Painted];
        instancedMaterials.Build(renderers);
        instancedMaterials.SetFloat(sizeId, brushColorSize);
        instancedMaterials.SetVector(offsetId, new Vector4(brushColorOffset, 0));
    }

    protected override void Destroyed() => magnets.Value.Remove(this);

    public BrushColorApplyResult ApplyBrushColor(BrushColorSO paint)
    {
        if (paint.IsSolvent)
        {
            RemoveAllBrushColors();
            return BrushColorApplyResult.Applied;
        }
        if (!paint.isStackable && HasColor(paint.brushColor)) return BrushColorApplyResult.DuplicateNonStackable;
        if (!HasColorCapacity) return BrushColorApplyResult.CapReached;
        if (!IsPainted)
        {
            thing.Unpark();
            (originalUseGravity, originalIsKinematic) = (rb.UseGravity, rb.IsKinematic);
        }
        appliedColors[FindFreeSlot()] = paint;
        TakeEffect(paint.brushColor);
        RefreshShaderColors();
        PaintableThings.Instance?.OnPainted.Raise();
        return BrushColorApplyResult.Applied;
    }

    public BrushColor[] Coats => [.. appliedColors.OfType<BrushColorSO>().Select(static paint => paint.brushColor)];

    /// <summary>In a room that comes back. It has the place that it had.</summary>
    public void PaintAgain(BrushColor[] coats)
    {
        foreach (var coat in coats)
            if (Enum.IsDefined(coat)) ApplyBrushColor(BrushColorSO.All[(int)coat]);
        Become(size);
    }

    public void RemoveAllBrushColors()
    {
        if (!IsPainted) return;
        Array.Clear(appliedColors);
        (rb.UseGravity, rb.IsKinematic) = (originalUseGravity, originalIsKinematic);
        EndEffects();
        RefreshShaderColors();
    }

    /// <summary>Takes a colour out of its list, and no more.</summary>
    public void RemoveColor(BrushColor kind)
    {
        for (int i = 0; i < appliedColors.Length; i++)
            if (appliedColors[i]?.brushColor == kind) appliedColors[i] = null;
    }

    public bool HasColor(BrushColor kind) => CountColor(kind) > 0;

    public int CountColor(BrushColor kind)
    {
        int count = 0;
        foreach (var color in appliedColors)
            if (color?.brushColor == kind) count++;
        return count;
    }

    public int CountNetSteps(BrushColor positive, BrushColor negative) => CountColor(positive) - CountColor(negative);

    /// <summary>-1: it is full.</summary>
    public int FindFreeSlot() => Array.IndexOf(appliedColors, null);

    void RefreshShaderColors(float explosiveAlpha = 1)
    {
        for (int i = 0; i < appliedColors.Length; i++)
        {
            var color = appliedColors[i] is { } it
                ? it.webLineColor with { A = it.brushColor == BrushColor.Explosive ? explosiveAlpha : 1 }
                : default;
            instancedMaterials.SetColor(brushColorIds[i], color);
        }
    }
}
