namespace Skeinvale;

/// <summary>What a web is spun of.</summary>
public sealed class WebSo
{
    public WebSo() => webThread = WebThread.Of(this);

    /// <summary>How one thread of it is made.</summary>
    public readonly Template<WebThread> webThread;
    public Color webColor = Color.White;
    public Yarn yarn;
    /// <summary>How building sounds: "Web" or "Music".</summary>
    public string webSound = "Web";
    /// <summary>It paints things instead of tying them.</summary>
    public bool isBrushWeb;
}
