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
}
