namespace Skeinvale.Engine;

/// <summary>Shows a picture, one unit wide and high, standing in the room. Scale its object for other sizes.</summary>
public sealed class SpriteRenderer : MeshRenderer
{
    static readonly ShaderValue shown = new("_Texture");
    static readonly Material sprite = new("sprite");

    Texture? texture;

    public SpriteRenderer()
    {
        Materials = [sprite];
        Shadows = ShadowMode.Off;
        Model = Models.Get("sprite", static _ => Quad());
    }

    public Texture? Picture
    {
        get => texture;
        set
        {
            texture = value;
            if (value != null) Set(shown, value);
        }
    }

    /// <summary>Its front looks back along z, towards whoever looks along z.</summary>
    internal static Mesh Quad()
    {
        var mesh = new Mesh();
        for (int i = 0; i < 4; i++)
        {
            var place = new Vector3((i & 1) - 0.5f, (i >> 1) - 0.5f, 0);
            mesh.Vertices.Add(new Vertex { Position = place, Normal = -Vector3.UnitZ, Color = Vector3.One, Grain = place });
        }
        mesh.Triangles.AddRange([0, 2, 1, 1, 2, 3]);
        return mesh;
    }
}
