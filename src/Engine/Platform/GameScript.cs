namespace Skeinvale.Engine;

/// <summary>A game as the engine sees it: its start-up hooks, in their order.</summary>
public abstract class GameScript
{
    /// <summary>Before any object exists: register scenes, reset registries.</summary>
    public virtual void BeforeObjects() { }
    public virtual void BeforeFirstScene() { }
    /// <summary>The first scene's objects exist.</summary>
    public virtual void AfterFirstScene() { }
    public abstract string FirstScene { get; }
}
