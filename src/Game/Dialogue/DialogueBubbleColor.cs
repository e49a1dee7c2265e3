namespace Skeinvale;

/// <summary>Writes a speaker's name on a plate in the speaker's own colour.</summary>
static class DialogueBubbleColor
{
    const float BrightnessThresholdForWhiteText = 0.5f;

    public static void Paint(Actor speaker, Image plate, Label name)
    {
        var color = speaker.Fields.TryGetValue("NodeColor", out var web) ? Color.Parse(web) : Theme.Current.Accent;
        plate.Box = Theme.Current.TagStyle with { Fill = color };
        name.Key = speaker.Fields.GetValueOrDefault("Name", speaker.Name);
        name.Color = color.ToHsv().Z < BrightnessThresholdForWhiteText ? Theme.Current.Light : Theme.Current.Ink;
    }

    /// <summary>A plate as wide as its name.</summary>
    public static (Image Plate, Label Name) AddPlate(this Area on, float height, float margin, float letters)
    {
        var plate = on.AddArea("speaker");
        plate.Size = new Vector2(10, height);
        plate.Object.Add<Layout>(row => (row.Kind, row.FitsContent, row.Padding) = (Flow.Row, true, new Vector4(margin, 0, margin, 0)));
        var image = plate.Object.Add<Image>();
        var name = plate.AddText("name", letters, FontWeight.Heavy);
        (name.Area.Size, name.FitsText) = (new Vector2(10, height), true);
        return (image, name);
    }
}
