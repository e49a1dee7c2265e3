namespace Skeinvale.Engine;

/// <summary>A thing in the scene: a name, a place and the components that make it behave.</summary>
public sealed class SceneObject
{
    internal readonly SceneWorld World;
    internal readonly List<Component> Components = [];
    bool isActive = true;
    bool isUnderConstruction;
    int layer;

    internal SceneObject(SceneWorld world, string name)
    {
        World = world;
        Name = SavedPath = name;
        Transform = new Transform { Object = this };
        Components.Add(Transform);
    }

    internal SceneObject(SceneObject above, string name) : this(above.World, name)
    {
        SavedPath = $"{above.SavedPath}/{name}";
        layer = above.Layer;
        Transform.Attach(above.Transform);
    }

    public string Name { get; set; }

    /// <summary>
    /// The names from the scene down to where it was built, wherever it may have gone since: ids of saved things come from it.
    /// </summary>
    public string SavedPath { get; }

    public string Tag { get; set; } = "";

    public int Layer
    {
        get => layer;
        set
        {
            if (layer == value) return;
            layer = value;
            Transform?.Watcher?.LayerChanged();
        }
    }

    public Transform Transform { get; }

    public bool IsActive
    {
        get => isActive;
        set
        {
            if (isActive == value) return;
            if (!value && !IsUnderConstruction) World.SendRidersHome(this);
            isActive = value;
            if (!IsUnderConstruction) World.Refresh(this);
        }
    }

    public bool IsActiveInScene
    {
        get
        {
            for (var at = this; ; at = at.Transform.Parent.Object)
            {
                if (!at.isActive) return false;
                if (at.Transform.Parent == null) return World.IsRoot(at);
            }
        }
    }

    /// <summary>
    /// For riders, such as a spider on what it stands on: when something above them is destroyed or switched off,
    /// they go back here first instead of going down with it.
    /// </summary>
    public Transform? Home { get; set; }

    /// <summary>An empty child.</summary>
    public SceneObject Add(string name, Vector3 at = default, Vector3 turn = default)
    {
        var child = new SceneObject(this, name);
        child.Transform.LocalPosition = at;
        if (turn != default) child.Transform.LocalAngles = turn;
        return child;
    }

    /// <summary>A child built from a template; returns its main component.</summary>
    public T Add<T>(Template<T> template, string name, Vector3 at = default, Vector3 turn = default) where T : Component =>
        template.Build(this, name, child =>
        {
            child.LocalPosition = at;
            if (turn != default) child.LocalAngles = turn;
        }, null);

    /// <summary>A component; <paramref name="set"/> gives it its values before it is created.</summary>
    public T Add<T>(Action<T>? set = null) where T : Component, new()
    {
        var component = new T { Object = this };
        Components.Add(component);
        set?.Invoke(component);
        if (!IsUnderConstruction) World.Bring(component);
        return component;
    }

    /// <summary>The first component or interface of this kind on this object.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in Components)
            if (component is T found && !component.IsDead) return found;
        return null;
    }

    /// <summary>The nearest at or above, on inactive objects too.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var at = Transform; at != null; at = at.Parent)
            if (at.Object.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The first at or below.</summary>
    public T? GetBelow<T>(bool inactive = false) where T : class
    {
        if (IsDead || (!inactive && !isActive)) return null;
        if (Get<T>() is { } own) return own;
        for (int i = 0; i < Transform.ChildCount; i++)
            if (Transform.Child(i).Object.GetBelow<T>(inactive) is { } found) return found;
        return null;
    }

    /// <summary>All at or below, in a new list.</summary>
    public List<T> GetAllBelow<T>(bool inactive = false) where T : class
    {
        var all = new List<T>();
        GetAllBelow(all, inactive);
        return all;
    }

    /// <summary>Adds all at or below to a list.</summary>
    public void GetAllBelow<T>(List<T> into, bool inactive = false) where T : class
    {
        if (IsDead || (!inactive && !isActive)) return;
        foreach (var component in Components)
            if (component is T found && !component.IsDead) into.Add(found);
        for (int i = 0; i < Transform.ChildCount; i++) Transform.Child(i).Object.GetAllBelow(into, inactive);
    }

    /// <summary>Gives news to every running component that wants them. One that throws is logged, and the others still hear.</summary>
    internal void Tell<TListener, TNews>(TNews news, Action<TListener, TNews> how) where TListener : class
    {
        for (int i = 0; i < Components.Count; i++)
        {
            var component = Components[i];
            if (component is not TListener listener || !component.IsRunning || component.IsDead) continue;
            try { how(listener, news); }
            catch (Exception error) { Log.Error(error, component); }
        }
    }

    /// <summary>Lives on when the scene changes. Such objects carry no bodies.</summary>
    public void KeepAcrossScenes() => Transform.SetParent(World.KeptRoot.Transform, keepPlace: true);

    public void Destroy() => World.Destroy(this);

    public override string ToString() => Name;

    internal bool IsDead { get; set; }

    /// <summary>True while it or something above it is still being described: nothing of it runs yet.</summary>
    internal bool IsUnderConstruction
    {
        get
        {
            for (var at = Transform; at != null; at = at.Parent)
                if (at.Object.isUnderConstruction) return true;
            return false;
        }
        set => isUnderConstruction = value;
    }
}
