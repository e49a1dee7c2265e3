using System.Globalization;

namespace Skeinvale;

/// <summary>Asks how old the player is. Slider and buttons show and change the same number.</summary>
public sealed class AgePage : Component
{
    const int Youngest = 3, Oldest = 18;

    public int selectedAge = 12;

    /// <summary>Carries the age.</summary>
    public readonly Signal<int> OnConfirmed = new();

    Label ageText = null!;
    Slider slider = null!;
    Selectable goOn = null!;

    protected override void Created()
    {
        var card = Object.Get<Area>()!.AddCard("card", 980, 600);
        card.Object.Add<FitsPage>();
        card.AddWeb(Corner.TopRight, 130);
        Text(card, "First_Age", 56, 26, 90);
        ageText = Text(card, "", 120, 116, 140);
        Round("minus", -160, () => Choose(selectedAge - 1));
        Round("plus", 160, () => Choose(selectedAge + 1));
        slider = card.AddSlider("age", Youngest, Oldest, selectedAge, age => Choose((int)age));
        slider.Area.Place(Corner.Top, 0, 274, 760, Theme.Current.RowHeight);
        slider.FillRow();
        // Who is as old as it says already presses it, and changes nothing.
        slider.OnPointerUp.Add(_ => Choose(selectedAge));
        slider.OnSubmitted.Add(() => Choose(selectedAge));
        Text(card, "First_Age Why", 27, 368, 90).Wraps = true;
        goOn = card.AddButton("Menu_Understood", "play", () => OnConfirmed.Raise(selectedAge));
        goOn.Area.Place(Corner.Bottom, 0, 40, 560, Theme.Current.RowHeight);
        goOn.IsUsable = false;      // until somebody has said something
        SelectionManager.Of(Object).initialSelection = slider;
        Show();

        void Round(string icon, float x, Action pressed)
        {
            var button = card.AddArea(icon).Place(Corner.Top, 0, 142, 88, 88);
            button.Position += new Vector2(x, 0);
            button.Object.Add<Image>(static image => image.Box = Theme.Current.RowStyle with { Radius = 44 });
            button.AddIcon(icon, 44);
            button.Object.Add<Selectable>().OnSubmitted.Add(pressed);
        }
    }

    static Label Text(Area card, string key, float size, float top, float height)
    {
        var text = card.AddText(key, size, FontWeight.Heavy);
        text.Area.Place(Corner.Top, 0, top, 840, height);
        text.Across = Align.Middle;
        return text;
    }

    void Choose(int age)
    {
        selectedAge = Math.Clamp(age, Youngest, Oldest);
        goOn.IsUsable = true;
        Show();
    }

    void Show()
    {
        slider.SetQuietly(selectedAge);
        ageText.Text = selectedAge == Oldest ? $"{Oldest}+" : selectedAge.ToString(CultureInfo.InvariantCulture);
    }
}
