namespace Skeinvale.Engine;

/// <summary>All scene objects of a game and the order in which their moments run.</summary>
internal sealed class SceneWorld
{
    readonly List<SceneObject> doomedObjects = [];
    readonly List<Component> doomedComponents = [];
    readonly List<Component> withoutFirstFrame = [];
    readonly List<Component> batch = [];
    // A scene is created completely before anything of it is enabled, what its creation spawns included.
    List<Component>? starting;
    // While a new scene finds its rest, nothing of it gets a frame yet.
    List<Component>? waiting;
    long arrivals;

    public SceneWorld(FrameClock clock)
    {
        Routines = new RoutineList(clock);
        KeptRoot = new SceneObject(this, "kept");
        SceneRoot = new SceneObject(this, "");
    }

    public readonly RoutineList Routines;
    public readonly SceneObject KeptRoot;
    public SceneObject SceneRoot { get; private set; }

    public readonly MomentList<IPhysicsStep> Steps = new(static c => c.PhysicsStep());
    public readonly MomentList<IFrame> Frames = new(static c => c.Frame());
    public readonly MomentList<ILateFrame> LateFrames = new(static c => c.LateFrame());
    public readonly MomentList<ICamerasPlaced> CamerasPlaced = new(static c => c.CamerasPlaced());

    public bool IsRoot(SceneObject it) => it == SceneRoot || it == KeptRoot;

    /// <summary>
    /// Replaces the scene: the old one ends completely before anything of the new one is created. It runs once it was <see cref="LetIn"/>.
    /// </summary>
    public void Change(SceneObject newRoot, Action newSceneExists)
    {
        Destroy(SceneRoot);
        Bury();
        SceneRoot = newRoot;
        newRoot.IsUnderConstruction = false;
        newSceneExists();
        starting = [];
        Bring(newRoot);
        var created = starting;
        starting = null;
        waiting = [];
        SortByOrder(created);
        foreach (var component in created) Refresh(component);
    }

    public void LetIn()
    {
        var all = waiting!.Distinct();      // some may have been off and on again meanwhile
        waiting = null;
        foreach (var component in all)
            if (component.IsRunning) Include(component);
    }

    /// <summary>Starts everything below an object that has just become part of the scene, or active.</summary>
    public void Bring(SceneObject it)
    {
        if (!it.IsActiveInScene) return;
        var found = Gather(it);
        foreach (var component in found) component.Create();
        foreach (var component in found) Refresh(component);   // while a scene starts, this only puts them in line
    }

    public void Bring(Component component)
    {
        if (!component.Object.IsActiveInScene) return;
        component.Create();
        Refresh(component);
    }

    /// <summary>An object was switched on or off, or moved to a place where that differs.</summary>
    public void Refresh(SceneObject it)
    {
        if (it.IsDead) return;
        if (it.IsActiveInScene) { Bring(it); return; }
        foreach (var component in Gather(it, inactive: true))
        {
            component.RoutineEpoch++;
            Refresh(component);
        }
    }

    public void Refresh(Component component)
    {
        bool shouldRun = !component.IsDead && component.WasCreated && component.IsEnabled && component.Object.IsActiveInScene;
        if (shouldRun == component.IsRunning) return;
        if (shouldRun && starting != null)
        {
            starting.Add(component);
            return;
        }
        if (!shouldRun)
        {
            component.SwitchOff();
            Sweep();
            return;
        }
        component.SwitchOn();
        if (!component.IsRunning) return;
        if (waiting != null) waiting.Add(component);
        else Include(component);
    }

    void Include(Component component)
    {
        long arrival = arrivals++;
        if (!component.HadFirstFrame) withoutFirstFrame.Add(component);
        Steps.Add(component, arrival);
        Frames.Add(component, arrival);
        LateFrames.Add(component, arrival);
        CamerasPlaced.Add(component, arrival);
    }

