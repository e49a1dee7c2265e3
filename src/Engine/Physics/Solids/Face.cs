namespace Skeinvale.Engine;

/// <summary>A flat convex piece of a mesh's surface, its corners clockwise as seen from the front.</summary>
internal sealed record Face(Vector3[] Corners, Vector3 Normal, FaceEdge[] Edges);

/// <summary>What lies beyond the edge that starts at a corner.</summary>
/// <param name="IsSharp">The surface bends away from the front here or ends: things can really touch the edge.</param>
/// <param name="Beyond">The normal of the neighbour; the face's own where the surface ends.</param>
internal readonly record struct FaceEdge(bool IsSharp, Vector3 Beyond);
