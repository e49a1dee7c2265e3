using static Skeinvale.EnvironmentMaterial;

namespace Skeinvale;

/// <summary>
/// One of the countries that share the great table. Its land sinks and rises; what grows on it goes with it, unless somebody has taken it
/// away.
/// </summary>
public sealed class Country : Component
{
    const float Rooted = 2;         // units: what was carried further off stays in the room

    public SceneObject land = null!;
    /// <summary>All that one sees of the land, from its ground up.</summary>
    public Transform look = null!;

    (MovableObject Thing, Vector3 Home)[] grown = [];

    /// <summary>Land on the great table's top, whose middle is the origin.</summary>
    /// <param name="build">Adds to the country what is loose, to its land what is solid, and to what one sees of the land what moves by
    /// itself.</param>
    public static Template<Country> Of(string name, EnvironmentMat madeOf, Func<MeshKit, Mesh> shape,
        Action<SceneObject, SceneObject, SceneObject> build) => new(name, it =>
    {
        var land = it.Add("land");
        land.Layer = GameLayers.Ground;
        land.MadeOf(madeOf).SolidBlock(Landscape.Width, Landscape.Ground, Landscape.Depth);
        // It shrinks towards its ground, on which everybody goes on standing.
        var look = land.Add("look", new(0, Landscape.Ground, 0));
        var seen = look.Add("shape", new(0, -Landscape.Ground, 0)).Look(name, shape);
        land.Add<SeenAs>(it => it.thing = seen.Get<MeshRenderer>()!);
        build(it, land, seen);
        return it.Add<Country>(country => (country.land, country.look) = (land, look.Transform));
    });

    /// <summary>Something to walk round: solid on the land, it sinks and rises with what is seen of it, and one sees past it.</summary>
    public static SceneObject Stand(SceneObject land, SceneObject seen, string name, Vector3 at, float turn, string look,
        Func<MeshKit, Mesh> shape)
    {
        var thing = seen.Add(name, at, new(0, turn, 0)).Look(look, shape).Get<MeshRenderer>()!;
        var solid = land.Add(name, at, new(0, turn, 0));
        solid.Add<SeenAs>(it => it.thing = thing);
        thing.Object.Add<SeenAs>(it => it.thing = thing);
        return solid;
    }

    protected override void Created() =>
        grown = [.. Object.GetAllBelow<MovableObject>(inactive: true).Select(static it => (it, it.Transform.Position))];

    /// <summary>Until somebody asks for it.</summary>
    public Country Folded()
    {
        land.IsActive = false;
        foreach (var thing in Object.GetAllBelow<MovableObject>()) thing.Object.IsActive = false;
        return this;
    }

    public void Come()
    {
        land.IsActive = true;
        foreach (var (thing, _) in grown)
            if (thing.IsAlive()) thing.Object.IsActive = true;
    }

    /// <summary>As <see cref="Come"/> or <see cref="Leave"/>, with everything where it lay in a saved room.</summary>
    public void Return(bool isHere)
    {
        land.IsActive = isHere;
        foreach (var (thing, home) in grown)
            if (thing.IsAlive()) thing.Object.IsActive = isHere || IsCarriedOff(thing, home);
    }

    static bool IsCarriedOff(MovableObject thing, Vector3 home) => Vector3.Distance(thing.Transform.Position, home) >= Rooted;

    public void Leave()
    {
        foreach (var part in land.GetAllBelow<Collider>())
        {
            WebTools.ReleaseWebTargetingObject(part.Object, playAnimation: true);
            WebTools.ResetModeAnchoredToObject(part.Object);
        }
        land.IsActive = false;
        // What hangs on somebody's thread stays, but no house because somebody sits on its roof.
        foreach (var (thing, home) in grown)
            if (thing.IsAlive() && thing is { MainWebIsAttached: false, HasConnectedWebJoint: false } && !IsCarriedOff(thing, home))
                thing.DisableSafely();
    }
}
