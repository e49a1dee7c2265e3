namespace Skeinvale;

/// <summary>At the root of everything to wear: what its wearer can change about it, and which of its two shapes is shown.</summary>
public abstract class CosmeticItem : Component
{
    public CosmeticItemEffect[] effects = [];
    /// <summary>The shape for a spider's body and the one for the ball that stands in for it. A thing of one shape has neither.</summary>
    public SceneObject? normal, arachnophobia;

    public int NumberOfEffects => effects.Length;
    public CosmeticItemEffect? GetEffect(int index) => index < effects.Length ? effects[index] : null;
    public float GetDefaultEffect(int index) => GetEffect(index)?.defaultValue ?? 0;
    public void SetEffect(int index, float value) => GetEffect(index)?.SetValue(value);

    /// <summary>Whether whoever wears it is shown as a ball.</summary>
    public bool ArachnophobiaModeActive => PlayerManager.ControlSettingsFor(this).ArachnophobiaMode;

    protected override void Enabled()
    {
        Listen(Settings.ArachnophobiaMode.OnChanged, RefreshArachnophobiaVariant);
        Listen(PlayerControlSettings.OnAnyPlayerSettingChanged, RefreshArachnophobiaVariant);
    }

    protected override void FirstFrame() => RefreshArachnophobiaVariant();

    public void RefreshArachnophobiaVariant()
    {
        bool isBall = ArachnophobiaModeActive;
        if (normal != null) normal.IsActive = !isBall;
        if (arachnophobia != null) arachnophobia.IsActive = isBall;
    }
}
