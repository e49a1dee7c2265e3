namespace Skeinvale;

/// <summary>Remembers where a player put the touch controls, and how large. All profiles share it.</summary>
public static class MobileCustomizationController
{
    static readonly PerRun<Signal> onSaved = new(static () => new Signal());

    /// <summary>Buttons that are on the screen already move at once.</summary>
    public static Signal OnButtonCustomizationSaved => onSaved.Value;

    public static bool ButtonExists(string name) => SaveController.Exists(PositionKey(name), SaveData.MobileUI);

    /// <summary>Measured like <see cref="TouchSpot.Place"/>.</summary>
    public static Vector2 GetButtonPosition(string name) => SaveController.Load(PositionKey(name), Vector2.Zero, SaveData.MobileUI);

    /// <summary>1 is as designed. An older game kept it under another key.</summary>
    public static float GetButtonSize(string name)
    {
        string older = $"{name}Scale_Size";
        if (!SaveController.Exists(older, SaveData.MobileUI)) return SaveController.Load(SizeKey(name), 1f, SaveData.MobileUI);
        float size = SaveController.Load(older, 1f, SaveData.MobileUI);
        SaveButtonSize(name, size);
        SaveController.DeleteKey(older, SaveData.MobileUI);
        return size;
    }

    public static void SaveButtonPosition(string name, Vector2 place) => SaveController.Save(PositionKey(name), place, SaveData.MobileUI);
    public static void SaveButtonSize(string name, float size) => SaveController.Save(SizeKey(name), size, SaveData.MobileUI);

    static string PositionKey(string name) => $"{name}_Position";
    static string SizeKey(string name) => $"{name}_Size";
}
