namespace Skeinvale;

/// <summary>News that waits for its turn.</summary>
public interface IQueueableNotification
{
    /// <summary>Raised once; the notice is gone then.</summary>
    Signal OnPopUpCompleted { get; }
    void ShowMessage();
}
