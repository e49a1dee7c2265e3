namespace Skeinvale.Engine;

/// <summary>The colours and sizes that every screen shares. The game sets its own once, before the first scene.</summary>
public sealed record Theme
{
    static readonly PerRun<Theme> Now = new(static () => new Theme());

    public static Theme Current { get => Now.Value; set => Now.Value = value; }

    /// <summary>Text on light, and everything dark.</summary>
    public Color Ink { get; init; } = new(0.2f, 0.15f, 0.2f);
    /// <summary>Text on dark, threads, and the ring around what is selected.</summary>
    public Color Light { get; init; } = new(1, 0.98f, 0.93f);
    public Color Card { get; init; } = new(0.98f, 0.94f, 0.86f);
    public Color Stitch { get; init; } = new(0.86f, 0.67f, 0.42f);
    /// <summary>Buttons and rows that are not selected.</summary>
    public Color Idle { get; init; } = new(0.95f, 0.88f, 0.76f);
    public Color Selected { get; init; } = new(1, 0.69f, 0.18f);
    /// <summary>The filled part of sliders and switches that are on.</summary>
    public Color Accent { get; init; } = new(0.12f, 0.62f, 0.61f);
    /// <summary>The empty part of sliders and bars.</summary>
    public Color Track { get; init; } = new(0.85f, 0.74f, 0.58f);
    /// <summary>Switches that are off.</summary>
    public Color Off { get; init; } = new(0.73f, 0.63f, 0.54f);
    /// <summary>A text that can't be taken.</summary>
    public Color Refused { get; init; } = new(0.863f, 0.078f, 0.235f);
    /// <summary>A line through finished tasks.</summary>
    public Color Done { get; init; } = new(0.43f, 0.61f, 0.3f);

    public float Title { get; init; } = 60;
    public float Button { get; init; } = 36;
    public float Row { get; init; } = 34;
    public float Text { get; init; } = 27;
    /// <summary>Nothing is written smaller.</summary>
    public float Small { get; init; } = 24;

    public float RowHeight { get; init; } = 78;
    public float Gap { get; init; } = 16;
    public float Radius { get; init; } = 32;

    /// <summary>Seconds in which the selection pulls tight around its new place.</summary>
    public float SelectionTime { get; init; } = 0.12f;

    public BoxStyle CardStyle => new(Card) { Radius = Radius, Stitch = Stitch, Shadow = 0.3f, Hangs = true };
    public BoxStyle SmallCardStyle => new(Card) { Radius = 26, Stitch = Stitch, Shadow = 0.3f };
    public BoxStyle BannerStyle => new(Ink) { Radius = 40, Stitch = Selected, Shadow = 0.3f, Hangs = true };
    /// <summary>A dark pill that carries light text over the game.</summary>
    public BoxStyle TagStyle => new(Ink with { A = 0.86f }) { Radius = 30 };
    public BoxStyle RowStyle => new(Idle) { Radius = 40 };
}
