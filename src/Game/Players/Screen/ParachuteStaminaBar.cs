namespace Skeinvale;

/// <summary>How long the handkerchief will still carry, shown to the one who flies.</summary>
public sealed class ParachuteStaminaBar : Component
{
    public SceneObject visuals = null!;
    public Image barFillImage = null!;

    protected override void FirstFrame()
    {
        visuals.IsActive = false;
        Listen(BodyMovement.OnParachuteOpen, parachute => { if (IsMine(parachute.Spider)) visuals.IsActive = parachute.IsOpen; });
        Listen(BodyMovement.OnParachuteStaminaUpdated, parachute =>
        {
            if (IsMine(parachute.Spider)) (barFillImage.Fill, barFillImage.Tint) = (parachute.Stamina, PickColor(parachute.Stamina));
        });
    }

    bool IsMine(BodyMovement spider) => PlayerRoot.For(this)?.Player == spider;

    /// <summary>Green, yellow and red are the same everywhere.</summary>
    static Color PickColor(float left) => left switch
    {
        <= 0.1f => new Color(1, 0, 0),
        <= 0.5f => new Color(1, 2 * left, 0),
        <= 0.9f => new Color(1 - left, 1, 0),
        _ => new Color(0, 1, 0),
    };
}
