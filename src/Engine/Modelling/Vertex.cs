using System.Runtime.InteropServices;

namespace Skeinvale.Engine;

/// <summary>One corner of a mesh, as the shaders read it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public Vector3 Position;
    public Vector3 Normal;
    /// <summary>Linear, not sRGB.</summary>
    public Vector3 Color;
    /// <summary>The place inside its part, so that wood grain and weave stick to it when the part moves.</summary>
    public Vector3 Grain;
    /// <summary>The <see cref="Engine.Finish"/>, plus the length of its fur (0 to 0.95 units) behind the point.</summary>
    public float Finish;
}

/// <summary>What a surface is made of: the shader draws each from noise, without textures.</summary>
public enum Finish
{
    Plain, Wood, Gloss, Metal, Cloth, Plastic, Paper, Fur, Glow, Tile, Planks, Wallpaper, Glass, Thread, Leaf, Eye, Rug,
}
