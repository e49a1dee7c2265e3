namespace Skeinvale;

public enum OnlineState
{
    Offline = 0, Initializing = 1, OnlineReady = 2,
    /// <summary>There is a network, but nobody answers or nobody is signed in.</summary>
    Degraded = 3,
}