    /// <summary>First frames come before a component's first step or frame, whichever is earlier.</summary>
    public void RunFirstFrames()
    {
        while (withoutFirstFrame.Count > 0)
        {
            batch.Clear();
            batch.AddRange(withoutFirstFrame);
            withoutFirstFrame.Clear();
            SortByOrder(batch);
            for (int i = 0; i < batch.Count; i++)
                if (batch[i].IsRunning && !batch[i].IsDead) batch[i].BeginFrames();
        }
        batch.Clear();   // or the last to come would never be let go
    }

    /// <summary>Counts at once for everybody else; its last moments come at the frame's end.</summary>
    public void Destroy(SceneObject it)
    {
        if (it.IsDead) return;
        if (!IsRoot(it)) SendRidersHome(it);
        doomedObjects.Add(it);
        Kill(it);
        Sweep();
    }

    /// <summary>Moves everybody who only rides on an object, or on something below it, to their homes.</summary>
    public void SendRidersHome(SceneObject it)
    {
        while (SendHome(it.Transform, it.Transform)) { }   // who is at home on a rider can follow once that has gone
    }

    static bool SendHome(Transform below, Transform leaving)
    {
        bool isAnyGone = false;
        for (int i = below.ChildCount - 1; i >= 0; i--)
        {
            var child = below.Child(i);
            if (SendHome(child, leaving)) isAnyGone = true;
            if (child.Object.Home is not { } home || home.IsWithin(leaving)) continue;
            child.Parent = home.IsAlive() ? home : null;
            isAnyGone = true;
        }
        return isAnyGone;
    }

    public void Destroy(Component component)
    {
        if (component.IsDead) return;
        if (component is Transform) throw new InvalidOperationException("A transform goes with its object: destroy that.");
        component.Die();
        doomedComponents.Add(component);
        Sweep();
    }

    /// <summary>Gives what was destroyed its last moments.</summary>
    public void Bury()
    {
        for (int i = 0; i < doomedComponents.Count; i++)
        {
            doomedComponents[i].Conclude();
            doomedComponents[i].Object.Components.Remove(doomedComponents[i]);
        }
        doomedComponents.Clear();
        for (int i = 0; i < doomedObjects.Count; i++)
        {
            foreach (var component in Gather(doomedObjects[i], inactive: true, dead: true)) component.Conclude();
            doomedObjects[i].Transform.Attach(null);
        }
        doomedObjects.Clear();
    }

    public T? Find<T>(bool inactive) where T : class => SceneRoot.GetBelow<T>(inactive) ?? KeptRoot.GetBelow<T>(inactive);

    public void FindAll<T>(List<T> into, bool inactive) where T : class
    {
        SceneRoot.GetAllBelow(into, inactive);
        KeptRoot.GetAllBelow(into, inactive);
    }

    void Sweep()
    {
        Steps.Sweep();
        Frames.Sweep();
        LateFrames.Sweep();
        CamerasPlaced.Sweep();
    }

    static void Kill(SceneObject it)
    {
        it.IsDead = true;
        foreach (var component in it.Components)
            if (!component.IsDead) component.Die();
        for (int i = 0; i < it.Transform.ChildCount; i++)
            if (!it.Transform.Child(i).Object.IsDead) Kill(it.Transform.Child(i).Object);
    }

    static List<Component> Gather(SceneObject it, bool inactive = false, bool dead = false)
    {
        var found = new List<Component>();
        Visit(it);
        SortByOrder(found);
        return found;

        void Visit(SceneObject at)
        {
            if (!dead && at.IsDead || !inactive && !at.IsActive) return;
            found.AddRange(at.Components);
            for (int i = 0; i < at.Transform.ChildCount; i++) Visit(at.Transform.Child(i).Object);
        }
    }

    static void SortByOrder(List<Component> components)
    {
        bool isSorted = true;
        for (int i = 1; i < components.Count && isSorted; i++) isSorted = components[i - 1].RunOrder <= components[i].RunOrder;
        if (isSorted) return;
        var sorted = components.OrderBy(static component => component.RunOrder).ToArray();   // keeps equals as they stand
        components.Clear();
        components.AddRange(sorted);
    }
}
