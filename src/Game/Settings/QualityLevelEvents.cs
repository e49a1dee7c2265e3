namespace Skeinvale;

/// <summary>Tells what stands beside it how fine the picture is to be: when it comes to life, and at every change.</summary>
public sealed class QualityLevelEvents : Component
{
    public readonly Signal onMobileQualityEvent = new();

    protected override void Enabled()
    {
        Listen(Settings.QualityIndex.OnChanged, InvokeQualityEvents);
        InvokeQualityEvents();
    }

    public void InvokeQualityEvents() => onMobileQualityEvent.Raise();
}
