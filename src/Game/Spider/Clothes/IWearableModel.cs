namespace Skeinvale;

/// <summary>A model to wear. Its sample is made when somebody first asks for its slots, and let go when nobody wears it any more.</summary>
public interface IWearableModel
{
    void ReleaseModel();
}

/// <param name="reference">How one is made.</param>
/// <param name="sound">What it is made of, which is heard when it is put on.</param>
public abstract class WearableModel<T>(Template<T> reference, string sound) : IWearableModel where T : CosmeticItem
{
    /// <summary>Makes one to wear.</summary>
    public Template<T> Reference { get; } = reference;
    public string Sound { get; } = sound;

    public void ReleaseModel() => Reference.ReleaseSample();
}

// Each has one that nobody wears, whose slots and defaults can be read.

public sealed class HatSo(Template<Hat> reference, string sound = "") : WearableModel<Hat>(reference, sound)
{
    public Hat hat => Reference.Sample;
}

public sealed class AccessorySo(Template<Accessory> reference, string sound = "") : WearableModel<Accessory>(reference, sound)
{
    public Accessory accessory => Reference.Sample;
}

public sealed class ShoeSo(Template<Shoe> reference, string sound = "") : WearableModel<Shoe>(reference, sound)
{
    public Shoe shoe => Reference.Sample;
}

public sealed class EyeSo(Template<Eye> reference, string sound = "") : WearableModel<Eye>(reference, sound)
{
    public Eye eye => Reference.Sample;
}
