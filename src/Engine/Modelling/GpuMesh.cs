namespace Skeinvale.Engine;

/// <summary>A run of triangles in the shared index buffer. Those that shine come last and throw no shadow.</summary>
/// <param name="Mesh">The number that each of its corners knows; 0 = there were none left.</param>
internal readonly record struct MeshPart(int Id, int Mesh, int First, int Count, int Casting);

/// <summary>Where a mesh lies on the graphics card, for each of its slots: what is solid, see-through and hairy.</summary>
internal sealed class GpuMesh
{
    public required (MeshPart Solid, MeshPart Glass, MeshPart Hair)[] Slots;
    public required int Number, FirstVertex, Vertices, FirstIndex, Indices;
    /// <summary>
    /// Its large flat sides that nobody sees through, four corners each, the last one twice in a triangle: what lies behind them is hidden.
    /// </summary>
    public required Vector3[] Sides;
    /// <summary>In the model's units. A model without any may still get hair from its shader: about so much.</summary>
    public required float LongestHair;
}
