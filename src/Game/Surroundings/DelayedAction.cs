namespace Skeinvale;

/// <summary>Makes colliders solid, or lets one through, a while after it is told.</summary>
public sealed class DelayedAction : Component
{
    public enum ActionType { EnableColliders = 0, DisableColliders = 1 }

    public ActionType actionToPerform;
    public float delay;     // seconds
    public Collider[] collidersToEnable = [], collidersToDisable = [];

    public void PerformAction() => After(delay, () =>
    {
        bool isOn = actionToPerform == ActionType.EnableColliders;
        foreach (var collider in isOn ? collidersToEnable : collidersToDisable)
            if (collider.IsAlive()) collider.IsEnabled = isOn;
    });
}
