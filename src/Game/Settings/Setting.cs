namespace Skeinvale;

/// <summary>A choice of the player, whatever its type.</summary>
public abstract class Setting
{
    /// <summary>The labels of a row that says nothing else.</summary>
    public static readonly string[] OffOn = ["Setting_Off", "Setting_On"];

    private protected Setting() { }

    /// <summary>Its place among the shared settings; a player's copy has the place of the setting it copies.</summary>
    internal int Index { get; init; }
    /// <summary>Players 2 to 4 may choose differently.</summary>
    internal bool IsPerPlayer { get; init; }

    public abstract string SaveKey { get; }
    public abstract SettingCategory Category { get; }
    public abstract IReadOnlyList<string> RowLabels { get; }
    /// <summary>Raised after a new value was stored, written and applied.</summary>
    public abstract Signal OnChanged { get; }

    /// <summary>Reads the stored value; true when that changed it. Applies and announces nothing.</summary>
    public abstract bool Load();
    public abstract void Save();
    public abstract void ApplyNow();
    public abstract void ResetToDefault();

    /// <summary>Its place among the choices of its row.</summary>
    public abstract int ToRowIndex();
    public abstract float ToNumber();
    public abstract void SetFromRowIndex(int index);

    internal abstract Setting CopyFor(string suffix);
    /// <summary>Gives a player's copy the default of this one; its own is what all shared when it was made.</summary>
    internal abstract void ResetFor(PlayerSettings player);
}
