namespace Skeinvale;

public enum CosmeticItemEffectType { None, Toggle, Slider }

/// <summary>Whose body an effect is offered for: the spider's, or the ball's that stands in for it.</summary>
public enum SpiderMode { Both, Normal, Arachnophobia }

/// <summary>One thing about a model that its wearer can change: how large it is, whether it has its feather.</summary>
public sealed class CosmeticItemEffect
{
    /// <summary>Players read it in their language; random looks vary eyes by the names "Size" and "Distance".</summary>
    public string name = "";
    public CosmeticItemEffectType type;
    public float defaultValue;
    public float minValue;
    public float maxValue = 1;
    public bool integerValuesOnly;
    /// <summary>Of the wardrobe's slider; -1 = as it likes.</summary>
    public float sliderMoveStep = -1;
    public SpiderMode mode;
    public Action<float>? onValueChangedEvent;

    /// <summary>The value is kept by whoever wears it; here it only takes effect.</summary>
    public void SetValue(float newValue) => onValueChangedEvent?.Invoke(Limit(newValue));

    float Limit(float value) => type switch
    {
        CosmeticItemEffectType.None => value,
        CosmeticItemEffectType.Toggle => Math.Clamp(value, 0, 1),
        CosmeticItemEffectType.Slider when integerValuesOnly => MathF.Round(Math.Clamp(value, minValue, maxValue)),
        CosmeticItemEffectType.Slider => Math.Clamp(value, minValue, maxValue),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };
}
