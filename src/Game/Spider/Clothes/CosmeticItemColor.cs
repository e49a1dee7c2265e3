namespace Skeinvale;

/// <summary>One colour of a thing to wear, and what it dyes.</summary>
public sealed class CosmeticItemColor
{
    public string name = "";
    /// <summary>On a worn one: the last colour it was given. Ask the model for the one it was made in.</summary>
    public Color defaultColor = Color.White;
    /// <summary>Slots of every shape of the model.</summary>
    public int[] colorMaterialIndices = [];
    public Action<Color>? onColorChangedEvent;

    public void SetColor(Color color)
    {
        defaultColor = color;
        onColorChangedEvent?.Invoke(color);
    }
}
