namespace Skeinvale;

/// <summary>
/// Drops from above when an odd deed was done, wherever the players are; several come one after the other, also while the world stands
/// still.
/// </summary>
public sealed class AchievementUnlockPopup : Component, IFrame
{
    const int canvasSortingOrder = 30000;   // above every other screen
    const float slideInDuration = 0.4f, holdDuration = 3, slideOutDuration = 0.4f;      // seconds
    const float Height = 124, Picture = 78, Margin = 32, Gap = 24;
    const float inMenuSize = 0.75f, inMenuTop = 8, besideBreakTop = 36, breakWidth = 600;
    const string unlockSoundEvent = "event:/game/general/quest_complete";
    static readonly Vector2 restingPosition = new(0, -116), belowClockPosition = new(0, -194), hiddenPosition = new(0, 220);

    readonly Queue<AchievementSo> pendingUnlocks = new();
    Canvas canvas = null!;
    Area place = null!, banner = null!;
    Group group = null!;
    Image iconImage = null!;
    Label heading = null!, nameText = null!;
    Tween? showing;
    bool isClockThere;

    /// <summary>What it says just now; empty when there is nothing.</summary>
    public string Text => canvas.Object.IsActive ? nameText.Text : "";

    protected override void Created()
    {
        canvas = Object.AddCanvas("achievement", canvasSortingOrder);
        place = canvas.Area.AddArea("place").Place(Corner.Top, 0, 0, 0, 0);
        banner = place.AddCard("banner", 100, Height, Theme.Current.BannerStyle).Place(Corner.Top, 0, 0, 100, Height);
        group = banner.Object.Add<Group>();
        var disc = banner.AddIcon("circle", Picture * 24 / 18, Theme.Current.Selected);     // the disc fills 18 of the picture's 24 units
        disc.Area.Place(Corner.Left, Margin - Picture / 6, 0, disc.Area.Size.X, disc.Area.Size.Y);
        iconImage = disc.Area.AddIcon("star", Picture * 0.68f);
        heading = Line("Achievement_Unlocked", 24, top: 18, Theme.Current.Selected);
        nameText = Line("", 36, top: 50, Theme.Current.Light);
        canvas.Object.IsActive = false;
    }

    protected override void Enabled() => Listen(AchievementController.Instance!.OnAchievementUnlocked, pendingUnlocks.Enqueue);
    protected override void Disabled() => showing?.Stop();

    public void Frame()
    {
        if (showing is { IsRunning: true }) MakeRoom();
        if (showing is { IsRunning: true } || pendingUnlocks.Count == 0) return;
        isClockThere = MinigameHud.IsAbove;
        // Below the clock there is room for one: a race won ticks its task, too.
        if (isClockThere && PopUpController.Instance is { IsTelling: true }) return;
        var achievement = pendingUnlocks.Dequeue();
        nameText.Key = achievement.DisplayName;
        iconImage.Icon = achievement.IconAchieved;
        canvas.Object.IsActive = true;
        banner.LayOutNow();     // the cloth is cut to the words before it is seen
        banner.Size = new Vector2(Margin + Picture + Gap + Margin * 1.5f + MathF.Max(heading.Area.Extent.X, nameText.Area.Extent.X),
            Height);
        (banner.Position, group.Alpha) = (hiddenPosition, 0);
        Sounds.Play(unlockSoundEvent);
        MakeRoom();
        showing = Tween.Sequence(this)
            .Then(Slide(isClockThere ? belowClockPosition : restingPosition, 1, slideInDuration)).Pause(holdDuration)
            .Then(Slide(hiddenPosition, 0, slideOutDuration))
            .Then(() => canvas.Object.IsActive = false).RealTime();
    }

    /// <summary>
    /// Whoever opens a menu reads its heading, too: the banner becomes smaller above it, and hangs beside the tall card of a break.
    /// </summary>
    void MakeRoom()
    {
        var players = PlayerManager.Instance;
        (place.Position, place.Transform.LocalScale) = (default, Vector3.One);
        if (players == null || !players.Contexts.Exists(static player => GameController.IsPausedFor(player))) return;
        float size = inMenuSize, across = 0, top = inMenuTop;
        if (players.LocalPlayerCount == 1 && Scenes.Find<PauseMenu>() is { ShowsBreak: true })
        {
            float beside = (canvas.Area.Extent.X - breakWidth) / 2;
            (size, across, top) = (MathF.Min(size, (beside - 2 * inMenuTop) / banner.Size.X), -(breakWidth + beside) / 2, besideBreakTop);
        }
        place.Transform.LocalScale = new Vector3(size);
        place.Position = new Vector2(across, -top - size * (isClockThere ? belowClockPosition : restingPosition).Y);
    }

    Tween Slide(Vector2 to, float alpha, float seconds) =>
        Tween.Move(banner, to, seconds).Eased(Ease.InOutSine).With(Tween.Fade(group, alpha, seconds).Eased(Ease.InOutSine));

    Label Line(string key, float size, float top, Color color)
    {
        var line = banner.AddText(key, size, FontWeight.Heavy);
        line.Area.Place(Corner.TopLeft, Margin + Picture + Gap, top, 100, size * 1.5f);
        (line.FitsText, line.Color) = (true, color);
        return line;
    }
}
