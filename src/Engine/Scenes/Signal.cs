namespace Skeinvale.Engine;

/// <summary>What both kinds of signal share: who listens, and for how long.</summary>
public abstract class SignalBase
{
    private protected readonly record struct Listener(Component? Owner, Delegate Given, Delegate Call);

    private protected readonly List<Listener> listeners = [];
    int rounds;
    bool hasGaps;

    internal void Drop(Delegate given)
    {
        for (int i = listeners.Count - 1; i >= 0; i--)
        {
            if (!given.Equals(listeners[i].Given)) continue;
            RemoveAt(i);
            return;
        }
    }

    private protected void Add(Component? owner, Delegate given, Delegate call) =>
        listeners.Add(new Listener(owner ?? given.Target as Component, given, call));

    // During a round places are only emptied, so that nobody is skipped or called twice.
    private protected int Begin()
    {
        rounds++;
        return listeners.Count;
    }

    private protected bool IsCurrentAt(int index)
    {
        if (IsCurrent(listeners[index])) return true;
        if (listeners[index].Given != null) RemoveAt(index);
        return false;
    }

    private protected void End()
    {
        if (--rounds > 0 || !hasGaps) return;
        hasGaps = false;
        listeners.RemoveAll(static listener => listener.Given == null);
    }

    static bool IsCurrent(in Listener listener) => listener.Given != null && listener.Owner is not { IsDead: true };

    void RemoveAt(int index)
    {
        if (rounds == 0)
        {
            listeners.RemoveAt(index);
            return;
        }
        listeners[index] = default;
        hasGaps = true;
    }
}

/// <summary>An event anyone can listen to. A listener goes when its owner is destroyed.</summary>
public sealed class Signal : SignalBase
{
    public void Add(Action listener) => Add(null, listener, listener);

    /// <summary>Listens on behalf of a component: <c>x.Add(tv, t => t.PlayMovie(true))</c>.</summary>
    public void Add<TWho>(TWho who, Action<TWho> call) where TWho : Component => Add(who, call, () => call(who));

    public void Remove(Action listener) => Drop(listener);

    public void Raise()
    {
        int count = Begin();
        for (int i = 0; i < count; i++)
        {
            if (!IsCurrentAt(i)) continue;
            var listener = listeners[i];
            try { ((Action)listener.Call)(); }
            catch (Exception error) { Log.Error(error, listener.Owner); }
        }
        End();
    }
}

/// <summary>An event that carries a value.</summary>
public sealed class Signal<T> : SignalBase
{
    public void Add(Action<T> listener) => Add(null, listener, listener);
    public void Add(Action listener) => Add(null, listener, listener);
    public void Add<TWho>(TWho who, Action<TWho, T> call) where TWho : Component => Add(who, call, (Action<T>)(value => call(who, value)));

    public void Remove(Action<T> listener) => Drop(listener);

    public void Raise(T value)
    {
        int count = Begin();
        for (int i = 0; i < count; i++)
        {
            if (!IsCurrentAt(i)) continue;
            var listener = listeners[i];
            try
            {
                if (listener.Call is Action<T> withValue) withValue(value);
                else ((Action)listener.Call)();
            }
            catch (Exception error) { Log.Error(error, listener.Owner); }
        }
        End();
    }
}
