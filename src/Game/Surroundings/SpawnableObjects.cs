namespace Skeinvale;

/// <summary>How each kind of thing is made that can come into being while playing.</summary>
public static class SpawnableObjects
{
    delegate SceneObject Maker(Vector3? at, Quaternion? turned, Action<SceneObject>? prepare);

    static readonly PerRun<Dictionary<SpawnableObjectType, Maker>> makers = new(static () => []);
    static readonly PerRun<Dictionary<SpawnableObjectType, Func<Model?>>> looks = new(static () => []);

    /// <param name="finish">What else a new one gets.</param>
    public static void Register<T>(SpawnableObjectType kind, Template<T> template, Action<SceneObject>? finish = null) where T : Component
    {
        looks.Value[kind] = () =>
        {
            var model = template.Sample.Object.GetBelow<MeshRenderer>()?.Model;
            template.ReleaseSample();
            return model;
        };
        makers.Value[kind] = (at, turned, prepare) => template.Spawn(at: at, turned: turned, prepare: main =>
        {
            var it = main.Object;
            if (it.Get<UniqueID>() == null) it.Add<UniqueID>();
            it.Add<SpawnableObject>(spawned => spawned.spawnableObjectType = kind);
            finish?.Invoke(it);
            prepare?.Invoke(it);
        }).Object;
    }

    /// <summary>Null for a kind that this game does not have.</summary>
    public static Model? LookOf(SpawnableObjectType kind) => looks.Value.GetValueOrDefault(kind)?.Invoke();

    /// <summary>How many there are now. Who wants to know seldom does.</summary>
    public static int CountOf(SpawnableObjectType kind)
    {
        int count = 0;
        foreach (var it in Scenes.FindAll<SpawnableObject>())
            if (it.spawnableObjectType == kind) count++;
        return count;
    }

    /// <summary>A new one, with an id of its own.</summary>
    public static SceneObject? Spawn(SpawnableObjectType kind, Vector3 at, Quaternion? turned = null)
    {
        var it = Make(kind, at, turned, null);
        it?.Get<SpawnableObject>()!.Setup();
        return it;
    }

    /// <summary>One that was saved, with the id it had. Null for a kind that this game does not have.</summary>
    internal static SceneObject? Restore(SpawnableObjectType kind, string id, string name) => Make(kind, null, null, it =>
    {
        it.Name = name;
        it.Get<UniqueID>()!.ForceID(id);
    });

    static SceneObject? Make(SpawnableObjectType kind, Vector3? at, Quaternion? turned, Action<SceneObject>? prepare)
    {
        if (makers.Value.TryGetValue(kind, out var make)) return make(at, turned, prepare);
        Log.Warn($"No SpawnableObjectSO for spawnable type {kind}");
        return null;
    }
}
