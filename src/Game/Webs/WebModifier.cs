namespace Skeinvale;

/// <summary>On things that change the threads tied to them: the ball of yarn gives them its colour.</summary>
public sealed class WebModifier : Component
{
    public bool modifyColor, modifyThickness, suppressAttachSound;
    public Template<WebThread>? webThread;
    public Color color = Color.White;
    public float thickness;

    public bool SuppressAttachSound => suppressAttachSound;
    public void SetSuppressAttachSound(bool value) => suppressAttachSound = value;

    public bool HasColorModification(out Template<WebThread>? thread, out Color its)
    {
        (thread, its) = (webThread, color);
        return modifyColor;
    }

    public bool HasThicknessModification(out float its)
    {
        its = thickness;
        return modifyThickness;
    }
}
