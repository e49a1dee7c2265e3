namespace Skeinvale;

public enum ConsentState { Unspecified, Granted, Denied }

/// <summary>What the player allows outside services to learn. Whoever sends anything asks here first.</summary>
public static class Consent
{
    static readonly PerRun<ConsentState> analytics = new(static () => ConsentState.Unspecified),
        advertising = new(static () => ConsentState.Unspecified);

    public static ConsentState Analytics { get => analytics.Value; set => analytics.Value = value; }
    public static ConsentState Advertising { get => advertising.Value; set => advertising.Value = value; }
}
