namespace Skeinvale;

/// <summary>Says that a room is not ready yet and how to leave it.</summary>
public sealed class PlaceholderSign : Component
{
    const float ReadingTime = 6;

    protected override void Created()
    {
        var canvas = Object.AddCanvas("sign");
        var note = canvas.Area.AddCard("note", 760, 76, Theme.Current.TagStyle).Place(Corner.Top, 0, 40, 760, 76);
        var text = note.AddText("Level_Unfurnished", 30, FontWeight.Bold);
        text.Area.Stretch(30, 0, 30, 0);
        (text.Color, text.Across) = (Theme.Current.Light, Align.Middle);
        var group = note.Object.Add<Group>();
        After(ReadingTime, () => Tween.Fade(group, 0, 1));
        // This one stays: the story begins in such a room, and nobody should wonder where the game is.
        canvas.Area.AddPrompts("Level_Way Out").Area.Place(Corner.BottomLeft, 96, 40, 1200, 60);
    }
}
