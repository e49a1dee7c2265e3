namespace Skeinvale;

/// <summary>
/// A card with a picture that swings in from above, is read, and swings out again. Each kind of news says what stands on it.
/// </summary>
public abstract class Notification : Component, IQueueableNotification
{
    const float Width = 700, Height = 190, Picture = 150, Rest = 250, Above = 260, Side = 40;
    const float In = 0.6f, Out = 0.5f, Shown = 3.4f;        // seconds

    Area card = null!;
    Image picture = null!;
    Label hint = null!;

    protected Label titleText { get; private set; } = null!;
    protected Label messageText { get; private set; } = null!;
    protected virtual string Sound => "event:/game/general/item_unlocked";

    public Signal OnPopUpCompleted { get; } = new();

    protected override void Created()
    {
        card = Object.Get<Area>()!.AddCard("news", Width, Height);
        // In the middle one sees what one has just done for it. Among friends the middle lies between their views.
        if (MultiplayerRegistry.IsMultiplayer) card.Place(Corner.Top, 0, -Above, Width, Height);
        else card.Place(Corner.TopLeft, Side, -Above, Width, Height);
        card.AddWeb(Corner.BottomRight, 90);
        picture = card.AddArea("picture").Place(Corner.Left, 30, 0, Picture, Picture).Object
            .Add<Image>(static image => (image.Radius, image.KeepsShape) = (18, true));
        messageText = Line(30, 30, FontWeight.Bold);
        titleText = Line(74, 46, FontWeight.Heavy);
        hint = Line(150, 28, FontWeight.Bold);
        card.Object.IsActive = false;
    }

    public void ShowMessage()
    {
        card.Object.IsActive = true;
        Sounds.Play(Sound);
        Tween.Sequence(this)
            .Then(Tween.Move(card, card.Position with { Y = -Rest }, In).Eased(Ease.OutBack))
            .Pause(Shown)
            .Then(Tween.Move(card, card.Position with { Y = Above }, Out).Eased(Ease.InBack))
            .Then(() =>
            {
                Object.Destroy();
                OnPopUpCompleted.Raise();
            }).RealTime();
    }

    /// <summary>What to do with it.</summary>
    protected void AddHint(string key) => (hint.Key, card.Size) = (key, card.Size + new Vector2(0, 50));

    protected void ShowIcon(string icon, Color? tint = null) => (picture.Icon, picture.Tint) = (icon, tint ?? Theme.Current.Selected);

    protected void ShowPicture(Texture of) => (picture.Picture, picture.Tint) = (of, Color.White);

    /// <summary>Wider than high, as the pictures of rooms are.</summary>
    protected void ShowLevel(LevelData level)
    {
        titleText.Key = level.LevelName;
        if (LevelPictures.Of(level) is not { } room)
        {
            ShowIcon("door");
            return;
        }
        (picture.Picture, picture.Tint) = (room, Color.White);
        var wider = new Vector2(Picture * 16 / 9 - Picture, 0);
        card.Size += wider;
        picture.Area.Size += wider;
        foreach (var line in (Label[])[messageText, titleText, hint]) line.Area.Position += wider;
    }

    Label Line(float top, float size, FontWeight weight)
    {
        var line = card.AddText("", size, weight);
        line.Area.Place(Corner.TopLeft, 60 + Picture, top, Width - 100 - Picture, size * 1.5f);
        return line;
    }
}
