namespace Skeinvale;

/// <summary>On a thing that came into being while playing: a saved room makes it again from its kind.</summary>
public sealed class SpawnableObject : Component
{
    public SpawnableObjectType spawnableObjectType;

    public readonly Signal OnSetupDone = new();

    /// <summary>Once, by whoever made it.</summary>
    public void Setup()
    {
        Object.Get<UniqueID>()?.GenerateNewID();
        OnSetupDone.Raise();
    }
}
