using static Skeinvale.EnvironmentMaterial;

namespace Skeinvale;

/// <summary>Puts the things of the house together: how they look, what they are made of, where they are solid, what they weigh.</summary>
public static class Prop
{
    const float Thuds = 1;      // mass from which a thing raises dust when it falls
    static readonly Puff thud = new("thud",
        new(PerSecond: 0, Burst: 12, Life: 0.7f, Speed: 30, Size: 0.9f, Gravity: -3, Spread: 89) { Radius = 1, Grows = 2.6f, Drag = 0.97f },
        new Color(1, 0.97f, 0.92f, 0.5f));

    /// <summary>Something that can be pushed, pulled and hung up.</summary>
    public static Template<RigidBody> Loose(
        string name, float mass, EnvironmentMat madeOf, Func<MeshKit, Mesh> shape, Action<SceneObject> solid) => new(name, it =>
    {
        it.Look(name, shape).MadeOf(madeOf);
        solid(it);
        return it.MakeLoose(mass);
    });

    /// <summary>Something that stands where it is: furniture, walls, what hangs on them.</summary>
    public static Template<EnvironmentMaterial> Standing(
        string name, EnvironmentMat madeOf, Func<MeshKit, Mesh> shape, Action<SceneObject> solid) => new(name, it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look(name, shape).MadeOf(madeOf);
        solid(it);
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>A wall, a floor, a roof: as <see cref="Standing"/>, and no camera goes behind it.</summary>
    public static Template<EnvironmentMaterial> Side(
        string name, EnvironmentMat madeOf, Func<MeshKit, Mesh> shape, Action<SceneObject> solid) => Standing(name, madeOf, shape, it =>
    {
        solid(it);
        it.Add<RoomSide>();
    });

    /// <summary>Shows a shape. Equal names must mean equal shapes: put every number of the shape into the name.</summary>
    public static SceneObject Look(this SceneObject it, string name, Func<MeshKit, Mesh> shape)
    {
        it.Add<MeshRenderer>(renderer => renderer.Model = Models.Get(name, shape));
        return it;
    }

    /// <summary>As <see cref="Look"/>, for shapes with fur on them.</summary>
    public static SceneObject LookFurry(this SceneObject it, string name, Func<MeshKit, Mesh> shape)
    {
        it.Add<ShellRenderer>(renderer => (renderer.Model, renderer.Shells) = (Models.Get(name, shape), 16));
        return it;
    }

    public static SceneObject MadeOf(this SceneObject it, EnvironmentMat what)
    {
        it.Add<EnvironmentMaterial>(material => material.mat = what);
        return it;
    }

    /// <summary>
    /// Everything loose in the house comes by here: it moves, and breaks, burns or gets dirty as what it is made of does.
    /// </summary>
    public static RigidBody MakeLoose(this SceneObject it, float mass)
    {
        var loose = it.MakeMovable(mass);
        it.MakeChangeable(mass);
        return loose;
    }

    /// <summary>As <see cref="MakeLoose"/>, for what stays as it is.</summary>
    public static RigidBody MakeMovable(this SceneObject it, float mass)
    {
        var loose = it.Add<RigidBody>(body =>
        {
            body.Mass = mass;
            body.LinearDamping = body.AngularDamping = 0.2f;
        });
        it.Add<UniqueID>();
        it.Add<MovableObject>(movable =>
        {
            movable.canBePushed = mass <= Measures.HeaviestPushed;
            movable.collideWithCamera = mass >= Measures.StopsCamera;
            movable.canBecomeKinematic = mass >= Measures.Parks;
            movable.useCenterOfMassAsWebAnchor = true;   // pulled by its top, a tall thing would only fall over
            movable.jointBreakPopForce = 3 * mass;
            if (mass >= Thuds) movable.collisionEffect = thud;
            movable.collisionSound = it.Add<SoundEmitter>(sound =>
            {
                sound.Path = "event:/game/objects/collision";
                sound.Presets =
                [
                    ("collision_material", (float)(it.Get<EnvironmentMaterial>()?.Mat ?? EnvironmentMat.Wood)), ("mass", mass)
                ];
            });
            movable.jointBreakSound = it.Add<SoundEmitter>(static sound => sound.Path = "event:/game/objects/joint_break");
        });
        return loose;
    }

    /// <summary>Sews a loose thing on where it is: also on a wall or a ceiling it carries whoever climbs it.</summary>
    public static RigidBody Fasten(this RigidBody thing)
    {
        thing.IsKinematic = true;
        thing.Object.Get<MovableObject>()!.canBecomeKinematic = false;
        thing.Object.Add<Seam>();
        return thing;
    }
}
