namespace Skeinvale.Engine;

/// <summary>A scene on its way. Progress 1 means it runs and its objects were created.</summary>
public sealed class SceneLoad : IAwaited
{
    internal SceneLoad(string name) => Name = name;

    public string Name { get; }
    public float Progress { get; internal set; }
    public bool IsDone => Progress >= 1 || Error != null;
    /// <summary>Why the scene could not be built; the old one goes on running then.</summary>
    public Exception? Error { get; internal set; }
    bool IAwaited.IsOver => IsDone;
}

/// <summary>Builds scenes, on a worker thread when there is a picture to keep moving, and swaps them at a frame's end.</summary>
internal sealed class SceneLoader(Session session)
{
    readonly Dictionary<string, Func<SceneScript>> scripts = [];
    SceneLoad? load;
    Task<SceneObject>? building;
    SceneObject? built;
    string? switchTo;

    public readonly Signal<string> OnLoaded = new();
    public string Current { get; private set; } = "";

    public void Register(string name, Func<SceneScript> script) => scripts[name] = script;
    public bool Exists(string name) => scripts.ContainsKey(name);

    public void Switch(string name)
    {
        Check(name);
        switchTo = name;
    }

    public SceneLoad Load(string name)
    {
        Check(name);
        if (load is { IsDone: false }) throw new InvalidOperationException($"{name} cannot load while {load.Name} is loading.");
        load = new SceneLoad(name);
        built = null;
        // Games without a picture build in place: nothing then depends on how fast a worker thread is.
        building = session.HasPicture ? session.Work(() => Build(name)) : BuildNow(name);
        return load;
    }

    /// <summary>At a frame's end: brings a background load forward and makes the change when all is ready.</summary>
    public void Advance()
    {
        if (switchTo is { } name)
        {
            switchTo = null;
            Activate(name, Build(name));
        }
        if (load is not { IsDone: false } || building is not { IsCompleted: true }) return;
        if (building.IsFaulted)
        {
            load.Error = building.Exception!.InnerException ?? building.Exception;
            Log.Error($"Scene {load.Name} could not be built: {load.Error}");
            return;
        }
        built ??= building.Result;
        float ready = 1;
        foreach (var service in session.Services) ready = MathF.Min(ready, service.Prepare(built));
        load.Progress = 0.1f + 0.85f * ready;
        if (ready < 1) return;
        Activate(load.Name, built);
        built = null;
        building = null;
        // What the making took, three times what stays, goes back while the loading picture still covers all. In play nothing would collect it.
        if (session.HasPicture) GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        load.Progress = 1;
    }

    public void Start(string name, SceneScript script) => Activate(name, Build(name, script));

    void Check(string name)
    {
        if (!Exists(name)) throw new ArgumentException($"There is no scene named {name}.", nameof(name));
    }

    Task<SceneObject> BuildNow(string name)
    {
        try { return Task.FromResult(Build(name)); }
        catch (Exception error) { return Task.FromException<SceneObject>(error); }
    }

    SceneObject Build(string name) => Build(name, scripts[name]());

    SceneObject Build(string name, SceneScript script)
    {
        var root = new SceneObject(session.World, name) { IsUnderConstruction = true };
        script.Build(new Stage(root));
        return root;
    }

    void Activate(string name, SceneObject root)
    {
        foreach (var service in session.Services) service.SceneEnds();
        session.World.Change(root, () =>
        {
            Current = name;
            session.Clock.SceneChanged();
            foreach (var service in session.Services) service.SceneBegins();
        }, () =>
        {
            foreach (var service in session.Services) service.SceneStarted();
            OnLoaded.Raise(name);
        });
    }
}
