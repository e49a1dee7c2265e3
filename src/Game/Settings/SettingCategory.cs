namespace Skeinvale;

/// <summary>The page of the settings screen on which a choice belongs.</summary>
public enum SettingCategory
{
    Hidden, Gameplay, Graphics, Audio, Controls, Interface, Accessibility, Multiplayer, Mobile, Experimental
}
