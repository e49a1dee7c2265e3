namespace Skeinvale;

/// <summary>Shown once, before home: who doesn't like spiders can play with balls of wool.</summary>
public sealed class PhobiaPage : Component
{
    public readonly Signal OnRead = new();

    Image face = null!;

    protected override void Created()
    {
        var card = Object.Get<Area>()!.AddCard("card", 980, 606);
        card.AddWeb(Corner.BottomLeft, 130);
        face = card.AddArea("face").Object.Add<Image>();
        var note = card.AddText("Menu_Spiders", 36, FontWeight.Bold);
        (note.Wraps, note.Across) = (true, Align.Middle);
        var rows = card.AddColumn("rows");
        rows.Place(Corner.Bottom, 0, 44, 820, 172);
        rows.AddToggle("Setting_Row_Arachnophobia", Settings.ArachnophobiaMode.Value, SettingsController.SetArachnophobiaMode);
        SelectionManager.Of(Object).initialSelection = rows.AddButton("Menu_Understood", "play", OnRead.Raise);
        CanvasScaleController.Follow(this, view =>
        {
            bool isWhole = view == CanvasScaleController.View.Whole;
            card.Place(Corner.Middle, 0, isWhole ? 0 : 20, 980, isWhole ? 606 : 544);
            face.Area.Place(Corner.Top, 0, isWhole ? 44 : 30, isWhole ? 170 : 130, isWhole ? 170 : 130);
            note.Area.Place(Corner.Top, 0, isWhole ? 222 : 168, 840, 150);
        });
    }

    protected override void Enabled()
    {
        Show();
        Listen(Settings.ArachnophobiaMode.OnChanged, Show);
    }

    void Show() => face.Picture = ProfilePictures.Of(1, Settings.ArachnophobiaMode.Value);
}
