namespace Skeinvale;

/// <summary>A press just before something comes into aim: it counts as soon as something does.</summary>
sealed class EarlyPress(WebBuilder tool)
{
    WebBuilder.BufferedInputAction action;
    float waited;
    bool waits;

    public void Keep(WebBuilder.BufferedInputAction wanted) => (waits, waited, action) = (true, 0, wanted);
    public void Forget() => waits = false;

    /// <summary>Something came into aim.</summary>
    public void Perform()
    {
        if (!waits) return;
        waits = false;
        tool.Perform(action);
    }

    public void CountDown()
    {
        if (waits && (waited += Time.Delta) > WebConfigSo.Instance.InputBufferMaxTime) GiveUp();
    }

    /// <summary>A press is never without an answer: the thread flies as far as it reaches, and comes back.</summary>
    public void GiveUp()
    {
        if (waits) tool.Line.FlyPast();
        waits = false;
    }
}
