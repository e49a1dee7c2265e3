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

    /// <summary>A thread from wall to wall that cards hang on.</summary>
    public static void AddWashingLine(this Area on, float top) => on.AddArea("washing line").Place(Corner.Top, 0, top, 100, 10)
        .Object.Add<ThreadLine>(static line => (line.From, line.To, line.Sag) = (new(-1800, 0), new(1800, 0), 16));

    /// <summary>Hangs on a washing line.</summary>
    public static BoxStyle PictureCardStyle => Theme.Current.SmallCardStyle with { Hangs = true, ThreadLength = 62 };

    /// <summary>A card that can be chosen as a whole.</summary>
    public static Selectable AddPictureCard(this Area on, string name, float width, Action chosen)
    {
        var card = on.AddCard(name, width, 100, PictureCardStyle);
        var choice = card.Object.Add<Selectable>();
        choice.OnSubmitted.Add(chosen);
        return choice;
    }

    /// <summary>The name of the game as it stands on the box.</summary>
    public static void AddGameTitle(this Area on, Corner corner, float x, float y)
    {
        var title = on.AddRow("title", 0);
        title.Place(corner, x, y, 640, 170);
        Part("Skein", Theme.Current.Light);
        Part("vale", Theme.Current.Selected);

        void Part(string letters, Color color)
        {
            var part = title.AddText(letters, 132, FontWeight.Heavy);
            (part.Color, part.Outline, part.FitsText) = (color, 20, true);
        }
    }
}
