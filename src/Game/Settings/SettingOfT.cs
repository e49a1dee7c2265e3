using System.Globalization;

namespace Skeinvale;

/// <summary>One choice of the player: it saves, applies and announces itself when it changes.</summary>
public sealed class Setting<T> : Setting where T : struct
{
    sealed class State(T value)
    {
        public T Value = value;
        public readonly Signal OnChanged = new();
    }

    // What all players share is described once and starts fresh in every run; a player's copy is an object of its run already.
    readonly PerRun<State>? shared;
    readonly State? own;
    readonly Action<T>? onApply;
    readonly IReadOnlyList<string> rowLabels;

    public Setting(string saveKey, T defaultValue, SettingCategory category, SaveData saveData = SaveData.Settings,
        SaveData? legacySaveData = null, Action<T>? onApply = null, IReadOnlyList<string>? rowLabels = null)
        : this(saveKey, defaultValue, category, saveData, legacySaveData, onApply, rowLabels, null) =>
        shared = new PerRun<State>(() => new State(defaultValue));

    Setting(string saveKey, T defaultValue, SettingCategory category, SaveData saveData,
        SaveData? legacySaveData, Action<T>? onApply, IReadOnlyList<string>? rowLabels, State? own)
    {
        SaveKey = saveKey;
        DefaultValue = defaultValue;
        Category = category;
        SaveData = saveData;
        LegacySaveData = legacySaveData;
        this.onApply = onApply;
        this.rowLabels = rowLabels ?? OffOn;
        this.own = own;
    }

    State Now => own ?? shared!.Value;

    public override string SaveKey { get; }
    public override SettingCategory Category { get; }
    public override IReadOnlyList<string> RowLabels => rowLabels;
    public override Signal OnChanged => Now.OnChanged;
    public SaveData SaveData { get; }
    /// <summary>An older home of the value, from which it moves at its first load.</summary>
    public SaveData? LegacySaveData { get; }
    public T DefaultValue { get; }
    /// <summary>A stored number outside is brought back into it. Without one it may be any whole number, or a share from 0 to 1.</summary>
    internal (float Least, float Most)? Range { get; init; }
    public T Value => Now.Value;

    /// <summary>Changes the value. Without saving it holds for this run only.</summary>
    public void Set(T value, bool save = true)
    {
        var now = Now;
        if (EqualityComparer<T>.Default.Equals(now.Value, value)) return;
        now.Value = value;
        if (save) Save();
        onApply?.Invoke(value);
        now.OnChanged.Raise();
    }

    public override bool Load()
    {
        T loaded = LegacySaveData is { } legacy
            ? SaveController.LoadWithFallback(SaveKey, DefaultValue, SaveData, legacy)
            : SaveController.Load(SaveKey, DefaultValue, SaveData);
        loaded = InRange(loaded);
        var now = Now;
        if (EqualityComparer<T>.Default.Equals(now.Value, loaded)) return false;
        now.Value = loaded;
        return true;
    }

    /// <summary>
    /// Files are edited by hand, and by other versions of the game: a brightness of 1000 would be a picture without anything in it.
    /// </summary>
    T InRange(T value) => value switch
    {
        float share => (T)(object)Math.Clamp(share, Range?.Least ?? 0, Range?.Most ?? 1),
        int number when Range is { } range => (T)(object)Math.Clamp(number, (int)range.Least, (int)range.Most),
        Enum choice when !Enum.IsDefined(typeof(T), choice) => DefaultValue,
        _ => value,
    };

    public override void Save() => SaveController.Save(SaveKey, Value, SaveData);
    public override void ApplyNow() => onApply?.Invoke(Value);
    public override void ResetToDefault() => Set(DefaultValue);

    public override int ToRowIndex()
    {
        if (typeof(T) != typeof(float)) return (int)ToNumber();
        Log.Error($"Setting: {SaveKey} is a {typeof(T).Name} and has no row index.");
        return 0;
    }

    public override float ToNumber() => Value switch
    {
        bool isOn => isOn ? 1 : 0,
        var value => Convert.ToSingle(value, CultureInfo.InvariantCulture),
    };

    public override void SetFromRowIndex(int index)
    {
        if (typeof(T) == typeof(bool)) Set((T)(object)(index == 1));
        else if (typeof(T) == typeof(int)) Set((T)(object)index);
        else if (typeof(T).IsEnum) Set((T)Enum.ToObject(typeof(T), index));
        else Log.Error($"Setting: {SaveKey} is a {typeof(T).Name} and has no row index.");
    }

    /// <summary>One player's own choice, which starts from what all share now.</summary>
    internal override Setting<T> CopyFor(string suffix)
    {
        var copy = new Setting<T>(SaveKey + suffix, Value, Category, SaveData, LegacySaveData, null, rowLabels, new State(Value))
            { Index = Index, Range = Range };
        copy.Load();
        return copy;
    }

    internal override void ResetFor(PlayerSettings player) => player.Of(this).Set(DefaultValue);
}
