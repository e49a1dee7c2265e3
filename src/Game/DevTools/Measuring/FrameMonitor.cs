using System.Globalization;

namespace Skeinvale;

/// <summary>A small sign with the pictures a second and where their time goes, for those who want to see it.</summary>
public sealed class FrameMonitor : Component, IFrame
{
    const float RenewEvery = 0.5f;
    const float Clearly = 1.1f;     // times as long: only then one of the two holds up the other
    const float LineHeight = 36, Width = 470, FullWidth = 660;

    Canvas canvas = null!;
    Area card = null!;
    Label sign = null!;
    float counted;
    int frames;

    /// <summary>Also says what holds the picture up, who is awake, and what webs there are. Only until the game ends.</summary>
    public bool TellsAll
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    }

    protected override void Created()
    {
        canvas = Object.AddCanvas("frame monitor", 900);
        card = canvas.Area.AddCard("sign", Width, 60, Theme.Current.TagStyle);
        sign = card.AddText("", Theme.Current.Small, FontWeight.Bold);
        sign.Area.Stretch(24, 0, 24, 0);
        (sign.Color, sign.Wraps) = (Theme.Current.Light, true);
        Apply();
        Listen(Settings.FrameMonitorEnabled.OnChanged, Apply);
    }

    public void Frame()
    {
        frames++;
        counted += Time.RealDelta;
        if (counted < RenewEvery) return;
        var times = Graphics.Times;
        sign.Text = TellsAll
            ? Describe(times, frames / counted)
            : string.Create(CultureInfo.InvariantCulture,
                $"{frames / counted:0} / s    {times.Main:0.0} ms    physics {times.Physics:0.0} ms");
        (frames, counted) = (0, 0);
    }

    static string Describe(in FrameTimes times, float perSecond)
    {
        int joints = 0, pinned = 0, asleep = 0, threads = 0;
        if (WebGraphManager.Instance is { } webs)
        {
            (joints, threads) = (webs.WebJointList.Count, webs.WebThreadList.Count);
            for (int i = 0; i < joints; i++)
            {
                if (webs.WebJointList[i].IsKinematic) pinned++;
                else if (webs.WebJointList[i].Knot.IsAsleep) asleep++;
            }
        }
        string gpu = times.Gpu > 0.01f ? string.Create(CultureInfo.InvariantCulture, $"{times.Gpu:0.0} ms") : "n/a";
        return string.Create(CultureInfo.InvariantCulture,
            $"frame {times.Main:0.0} ms   (~{perSecond:0} fps)\nphysics {times.Physics:0.0}, draw {times.Draw:0.0}, GPU {gpu}\n"
            + $"bound: {BoundBy(times.Main, times.Gpu)}\nbodies awake {Physics.AwakeBodies}/{Physics.Bodies}\n"
            + $"joints {joints} (pinned {pinned}, asleep {asleep}), threads {threads}");
    }

    /// <summary>Who the other one waits for.</summary>
    public static string BoundBy(float cpu, float gpu) =>
        gpu <= 0.01f || cpu > Clearly * gpu ? "CPU" : gpu > Clearly * cpu ? "GPU" : "balanced";

    /// <summary>Unseen it does nothing.</summary>
    void Apply()
    {
        IsEnabled = canvas.Object.IsActive = Settings.FrameMonitorEnabled.Value || TellsAll;
        card.Place(Corner.TopRight, 30, 30, TellsAll ? FullWidth : Width, TellsAll ? 5 * LineHeight + 24 : 60);
        sign.Across = TellsAll ? Align.Start : Align.Middle;
        (frames, counted) = (0, 0);
    }
}
