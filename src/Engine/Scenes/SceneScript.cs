namespace Skeinvale.Engine;

/// <summary>A scene as code. <see cref="Build"/> only describes: objects, their fields and their wires.</summary>
public abstract class SceneScript
{
    public abstract void Build(Stage stage);
}

/// <summary>The empty scene that a script fills.</summary>
public sealed class Stage
{
    internal Stage(SceneObject root) => Root = root;

    public SceneObject Root { get; }

    /// <summary>A part of the scene with places and names of its own: a wall, a worktop, what stands on a shelf.</summary>
    public Stage Part(string name, Vector3 at = default, float turn = 0) => new(Root.Add(name, at, new Vector3(0, turn, 0)));

    /// <summary>Where a wall or the ceiling is the floor: whatever is added stands on it.</summary>
    public Stage Part(string name, Vector3 at, Vector3 turn) => new(Root.Add(name, at, turn));

    public T Add<T>(Template<T> template, string name, Vector3 at = default, float turn = 0) where T : Component =>
        Root.Add(template, name, at, new Vector3(0, turn, 0));

    /// <summary>Sets a thing on top of another one; x and z count from the support's origin, in its own directions.</summary>
    public T AddOn<T>(Component support, Template<T> template, string name, float x = 0, float z = 0, float turn = 0) where T : Component
    {
        float top = 0;
        foreach (var surface in support.Object.GetAllBelow<IStandable>(inactive: true))
            if (surface.TopAt(support.Transform, x, z) is { } height) top = MathF.Max(top, height);
        return support.Object.Add(template, name, new Vector3(x, top, z), new Vector3(0, turn, 0));
    }
}

/// <summary>Something with a top that things can be set on while a scene is described.</summary>
internal interface IStandable
{
    /// <summary>Height of the top over a point, in the support's space; null where there is nothing.</summary>
    float? TopAt(Transform support, float x, float z);
}
