namespace Skeinvale;

/// <summary>While it is on, it washes dirt and burns off whatever lies in it.</summary>
public sealed class CleaningArea : Component, IFrame
{
    public bool startCleaningAtStart;
    public float cleaningPower = 1;

    BodiesInside inside = null!;

    public bool IsCleaning { get; private set; }

    protected override void Created()
    {
        inside = BodiesInside.Of(this);
        IsCleaning = startCleaningAtStart;
    }

    public void StartCleaning() => IsCleaning = true;
    public void FinishCleaning() => IsCleaning = false;

    public void Frame()
    {
        if (!IsCleaning) return;
        float amount = cleaningPower * Time.Delta;
        foreach (var body in inside.Bodies)
        {
            // First the dirt: only what is clean gets rid of its burns.
            if (body.Object.Get<CleanableObject>() is { IsCleaned: false } dirty) dirty.RemoveDirtAmountPeriodically(amount);
            else body.Object.Get<IBurnable>()?.RemoveBurnAmount(amount);
        }
    }
}
