namespace Skeinvale;

/// <summary>All colours for one part. What is moved onto is tried on, a press keeps it, and whoever finds none can mix one.</summary>
public sealed class ColorSelectorV3 : WardrobePage
{
    const float Swatch = 78;

    readonly List<Selectable> buttons = [];
    Colorable part = Colorable.Body;
    Color previousColor;
    Outfit? untried;        // the look from before a colour was only tried: some colours follow others, and must go on doing so
    Outfit? unmixed;        // likewise, from before the wheel was turned

    public ColorPicker? Picker { get; private set; }

    protected override string Title => part.Name;

    /// <summary>Before the page opens.</summary>
    public void SetPartToColor(Colorable part)
    {
        this.part = part;
        previousColor = part.Load(Spider);
    }

    protected override Selectable? FirstRow => Known ?? Picker!.Button;

    /// <summary>The worn colour, unless somebody mixed it.</summary>
    Selectable? Known => ColorPalette.IndexOf(previousColor) is >= 0 and var known ? buttons[known] : null;

    protected override float? SideOf(string? row) => null;

    protected override void Fill()
    {
        buttons.Clear();
        var grid = Rows.AddArea("palette");
        grid.Object.Add<Layout>(static layout =>
            (layout.Kind, layout.Cell, layout.Gap, layout.FitsContent, layout.Across) =
                (Flow.Grid, new Vector2(Swatch), 10, true, Align.Middle));
        for (int i = 0; i < ColorPalette.Colors.Length; i++)
        {
            var color = ColorPalette.Colors[i];
            var face = grid.AddArea($"colour {i}");
            face.Object.Add<Image>(static image =>
                image.Box = Theme.Current.RowStyle with { Fill = Theme.Current.Card, Radius = Swatch / 2 });
            var button = face.Object.Add<Selectable>();
            AddSwatch(face, color, Swatch - 14);
            button.OnSelected.Add(() => SetColor(color, saveSetting: false));
            button.OnSubmitted.Add(() => SetColor(color, saveSetting: true));
            buttons.Add(button);
        }
        MarkWorn(Known);
        Picker = Rows.AddArea("mix").Object
            .Add<ColorPicker>(picker =>
                (picker.changed, picker.begun, picker.givenBack) = (ApplyCustomColor, () => unmixed = Spider.GenerateOutfit(), GiveBack));
        if (IsSlim) Picker.LeaveOutNumbers();
        Picker.Load(previousColor);
        foreach (var control in Picker.Object.GetAllBelow<Selectable>()) control.OnSelected.Add(TakeBack);
    }

    void SetColor(Color color, bool saveSetting)
    {
        if (Picker is { IsEditing: true }) return;
        if (!saveSetting) untried ??= Spider.GenerateOutfit();
        wardrobe.Change(spider => part.Set(spider, color), saveSetting);
        if (!saveSetting) return;
        (previousColor, untried) = (color, null);
        if (!InputMode.IsTouch) wardrobe.GoBack();
        else
        {
            Picker?.Load(color);
            MarkWorn(Known);
        }
    }

    void ApplyCustomColor(Color color)
    {
        var before = Known;
        (previousColor, untried) = (color, null);
        wardrobe.Change(spider => part.Set(spider, color));
        if (Known != before) MarkWorn(Known);
    }

    void GiveBack()
    {
        wardrobe.Wear(unmixed!, isChosen: true);
        previousColor = part.Load(Spider);
        MarkWorn(Known);
    }

    protected override void Disabled()
    {
        Picker?.ExitEditMode();
        TakeBack();
    }

    /// <summary>What was only tried goes again.</summary>
    void TakeBack()
    {
        if (untried is { } before) wardrobe.Wear(before, isChosen: false);
        untried = null;
    }
}
