using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>What a saved room's shroomp had become.</summary>
public struct ShroompSaveData : IHasId
{
    public string id;
    public bool isInWater;
    public float size, maxGroundVelocity, maxSwimVelocity;
    public bool canFly, hasRgbMaterial;
    public Color color1, color2;

    [JsonIgnore] public readonly string Id => id;
}

/// <summary>Half mushroom, half swimmer: runs about on land as shmoops do, swims as fish do, and eats with both.</summary>
public sealed class Shroomp : Swimmer, IHasSaveData<ShroompSaveData>, IInitializable<ShroompSaveData>
{
    public float maxGroundVelocityMobile = 3;       // units per second
    public MeshRenderer top = null!, bottom = null!;
    public Color defaultColor = Color.Hex(Palette.Coral);

    Shmoop legs = null!;
    Color color1, color2;
    bool floatsOn;      // plain food undoes that only where it next comes out of the water

    protected override int SkinCount => 1;

    protected override void Created()
    {
        base.Created();
        legs = Object.Get<Shmoop>()!;
        legs.strollSpeed = maxGroundVelocityMobile;
        legs.patience = float.PositiveInfinity;     // nobody drives it anywhere: it likes to be carried about
        ApplySkin(-1);
    }

    protected override bool Floats => CanFly || floatsOn;

    protected override void ExitWater()
    {
        if (!IsInWater) floatsOn = false;
        base.ExitWater();
    }

    protected override void Adapt()
    {
        base.Adapt();
        legs.IsEnabled = !Swims;
    }

    protected override void StepOnLand() => legs.IsEnabled = !IsEating;

    protected override void Become(FishFoodType food)
    {
        floatsOn |= CanFly;
        base.Become(food);
        legs.strollSpeed = maxGroundVelocityMobile * Speed;
    }

    /// <summary>Its cap in any soft colour, its stalk paler.</summary>
    protected override void ApplySkin(int index)
    {
        IsRgbMode = false;
        var hsv = index < 0 ? defaultColor.ToHsv() : new Vector3(Chance.Range(0, 1f), Chance.Range(0.5f, 0.7f), Chance.Range(0.7f, 0.9f));
        Paint(Color.FromHsv(hsv.X, hsv.Y, hsv.Z), Color.FromHsv(hsv.X, 0.42f, 1));
    }

    void Paint(Color above, Color below)
    {
        (color1, color2) = (above, below);
        top.Set(ShaderValue.Color, above);
        bottom.Set(ShaderValue.Color, below);
    }

    protected override void ApplyRainbow() { }

    protected override void ShowRainbow(float hue)
    {
        top.Set(ShaderValue.Color, Color.FromHsv(hue, 0.75f, 1));
        bottom.Set(ShaderValue.Color, Color.FromHsv(hue, 0.35f, 1));
    }

    public ShroompSaveData GetSaveData() => new()
    {
        id = UniqueID.Of(this), isInWater = Swims, size = Size, maxGroundVelocity = legs.strollSpeed,
        maxSwimVelocity = maxVelocityPC * Speed, canFly = CanFly, hasRgbMaterial = IsRgbMode, color1 = color1, color2 = color2,
    };

    public void Initialize(ShroompSaveData saved)
    {
        floatsOn = saved.isInWater;
        Restore(saved.size, saved.maxSwimVelocity / maxVelocityPC, saved.canFly);
        legs.strollSpeed = maxGroundVelocityMobile * Speed;
        Paint(saved.color1, saved.color2);
        IsRgbMode = saved.hasRgbMaterial;
    }
}
