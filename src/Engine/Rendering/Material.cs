namespace Skeinvale.Engine;

/// <summary>
/// A shader and the values it starts with. Shared and unchanging: <see cref="With(ShaderValue, Vector4)"/> makes another.
/// </summary>
public sealed class Material
{
    /// <summary>Everything built with the mesh kit: painted by its corners, lit by the room.</summary>
    public static readonly Material Lit = new("lit");
    /// <summary>Its own colour whatever the light: markers and signs.</summary>
    public static readonly Material Flat = new("flat");
    public static readonly Material Water = new("water");
    /// <summary>Shows <c>_Texture</c> by its own light: screens and pictures.</summary>
    public static readonly Material Screen = new("screen");

    internal readonly (ShaderValue Name, Vector4 Value)[] Values;
    internal readonly (ShaderValue Name, Texture Picture)[] Textures;

    /// <param name="shader">The name of a .glsl file of the engine or the game.</param>
    public Material(string shader) : this(shader, [], []) { }

    Material(string shader, (ShaderValue, Vector4)[] values, (ShaderValue, Texture)[] textures) =>
        (Shader, Values, Textures) = (shader, values, textures);

    public string Shader { get; }

    public Material With(ShaderValue value, Vector4 to) => new(Shader, [.. Values, (value, to)], Textures);
    public Material With(ShaderValue value, float to) => With(value, new Vector4(to, 0, 0, 0));
    public Material With(ShaderValue value, Color to) => With(value, (Vector4)to);
    public Material With(ShaderValue value, Texture to) => new(Shader, Values, [.. Textures, (value, to)]);
}
