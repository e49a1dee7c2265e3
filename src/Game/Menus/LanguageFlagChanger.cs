namespace Skeinvale;

/// <summary>Shows the flag of the chosen language, for those who cannot read the word for it.</summary>
public sealed class LanguageFlagChanger : Component
{
    public Image flagImage = null!;

    /// <summary>Beside the words of a row.</summary>
    public static void AddTo(Area row)
    {
        var flag = row.AddArea("flag");
        (flag.AnchorMin, flag.AnchorMax, flag.Pivot) = (new(0.475f, 0.5f), new(0.475f, 0.5f), new(1, 0.5f));
        (flag.Size, flag.Position) = (new(66, 44), default);
        flag.Object.Add<LanguageFlagChanger>(it => it.flagImage = flag.Object.Add<Image>(static image => image.Radius = 8));
    }

    protected override void Enabled()
    {
        Listen(SettingsController.OnLanguageChanged, Show);
        Show();
    }

    void Show() => flagImage.Picture = Flags.Of(SettingsController.Language);
}
