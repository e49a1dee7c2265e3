namespace Skeinvale;

/// <summary>On what is solid of a thing whose looks lie elsewhere, because they move without it.</summary>
public sealed class SeenAs : Component
{
    public MeshRenderer thing = null!;
}
