namespace Skeinvale;

/// <summary>Whoever lives here keeps itself clean: what singed it is gone after a while.</summary>
public sealed class Grooming : Component, IFrame
{
    const float Zeal = 0.7f;        // of the heat it takes back; a real fire is quicker

    IBurnable fur = null!;

    protected override void Created() => fur = Object.Get<IBurnable>()!;

    public void Frame()
    {
        if (fur.BurnAmount > 0) fur.RemoveBurnAmount(Zeal * Time.Delta);
    }
}
