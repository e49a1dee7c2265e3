using static Skeinvale.DefaultSettingType;

namespace Skeinvale;

// The rows of the settings pages: what they offer, what they show, what choosing does.
public sealed partial class SettingsController
{
    /// <summary>The texts a row goes through: keys of texts, or names and numbers that are the same in every language.</summary>
    public static IReadOnlyList<string> GetFields(DefaultSettingType row) => row switch
    {
        DefaultSettingType.Language or DefaultSettingType.EventLanguage => Languages.Labels,
        // A window can have any size: where it is none of the monitor's, it stands below them.
        Resolution => [.. Screen.Resolutions.Select(static size => $"{size.Width} x {size.Height}"),
            .. Settings.ResolutionIndex.Value < 0 ? [$"{Screen.Size.X} x {Screen.Size.Y}"] : (string[])[]],
        Quality => Array.ConvertAll(QualityLevel.All, static level => level.Name),
        TargetFrameRate => Settings.TargetFrameRate.RowLabels,
        DefaultSettingType.SplitScreenLayout => Array.ConvertAll(SplitScreenLayout.LayoutsFor(LivePlayerCount),
            SplitScreenLayout.LocalizationKey),
        DefaultSettingType.SplitScreenDividerWidth => Settings.SplitScreenDividerWidth.RowLabels,
        _ => Settings.For(row)?.RowLabels ?? Setting.OffOn,
    };

    /// <summary>The place of the current choice in <see cref="GetFields"/>.</summary>
    public static int GetDefaultValue(DefaultSettingType row) => row switch
    {
        Resolution when Settings.ResolutionIndex.Value < 0 => Screen.Resolutions.Count,
        _ when Settings.For(row) is { } setting => setting.ToRowIndex(),
        None => 0,
        DefaultSettingType.Language => Math.Max(0, Languages.IndexOf(Language)),
        DefaultSettingType.EventLanguage => Math.Max(0, Languages.IndexOf(Settings.EventLanguage.Value)),
        DefaultSettingType.EventMode => EventMode ? 1 : 0,
        TargetFrameRate => Math.Max(0, Array.IndexOf(Settings.FrameRates, Settings.TargetFrameRate.Value)),
        DefaultSettingType.SplitScreenLayout => SplitScreenLayout.IndexOf(LivePlayerCount, SplitScreenLayout.Current),
        DefaultSettingType.SplitScreenDividerWidth => Math.Max(0,
            Array.IndexOf(Settings.DividerWidths, Settings.SplitScreenDividerWidth.Value)),
        _ => throw new ArgumentOutOfRangeException(nameof(row), row, null),
    };

    public static void SetValue(int index, DefaultSettingType row)
    {
        switch (row)
        {
            // These reach the picture at once, also when the value is the old one.
            case Resolution:
                if (index < Screen.Resolutions.Count) SetResolutionIndex(index);
                break;
            case Fullscreen: SetFullscreen(index == 1); break;
            case VSync: SetVSync(index == 1); break;
            case Quality: SetQualityIndex(index); break;
            case DepthOfField: SetDepthOfField(index == 1); break;
            case MSAA: SetMSAAIndex(index); break;
            case var _ when Settings.For(row) is { } setting: setting.SetFromRowIndex(index); break;
            case None: break;
            case DefaultSettingType.Language:
                if (Languages.At(index) is { } language) SetLanguage(language);
                break;
            case DefaultSettingType.EventLanguage: Settings.EventLanguage.Set(Languages.At(index) ?? Settings.EventLanguage.Value); break;
            case DefaultSettingType.EventMode: SetEventMode(index); break;
            case TargetFrameRate:
                if (index >= 0 && index < Settings.FrameRates.Length) SetTargetFrameRate(Settings.FrameRates[index]);
                break;
            case DefaultSettingType.SplitScreenLayout:
                var layouts = SplitScreenLayout.LayoutsFor(LivePlayerCount);
                if (index < 0 || index >= layouts.Length) break;
                SplitScreenLayout.OnChosen.Raise(layouts[index]);
                RaiseSettingsUpdated();
                break;
            case DefaultSettingType.SplitScreenDividerWidth:
                if (index < 0 || index >= Settings.DividerWidths.Length) break;
                Settings.SplitScreenDividerWidth.Set(Settings.DividerWidths[index]);
                break;
            default: throw new ArgumentOutOfRangeException(nameof(row), row, null);
        }
    }

    /// <summary>How many views share the screen.</summary>
    public static int LivePlayerCount => Math.Clamp(MultiplayerRegistry.ActivePlayerCount, 1, MultiplayerRegistry.MaxPlayers);

    /// <summary>
    /// Before the row is shown, and when the picture has another size: what was chosen once need not be what a window has now. The file keeps
    /// the choice.
    /// </summary>
    public static void BuildResolutionList()
    {
        int now = -1;
        for (int i = 0; i < Screen.Resolutions.Count; i++)
            if (new Vector2(Screen.Resolutions[i].Width, Screen.Resolutions[i].Height) == Screen.Size) now = i;
        Settings.ResolutionIndex.Set(now, save: false);
    }
}
