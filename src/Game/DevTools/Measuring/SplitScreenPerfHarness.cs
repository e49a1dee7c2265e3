using System.Globalization;

namespace Skeinvale;

/// <summary>Draws the room as often as for several players though one plays alone, and says what that costs.</summary>
public sealed class SplitScreenPerfHarness : Component, IFrame
{
    public float fallbackSpread = 4;        // units from the player's own camera, where the room marks no place to look from
    public float sampleDuration = 5;        // real seconds
    public Action<string> tell = static _ => { };

    readonly List<Camera> cloneCameras = [];
    SplitScreenLayout.Layout layout = SplitScreenLayout.Layout.Full;
    FrameTimes sum;
    float sampleTimer = float.PositiveInfinity;
    int viewportCount = 1, sampleFrames;

    static Camera? Main => PlayerManager.MainCameraRig?.MainCamera;

    /// <summary>Nothing runs but while it measures.</summary>
    protected override void Created()
    {
        IsEnabled = false;
        Listen(PlayerManager.OnLocalPlayersChanged, ClearClones);
    }

    public void SetViewportCount(int count)
    {
        ClearClones();
        if (Main is not { } main) return;
        viewportCount = Math.Clamp(count, 1, SplitScreenLayout.MaxPlayers);
        layout = SplitScreenLayout.DefaultFor(viewportCount);
        var places = Scenes.FindAll<Viewpoint>();
        for (int i = 1; i < viewportCount; i++)
        {
            var clone = Object.Add($"view {i + 1}");
            if (i <= places.Count) clone.Transform.SetWorld(places[i - 1].Transform.Position, places[i - 1].Transform.Rotation);
            else
                clone.Transform.SetWorld(
                    main.Transform.Position + Vector3.Transform(main.Transform.Right * fallbackSpread, Turn.About(Vector3.UnitY, i * 90)),
                    main.Transform.Rotation);
            cloneCameras.Add(clone.Add<Camera>(camera =>
                (camera.FieldOfView, camera.Near, camera.Far, camera.Mask) = (main.FieldOfView, main.Near, main.Far, main.Mask)));
        }
        ApplyLayout();
    }

    public void NextLayout()
    {
        layout = SplitScreenLayout.NextLayout(viewportCount, layout);
        ApplyLayout();
    }

    void ApplyLayout()
    {
        if (Main is not { } main) return;
        var rects = SplitScreenLayout.GetRects(viewportCount, layout);
        main.Viewport = rects[0];
        for (int i = 0; i < cloneCameras.Count; i++) cloneCameras[i].Viewport = rects[i + 1];
        tell($"viewports={viewportCount} layout={layout}");
    }

    void ClearClones()
    {
        if (cloneCameras.Count == 0) return;
        foreach (var camera in cloneCameras) camera.Object.Destroy();
        cloneCameras.Clear();
        viewportCount = 1;
        SplitScreenLayoutController.Refresh();
    }

    public void StartSample()
    {
        (sum, sampleTimer, sampleFrames, IsEnabled) = (default, 0, 0, true);
        tell("sampling...");
    }

    public void Frame()
    {
        var now = Graphics.Times;
        if (now.Main > 0)
        {
            sampleFrames++;
            sum = new FrameTimes(sum.Main + now.Main, sum.Draw + now.Draw, sum.Gpu + now.Gpu, sum.Physics + now.Physics);
        }
        if ((sampleTimer += Time.RealDelta) < sampleDuration) return;
        IsEnabled = false;
        tell(sampleFrames == 0 ? "no frame timing data" : Result());
    }

    string Result()
    {
        float main = sum.Main / sampleFrames, gpu = sum.Gpu / sampleFrames;
        return string.Create(CultureInfo.InvariantCulture, $"{viewportCount}p {layout}: frame {main:F2} ms "
            + $"(~{(main > 0.01f ? 1000 / main : 0):F0} fps), "
            + $"physics {sum.Physics / sampleFrames:F2} ms, draw {sum.Draw / sampleFrames:F2} ms, gpu ")
            + (gpu > 0.01f ? FormattableString.Invariant($"{gpu:F2} ms") : "n/a") + $", {sampleFrames} frames";
    }
}
