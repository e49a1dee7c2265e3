namespace Skeinvale.Engine;

/// <summary>The values with which one slot of a renderer is drawn.</summary>
internal sealed class Look
{
    public Material? Material { get; private set; }
    public ShaderSource Shader { get; private set; } = null!;
    /// <summary>As the shader reads them for each thing drawn.</summary>
    public Vector4[] Values { get; private set; } = [];
    public Texture?[] Pictures { get; private set; } = [];
    /// <summary>What is drawn with the same number can share a draw call; -1 = to be found out.</summary>
    public int Kind = -1, KindsAge;
    public bool IsCut { get; private set; }
    public bool IsWorn { get; private set; }

    public void Take(Material material)
    {
        Material = material;
        Shader = ShaderSource.Get(material.Shader);
        Values = Shader.Defaults.ToArray();
        Pictures = Shader.Pictures.Length == 0 ? [] : new Texture?[Shader.Pictures.Length];
        (Kind, IsCut, IsWorn) = (-1, false, false);
        foreach (var (name, value) in material.Values) Set(name, value);
        foreach (var (name, picture) in material.Textures) Set(name, picture);
    }

    /// <summary>Becomes the same, with values of its own.</summary>
    public void Take(Look other)
    {
        if (Values.Length != other.Values.Length) Values = new Vector4[other.Values.Length];
        other.Values.CopyTo(Values, 0);
        if (Pictures.Length != other.Pictures.Length) Pictures = new Texture?[other.Pictures.Length];
        other.Pictures.CopyTo(Pictures, 0);
        (Material, Shader, IsCut, IsWorn, Kind) = (other.Material, other.Shader, other.IsCut, other.IsWorn, -1);
    }

    public bool TryGet(ShaderValue name, out Vector4 now)
    {
        now = default;
        if (!Shader.Fields.TryGetValue(name.Name, out var field)) return false;
        now = field.Read(Values);
        return true;
    }

    public void Set(ShaderValue name, Vector4 to)
    {
        if (!Shader.Fields.TryGetValue(name.Name, out var field)) return;
        field.Write(Values, to);
        bool isCut = IsAnyChanged(Shader.Cutting), isWorn = IsAnyChanged(Shader.Wearing);
        if (isCut != IsCut || isWorn != IsWorn) (IsCut, IsWorn, Kind) = (isCut, isWorn, -1);
    }

    bool IsAnyChanged(string[] names)
    {
        foreach (var name in names)
            if (Shader.Fields[name].Read(Values) != Shader.Fields[name].Read(Shader.Defaults)) return true;
        return false;
    }

    public void Set(ShaderValue name, Texture to)
    {
        int index = Array.IndexOf(Shader.Pictures, name.Name);
        if (index < 0 || Pictures[index] == to) return;
        Pictures[index] = to;
        Kind = -1;
    }
}
