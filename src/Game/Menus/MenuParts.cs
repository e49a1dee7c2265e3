namespace Skeinvale;

/// <summary>What several pages of the menu have in common.</summary>
static class MenuParts
{
    /// <summary>A question over the whole page, readable over the room behind it.</summary>
    public static Label AddHeading(this Area on, string key)
    {
        var heading = on.AddText(key, 76, FontWeight.Heavy);
        heading.Area.Place(Corner.Top, 0, 60, 1500, 120);
        (heading.Color, heading.Outline, heading.Across) = (Theme.Current.Light, 14, Align.Middle);
        return heading;
    }

    /// <summary>A card that can be chosen as a whole.</summary>
    public static Selectable AddPictureCard(this Area on, string name, float width, Action chosen)
    {
        var card = on.AddCard(name, width, 100, Theme.Current.SmallCardStyle);
        var choice = card.Object.Add<Selectable>();
        choice.OnSubmitted.Add(chosen);
        return choice;
    }
}
