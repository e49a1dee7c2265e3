namespace Skeinvale;

/// <summary>On while something presses it down: a spider, a thread, an apple.</summary>
public sealed class WeightButton : Activator, IFrame
{
    public Transform button = null!;
    public float activationThreshold = -0.15f, deactivationThreshold = -0.1f;   // units, the button's own height

    // One steps on what lies flat, and pushes what is on a wall.
    protected override void Created()
    {
        if (Transform.Up.Y > 0.7f) button.Object.Get<RigidBody>()?.Dips();
    }

    public void Frame()
    {
        float y = button.LocalPosition.Y;
        if (!Activated && y < activationThreshold) SetActivated(true);
        else if (Activated && y > deactivationThreshold) SetActivated(false);
    }
}
