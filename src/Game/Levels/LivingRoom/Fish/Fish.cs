using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>What a saved room's fish had become.</summary>
public struct FishSaveData : IHasId
{
    public string id;
    public bool isInWater;
    public float size, maxVelocity, jumpMultiplier;
    public bool canFly, hasRgbMaterial;
    public int colorIndex;
    /// <summary>False in older files, which hold colours instead.</summary>
    public bool hasColorIndex;
    public Color color1, color2, color3;

    [JsonIgnore] public readonly string Id => id;
}

/// <summary>
/// Swims, eats and is curious. On land it flops, jumps now and then, and is back in the tank when it was left alone for long.
/// </summary>
public sealed partial class Fish : Swimmer, IHasSaveData<FishSaveData>, IInitializable<FishSaveData>
{
    public float flopHeight = 2, jumpHeight = 10;       // units
    public float flopCooldown = 3, jumpCooldown = 10;   // seconds
    public int flopAmountBeforeJump = 5;
    public float maxJumpAngle = 10;                     // degrees from straight up
    public float foodJumpModifier = 1.5f;
    public MeshRenderer meshRenderer = null!;
    /// <summary>The skin it is born with: its own number, or -1 for gold.</summary>
    public int colorIndex = -1;

    public readonly Signal OnFishFed = new(), onFlopPerformedEvent = new(), onJumpPerformedEvent = new();

    const float HighestJump = 2.25f;                    // times as fast as at first: from the floor to the lamps
    const float HomesickAfter = 40, Company = 40;       // seconds on land without a spider so near
    static readonly Puff splash = new("fish splash",
        new ParticleStyle(PerSecond: 0, Burst: 24, Life: 0.8f, Speed: 9, Size: 0.6f, Gravity: 30, Spread: 70)
            { Shape = ParticleShape.Bubble },
        Color.Hex(0xcdeef0));

    float jumpTimer, jumpMultiplier = 1, alone;
    int flopCounter;

    protected override int SkinCount => FishTemplate.Skins;

    protected override void Created()
    {
        base.Created();
        if (colorIndex >= 0) ApplySkin(colorIndex);
        Listen(onEatingFinishedEvent, OnFishFed.Raise);
        if (Object.Get<SpawnableObject>() is { } spawned)
            Listen(spawned.OnSetupDone, () => Scenes.Find<FeedFishQuest>()?.AddFishToList(this));
    }

    protected override void Adapt()
    {
        base.Adapt();
        (flopCounter, jumpTimer, alone) = (0, flopCooldown, 0);
    }

    public override void PhysicsStep()
    {
        FollowWings();
        base.PhysicsStep();
    }

    protected override void StepOnLand()
    {
        if (thing.IsActivelyHeld || IsEating) return;
        if ((jumpTimer -= Time.Step) <= 0)
        {
            bool isFlop = flopCounter < flopAmountBeforeJump;
            (flopCounter, jumpTimer) = isFlop ? (flopCounter + 1, flopCooldown) : (0, jumpCooldown);
            Leap(isFlop ? flopHeight : jumpHeight);
            (isFlop ? onFlopPerformedEvent : onJumpPerformedEvent).Raise();
        }
        bool hasCompany = thing.HasConnectedWebJoint
            || PlayerManager.Instance?.ClosestPlayer(body.Position) is { } spider
                && Vector3.Distance(spider.Transform.Position, body.Position) < Company;
        alone = hasCompany ? 0 : alone + Time.Step;
        if (alone > HomesickAfter) GoHome();
    }

    void Leap(float height)
    {
        var up = Vector3.Transform(Vector3.UnitY,
            Turn.About(Vector3.Transform(Vector3.UnitX, Turn.About(Vector3.UnitY, Chance.Range(0, 360))),
                Chance.Range(0.1f, maxJumpAngle)));
        body.Velocity += up * (MathF.Sqrt(2 * Measures.Gravity * height) * Chance.Range(0.85f, 1) * jumpMultiplier);
        body.AngularVelocity += up * Chance.Range(-8, 8) + Transform.Forward * Chance.Range(-10, 10);
        Sounds.Play("event:/game/living_room/fish_flops", body.Position);
    }

    /// <summary>Nobody knows how it does it.</summary>
    public void GoHome()
    {
        if (Scenes.Find<Aquarium>() is not { } sea) return;
        splash.Fly(body.Position);
        body.Teleport(sea.Transform.ToWorld(AquariumTemplate.OpenWater), Quaternion.Identity);
        body.Hold(default);
        alone = 0;
        Sounds.Play("event:/game/objects/water_splash", body.Position);
    }

    protected override void Become(FishFoodType food)
    {
        if (food == FishFoodType.Default) jumpMultiplier = 1;
        else if (food == FishFoodType.Jump) jumpMultiplier = MathF.Min(jumpMultiplier * foodJumpModifier, HighestJump);
        else if (food == FishFoodType.Fly) atHome = Rests;      // at once
        base.Become(food);
    }

    protected override void ApplySkin(int index)
    {
        (IsRgbMode, colorIndex) = (false, index);
        meshRenderer.Set(ShaderValue.Color, Color.White);
        meshRenderer.Model = FishTemplate.Skin(index);
    }

    protected override void ApplyRainbow() => meshRenderer.Model = FishTemplate.Pale;
    protected override void ShowRainbow(float hue) => meshRenderer.Set(ShaderValue.Color, Color.FromHsv(hue, 0.75f, 1));

    public FishSaveData GetSaveData() => new()
    {
        id = UniqueID.Of(this), isInWater = IsInWater, size = Size, maxVelocity = maxVelocityPC * Speed, jumpMultiplier = jumpMultiplier,
        canFly = CanFly, hasRgbMaterial = IsRgbMode, colorIndex = colorIndex, hasColorIndex = true,
    };

    public void Initialize(FishSaveData saved)
    {
        Restore(saved.size, saved.maxVelocity / maxVelocityPC, saved.canFly);
        jumpMultiplier = float.IsFinite(saved.jumpMultiplier) ? Math.Clamp(saved.jumpMultiplier, 1, HighestJump) : 1;
        ApplySkin(saved.hasColorIndex ? saved.colorIndex : FishTemplate.SkinOf(saved.color1));
        if (!saved.hasRgbMaterial) return;
        IsRgbMode = true;
        ApplyRainbow();
    }
}
