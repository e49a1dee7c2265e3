using System.Text;

namespace Skeinvale;

// What holds a frame up: everything here is for those who build the house.
public sealed partial class DebugController
{
    readonly List<PictureVolume> filters = [];
    readonly MovablePerfTester things = new();
    SplitScreenPerfHarness? views;

    SplitScreenPerfHarness Views => views ??= Object.Add("views").Add<SplitScreenPerfHarness>(it => it.tell = Tell);

    /// <summary>For the eyes, and for whoever reads the log later.</summary>
    void Tell(string text)
    {
        Log.Info(text);
        foreach (string line in text.Split('\n')) console?.Write(line);
    }

    [Command("FrameTimes")]
    public void ToggleFrameTimes()
    {
        if (Scenes.Find<FrameMonitor>(inactive: true) is { } monitor) monitor.TellsAll = !monitor.TellsAll;
    }

    /// <summary>Who does not sleep, the most frequent first, and where one of them is.</summary>
    [Command("AwakeBodies")]
    public void DumpAwakeBodies()
    {
        var all = Scenes.FindAll<RigidBody>();
        var awake = all.FindAll(static body => !body.IsAsleep);
        var text = new StringBuilder(FormattableString.Invariant(
            $"Awake bodies: {awake.Count}/{all.Count}, {Graphics.Times.Physics:F2} ms"));
        foreach (var kind in awake.GroupBy(static body => body.Object.Name.TrimEnd(' ', '0', '1', '2', '3', '4', '5', '6', '7', '8', '9'))
            .OrderByDescending(static kind => kind.Count()))
            text.Append(FormattableString.Invariant($"\n{kind.Count(),4}x  {kind.Key}   ->   {kind.First().Object.SavedPath}"));
        Tell(text.ToString());
    }

    /// <summary>What the spider's body decides, step by step, stands in the log from now on. Once more, and it is silent again.</summary>
    [Command("LogSpider")]
    public void ToggleSpiderLog()
    {
        if (Spider is not { } spider) return;
        bool isOn = !spider.WebCarryLog.logWebCarry;
        spider.WebCarryLog.logWebCarry = spider.Ricochet.logRicochetDecisions = isOn;
        foreach (var leg in spider.LegController.Legs) leg.debug = isOn;
        if (spider.Object.Get<CentipedeDiagnostics>() is { } centipede) centipede.logDiagnostics = isOn;
        Tell($"Log of the spider: {(isOn ? "ON" : "OFF")}");
    }

    /// <summary>Leaves only this share of the loose things in the room. 100 brings all back.</summary>
    [Command("Movables [percent]")]
    public void SetMovables(float percent) => Tell(things.Apply(percent / 100, onlyPictures: false));

    /// <summary>The same, but they are only not drawn.</summary>
    [Command("MovableRenderers [percent]")]
    public void SetMovableRenderers(float percent) => Tell(things.Apply(percent / 100, onlyPictures: true));

    /// <summary>With all that lies over the picture, or without it.</summary>
    [Command("PostProcessing")]
    public void TogglePostProcessing()
    {
        bool isOn = filters.Count > 0;
        if (isOn) RestoreFilters();
        else
        {
            filters.AddRange(Scenes.FindAll<PictureVolume>().Where(static filter => filter.IsEnabled));
            foreach (var filter in filters) filter.IsEnabled = false;
        }
        Tell($"Post-processing: {(isOn ? "ON" : "OFF")}");
    }

    /// <summary>Some belong to the player's settings, which outlive the room.</summary>
    void RestoreFilters()
    {
        foreach (var filter in filters)
            if (filter.IsAlive()) filter.IsEnabled = true;
        filters.Clear();
    }

    [Command("Views [count]")]
    public void SetViews(int count) => Views.SetViewportCount(count);

    [Command("NextLayout")]
    public void NextLayout() => Views.NextLayout();

    [Command("MeasureFrames")]
    public void MeasureFrames() => Views.StartSample();

    [Command("FindCoinsInLevel")]
    public void FindCoinsInLevel() => Tell(CollectableCoins.FindCoinsInLevel(Scenes.FindAll<InteractableCoin>(inactive: true)));
}
