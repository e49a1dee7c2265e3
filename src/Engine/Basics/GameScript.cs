using System.Text.Json.Serialization.Metadata;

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
    /// <summary>Which edition this is, where there are several.</summary>
    public virtual string Edition => "";
    /// <summary>The game's own saved types: a JsonSerializerContext with one JsonSerializable line for each.</summary>
    public virtual IJsonTypeInfoResolver? SavedTypes => null;
}
