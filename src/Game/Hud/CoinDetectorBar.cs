namespace Skeinvale;

/// <summary>For those who would rather see than hear how near a lost button is.</summary>
public sealed class CoinDetectorBar : Component
{
    SceneObject visuals = null!;
    Image barFillImage = null!;

    protected override void Created()
    {
        var canvas = Object.AddCanvas("detector bar", sorting: 9);
        visuals = canvas.Object;
        var pill = canvas.Area.AddCard("pill", 420, 68, Theme.Current.TagStyle).Place(Corner.Bottom, 0, 40, 420, 68);
        pill.AddIcon("radio", 42, Theme.Current.Selected).Area.Place(Corner.Left, 26, 0, 42, 42);
        barFillImage = pill.AddArea("way").Place(Corner.Right, 30, 0, 300, 20).AddBar("bar", 0, Theme.Current.Selected);
        visuals.IsActive = false;
    }

    protected override void FirstFrame()
    {
        if (CoinDetector.Instance is not { } detector) return;
        // It listens for the main player alone.
        visuals.Get<Canvas>()!.Within = PlayerManager.MainCameraRig?.MainCamera;
        Listen(detector.OnStateChanged, state =>
            visuals.IsActive = state == CoinDetector.CoinDetectorState.Active
                && Settings.CoinDetectorMode.Value != CoinDetectorModeEnum.Sound);
        Listen(detector.OnMinDistanceUpdated, distance => barFillImage.Fill = 1 - distance);
    }
}
