using System.Runtime.InteropServices;

namespace Skeinvale.Engine;

/// <summary>One corner of a mesh, as the shaders read it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    internal const float ShortestFur = 0.012f, LongestFur = 0.95f;

    public Vector3 Position;
    public Vector3 Normal;
    /// <summary>Linear, not sRGB.</summary>
    public Vector3 Color;
    /// <summary>The place inside its part, so that wood grain and weave stick to it when the part moves.</summary>
    public Vector3 Grain;
    /// <summary>The <see cref="Engine.Finish"/>, plus the length of its fur (0 to 0.95 units) behind the point.</summary>
    public float Finish;

    /// <summary>Hair grows with the thing it grows on.</summary>
    internal static float ScaleFur(float finish, float scale)
    {
        float kind = MathF.Floor(finish), length = finish - kind;
        return length == 0 ? finish : kind + Math.Clamp(length * scale, ShortestFur, LongestFur);
    }
}

/// <summary>What a surface is made of: the shader draws each from noise, without textures.</summary>
public enum Finish
{
    Plain, Wood, Gloss, Metal, Cloth, Plastic, Paper, Fur, Glow, Tile, Planks, Wallpaper, Glass, Thread, Leaf, Eye, Rug,
}
