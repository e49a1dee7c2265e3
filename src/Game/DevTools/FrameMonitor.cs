using System.Globalization;

namespace Skeinvale;

/// <summary>A small sign with the pictures a second and where their time goes, for those who want to see it.</summary>
public sealed class FrameMonitor : Component, IFrame
{
    const float RenewEvery = 0.5f;

    Canvas canvas = null!;
    Label sign = null!;
    float counted;
    int frames;

    protected override void Created()
    {
        canvas = Object.AddCanvas("frame monitor", 900);
        var card = canvas.Area.AddCard("sign", 470, 60, Theme.Current.TagStyle).Place(Corner.TopRight, 30, 30, 470, 60);
        sign = card.AddText("", Theme.Current.Small, FontWeight.Bold);
        sign.Area.Stretch(24, 0, 24, 0);
        (sign.Color, sign.Across) = (Theme.Current.Light, Align.Middle);
        Apply();
        Listen(Settings.FrameMonitorEnabled.OnChanged, Apply);
    }

    public void Frame()
    {
        if (!canvas.Object.IsActive) return;
        frames++;
        counted += Time.RealDelta;
        if (counted < RenewEvery) return;
        var times = Graphics.Times;
        sign.Text = string.Create(CultureInfo.InvariantCulture, $"{frames / counted:0} / s    {times.Main:0.0} ms    physics {times.Physics:0.0} ms");
        (frames, counted) = (0, 0);
    }

    void Apply() => canvas.Object.IsActive = Settings.FrameMonitorEnabled.Value;
}
