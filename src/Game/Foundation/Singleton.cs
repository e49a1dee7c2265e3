namespace Skeinvale;

/// <summary>A manager of which there is one: the first to be created stays, a later one goes with its whole object.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>
{
    static readonly PerRun<T?> instance = new(static () => null);

    /// <summary>Lives on when the scene changes.</summary>
    public bool dontDestroyOnLoad;

    /// <summary>None when no scene holds one, and as soon as it was destroyed.</summary>
    public static T? Instance => instance.Value.OrNull();

    /// <summary>False for a second one, which is gone at this frame's end.</summary>
    protected bool IsInstance => instance.Value == this;

    protected override void Created()
    {
        if (Instance != null)
        {
            Object.Destroy();
            return;
        }
        instance.Value = (T)this;
        if (dontDestroyOnLoad) Object.KeepAcrossScenes();
    }
    /// <summary>Whoever left must not be remembered together with its whole room.</summary>
    protected override void Destroyed()
    {
        if (IsInstance) instance.Value = null;
    }
}
