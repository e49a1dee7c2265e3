namespace Skeinvale;

/// <summary>
/// Something that is on or off, as spiders leave it: a lever, a slide, a button. Scenes wire to it whatever shall answer.
/// </summary>
public abstract class Activator : Component
{
    public readonly Signal OnActivate = new(), OnDeactivate = new(), StateChangedEvent = new();

    public bool Activated { get; private set; }

    /// <summary>Tells also what was so before: a door that asks several of them looks at all again.</summary>
    protected void SetActivated(bool on)
    {
        Activated = on;
        (on ? OnActivate : OnDeactivate).Raise();
        StateChangedEvent.Raise();
    }
}
