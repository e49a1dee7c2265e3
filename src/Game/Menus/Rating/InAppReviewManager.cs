namespace Skeinvale;

/// <summary>Has the phone's shop ask for a rating. Whatever comes of it, the game goes on.</summary>
public sealed class InAppReviewManager : Singleton<InAppReviewManager>
{
    public void RequestReview() => Run(Reviewing());

    static IEnumerator<Wait> Reviewing()
    {
        Log.Info("Request In App Review");
        var request = App.Phone.RequestReview();
        yield return request;
        if (request is not { IsCompletedSuccessfully: true, Result: true })
        {
            Log.Warn("Error for Review RequestFlowOperation");
            yield break;
        }
        var launch = App.Phone.LaunchReview();
        yield return launch;
        if (launch is not { IsCompletedSuccessfully: true, Result: true }) Log.Warn("Error for Review LaunchFlowOperation");
        Log.Info("In App Review Done");
    }
}
