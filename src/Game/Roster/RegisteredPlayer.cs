using System.Globalization;

namespace Skeinvale;

/// <summary>One player who has joined: a device, a colour, and a number that names everything saved for this player.</summary>
public sealed class RegisteredPlayer
{
    public enum AppearanceKind
    {
        /// <summary>What this player last wore.</summary>
        OwnOutfit,
        /// <summary>The plain look in the player's colour.</summary>
        Color,
        SavedOutfit,
    }

    internal RegisteredPlayer(int id, IReadOnlyList<Device>? devices, string? controlScheme)
    {
        Id = id;
        SetDevices(devices, controlScheme);
    }

    /// <summary>0 to 3, and the same again when the player comes back.</summary>
    public int Id { get; }
    /// <summary>The place among those who play now.</summary>
    public int Slot { get; internal set; }
    public IReadOnlyList<Device> Devices { get; private set; } = [];
    /// <summary>None when the player joined without a device.</summary>
    public string? ControlScheme { get; private set; }
    /// <summary>False while the only player's device is unplugged.</summary>
    public bool IsConnected { get; internal set; } = true;

    /// <summary>A place in <see cref="ColorPalette"/>; -1 = not settled yet.</summary>
    public int ColorIndex { get; private set; } = -1;
    /// <summary>Picked by the player rather than given.</summary>
    public bool ColorChosen { get; private set; }
    public AppearanceKind Appearance { get; private set; }
    public string? SavedOutfitName { get; private set; }

    public bool UsesKeyboardAndMouse => ControlScheme == Scheme.KeyboardAndMouse;
    public bool HasDevice(Device? device) => device != null && Devices.Contains(device);

    public void SetDevices(IReadOnlyList<Device>? devices, string? controlScheme)
    {
        Devices = devices ?? [];
        ControlScheme = controlScheme;
    }

    public void SetColorIndex(int index, bool chosen)
    {
        ColorIndex = index;
        if (!chosen) return;
        ColorChosen = true;
        SavedOutfitName = null;
        Appearance = AppearanceKind.Color;
    }

    public void SetAppearanceToOwnOutfit()
    {
        SavedOutfitName = null;
        Appearance = AppearanceKind.OwnOutfit;
    }

    public void SetAppearanceToSavedOutfit(string name)
    {
        SavedOutfitName = name;
        Appearance = AppearanceKind.SavedOutfit;
    }

    public static Color DefaultColorFor(int id) => Engine.Color.Hex(Palette.OfPlayer(id));
    public Color Color =>
        ColorIndex >= 0 && ColorIndex < ColorPalette.Colors.Length ? ColorPalette.Colors[ColorIndex] : DefaultColorFor(Id);
    public string ColorName => ColorPalette.NameOf(ColorIndex);

    /// <summary>The palette's nearest to the player's own colour, unless there is one already.</summary>
    internal void ResolveDefaultColorIndex()
    {
        if (ColorIndex < 0) ColorIndex = ColorPalette.Nearest(DefaultColorFor(Id));
    }

    /// <summary>A colour picked in an earlier game, else what the player wore, else the plain look.</summary>
    internal void ResolveDefaultAppearance()
    {
        int picked = SaveController.Load(LobbyColorKey, -1, SaveData.Wardrobe);
        if (picked >= 0 && picked < ColorPalette.Colors.Length) SetColorIndex(picked, chosen: true);
        else Appearance = SaveController.Exists(OutfitKey, SaveData.Wardrobe) ? AppearanceKind.OwnOutfit : AppearanceKind.Color;
    }

    // Everything one player owns in the wardrobe file has a key of its own; the first player's are plain.
    public string OutfitKey => OutfitKeyFor(Id);
    public string WebColorKey => WebColorKeyFor(Id);
    public string LobbyColorKey => LobbyColorKeyFor(Id);
    public static string OutfitKeyFor(int id) => KeyFor("Outfit", id);
    public static string WebColorKeyFor(int id) => KeyFor("WebColor", id);
    public static string WebWheelKeyFor(int id) => KeyFor("WebWheel", id);
    public static string LobbyColorKeyFor(int id) => KeyFor("LobbyColor", id);
    public static string FreeWebPlacesKeyFor(int id) => KeyFor("WebWheelFree", id);
    /// <summary>Older games saved each slice of the wheel by itself.</summary>
    public static string LegacyWebWheelSliceKeyFor(int id, int slot) =>
        KeyFor(string.Create(CultureInfo.InvariantCulture, $"WebWheelSlice_{slot}"), id);

    static string KeyFor(string key, int id) => id <= 0 ? key : string.Create(CultureInfo.InvariantCulture, $"{key}_P{id + 1}");
}
