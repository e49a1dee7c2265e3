namespace Skeinvale;

/// <summary>What a fish becomes of it. Saved rooms and kinds of things follow this order.</summary>
public enum FishFoodType { Default, Big, Small, Fast, Jump, Fly, Color, RGB }

/// <summary>A crumb for fish. In water it hovers, until one comes by that likes it.</summary>
public sealed class FishFood : Component
{
    static readonly PerRun<List<FishFood>> all = new(static () => []);

    public FishFoodType foodType;
    public Particles eatingParticles = null!;

    FloatingObject floating = null!;

    /// <summary>All that lie about in the room.</summary>
    public static IReadOnlyList<FishFood> All => all.Value;

    public FishFoodType FoodType => foodType;
    public bool IsBeingEaten { get; private set; }
    public bool IsInWater => floating.IsUnderWater;

    protected override void Created()
    {
        floating = Object.Get<FloatingObject>()!;
        all.Value.Add(this);
    }

    protected override void Destroyed() => all.Value.Remove(this);

    /// <summary>Nobody else gets it now.</summary>
    public void StartEating()
    {
        IsBeingEaten = true;
        var crumb = Object.Get<MovableObject>()!;
        crumb.LetGo();
        crumb.SetColliderActive(false);
        crumb.GetRigidbody()!.IsKinematic = true;
        eatingParticles.Play();
    }

    /// <summary>The last of it is gone. Its crumbs fly on for a moment.</summary>
    public void Swallow()
    {
        Sounds.Play("event:/game/living_room/fish_eats", Transform.Position);
        eatingParticles.Transform.SetParent(Object.Transform.Parent!, keepPlace: true);
        eatingParticles.Stop();
        eatingParticles.After(2, eatingParticles.Object.Destroy);
        Object.Get<MovableObject>()!.DestroySafely();
    }
}
