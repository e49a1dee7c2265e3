namespace Skeinvale;

/// <summary>One thing that the toy printer can make: its name and picture, its ghost on the bed, and the thing itself.</summary>
public sealed class Blueprint3DModelSo
{
    static readonly Material printed = new("printed"), light = new("hologram");

    readonly Func<MeshKit, Mesh> shape;
    readonly PerRun<Texture?> sprite = new(static () => null);

    /// <param name="name">The key of its name.</param>
    /// <param name="solid">Unless it is solid all around its shape.</param>
    public Blueprint3DModelSo(SpawnableObjectType kind, string name, Func<MeshKit, Mesh> shape, Action<SceneObject>? solid = null,
        float mass = 0.6f,
        MagneticObjectType fits = MagneticObjectType.None)
    {
        (this.shape, Kind, modelName) = (shape, kind, name);
        solid ??= it => Stand(it, name, shape);
        model = new(name, it =>
        {
            it.Look(name, shape).MadeOf(EnvironmentMaterial.EnvironmentMat.Plastic);
            it.Get<MeshRenderer>()!.Materials = [printed];
            solid(it);
            it.MakeMovable(mass);
            if (fits != MagneticObjectType.None) it.FitsSocket(fits);
            return it.Add<PrintableObject>(static thing => thing.AutoSetupMeshRenderers());
        });
        hologram = new($"ghost of {name}", it => it.Look(name, shape).Get<MeshRenderer>()!.MadeOfLight());
    }

    /// <summary>Solid all around its shape, and on a flat foot, as prints are: round ones don't rock.</summary>
    static void Stand(SceneObject it, string name, Func<MeshKit, Mesh> shape)
    {
        const float wide = 0.62f, high = 0.4f, below = 0.03f;
        var around = Models.Get(name, shape).Bounds;
        it.SolidHull(name, shape)
            .SolidBox(new(around.Size.X * wide, high, around.Size.Z * wide), around.Center with { Y = around.Min.Y + high / 2 - below });
    }

    public SpawnableObjectType Kind { get; }
    public readonly string modelName;
    public readonly Template<PrintableObject> model;
    public readonly Template<MeshRenderer> hologram;
    public float printTime = 8;         // seconds

    public Texture ModelSprite => sprite.Value ??= ThingPicture.Of(Shape);
    public Model Shape => Models.Get(modelName, shape);


    internal static Material PrintingMaterial => printed;
    internal static Material Light => light;
}

static class Ghosts
{
    public static MeshRenderer MadeOfLight(this MeshRenderer it)
    {
        (it.Materials, it.Shadows) = ([Blueprint3DModelSo.Light], ShadowMode.Off);
        return it;
    }
}
