namespace Skeinvale;

/// <summary>A sound that a scene has chosen for a purpose; empty when it chose none.</summary>
public readonly record struct SoundReference(string? Path)
{
    public static implicit operator SoundReference(string path) => new(path);
}
