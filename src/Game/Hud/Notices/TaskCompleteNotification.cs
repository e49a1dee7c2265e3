namespace Skeinvale;

/// <summary>A task is done: its words come down, get their tick, and a thread runs through them.</summary>
public sealed class TaskCompleteNotification : Component, IQueueableNotification
{
    const float displayDuration = 3, inDuration = 0.5f, outDuration = 0.5f, TickTime = 0.2f;    // seconds
    const float Height = 84, Tick = 46, Above = 200, Rest = 270;        // a quarter of the screen above its middle

    Area popUpRectTransform = null!;
    Label messageText = null!;
    Image checkMark = null!, check = null!;

    public Signal OnPopUpCompleted { get; } = new();

    protected override void Created()
    {
        popUpRectTransform = Object.Get<Area>()!.AddCard("task", 100, Height, Theme.Current.SmallCardStyle)
            .Place(Corner.Top, 0, -Above, 100, Height);
        popUpRectTransform.AddIcon("ring", Tick, Theme.Current.Off).Area.Place(Corner.Left, 34, 0, Tick, Tick);
        var disc = popUpRectTransform.AddArea("tick").Place(Corner.Left, 34, 0, Tick, Tick);
        checkMark = disc.Object.Add<Image>(static image =>
            (image.Radius, image.Tint, image.Filling, image.Fill) = (Tick / 2, Theme.Current.Done, FillKind.Sideways, 0));
        check = disc.AddIcon("check", Tick * 0.62f, Theme.Current.Light with { A = 0 });
        messageText = popUpRectTransform.AddText("", 36, FontWeight.Heavy);
        messageText.Area.Place(Corner.Left, 98, 0, 100, Height);
        messageText.FitsText = true;
        popUpRectTransform.Object.IsActive = false;
    }

    /// <param name="key">Of the task's text.</param>
    public void SetMessageText(string key) => messageText.Key = key;

    public void ShowMessage()
    {
        popUpRectTransform.Object.IsActive = true;
        popUpRectTransform.LayOutNow();
        popUpRectTransform.Size = new Vector2(messageText.Area.Extent.X + 140, Height);
        Tween.Sequence(this)
            .Then(Tween.Move(popUpRectTransform, new Vector2(0, -Rest), inDuration).Eased(Ease.OutBack))
            .Then(static () => Sounds.Play("event:/game/general/task_complete"))
            .Then(Tween.Fill(checkMark, 1, TickTime))
            .Then(() => check.Tint = Theme.Current.Light)
            .Pause(displayDuration / 2)
            .Then(() => messageText.IsStruck = true)
            .Pause(displayDuration / 2)
            .Then(Tween.Move(popUpRectTransform, new Vector2(0, Above), outDuration).Eased(Ease.InBack))
            .Then(() =>
            {
                Object.Destroy();
                OnPopUpCompleted.Raise();
            }).RealTime();
    }
}
