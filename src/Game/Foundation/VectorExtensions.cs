namespace Skeinvale;

/// <summary>What the spider needs of vectors again and again.</summary>
public static class VectorExtensions
{
    /// <summary>The part of a vector that lies in the plane with this normal.</summary>
    public static Vector3 OnPlane(this Vector3 v, Vector3 normal)
    {
        float square = normal.LengthSquared();
        return square < float.Epsilon ? v : v - normal * (Vector3.Dot(v, normal) / square);
    }
}
