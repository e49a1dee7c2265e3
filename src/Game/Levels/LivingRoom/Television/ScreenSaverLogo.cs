namespace Skeinvale;

/// <summary>A logo on the television of a saved room.</summary>
public struct TvScreenSaverSaveData
{
    public Vector3 screenSaverLogoPosition, screenSaverLogoVelocity;
    public int webColorIndex;
    public Color color;
    public float size, speed;
}

/// <summary>A small face that bounces about on the television, made of the thread of whoever asked for it.</summary>
public sealed class ScreenSaverLogo
{
    const float Width = 130, Around = 62;       // on the screen, of one whose size is 1

    public Vector2 place, velocity;             // on the screen
    public float size = 1, speed;               // speed in units a second
    public int webColorIndex;
    public Color color;

    public float Half => size * Width / 2;

    /// <param name="time">Seconds; what lies around it turns.</param>
    public void Lay(Collage on, Mood mood, float time)
    {
        on.At(place.X, place.Y, size);
        var web = CosmeticItemsController.GetWeb(webColorIndex).webSo;
        if (!web.isBrushWeb && web.yarn is Yarn.Silk or Yarn.Wool)
            on.Icon(web.yarn == Yarn.Silk ? "ring" : "yarn", 0, 0, Width * 1.1f, color);
        else
            for (int i = 0; i < 7; i++)
            {
                var (y, x) = MathF.SinCos(i * MathF.Tau / 7 + time * 0.6f);
                var (icon, tint) = web switch
                {
                    { isBrushWeb: true } => ("pen", color),
                    { yarn: Yarn.Ribbon } => ("heart", Color.FromHsv(i / 7f, 0.65f, 1)),
                    { yarn: Yarn.Lamps } => ("circle", (int)(time * 2 + i) % 2 == 0 ? Color.Hex(Palette.Marigold) : color),
                    _ => ("diamond", color),
                };
                on.Icon(icon, x * Around, y * Around, 26, tint);
            }
        on.Face(mood, color, 0, 0, Width * 0.74f);
    }
}
