namespace Skeinvale;

/// <summary>
/// On what is solid of a thing whose looks lie elsewhere, because they move without it. On these looks, too, where they are a part of
/// larger ones: they are a thing of their own.
/// </summary>
public sealed class SeenAs : Component
{
    public MeshRenderer thing = null!;
}
