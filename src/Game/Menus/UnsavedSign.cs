namespace Skeinvale;

/// <summary>Stands in a corner, wherever one is, as long as nothing that is played here is saved.</summary>
public sealed class UnsavedSign : Component, IFrame
{
    const float OverVersion = 84, Height = 52;      // units

    Canvas canvas = null!;

    protected override void Created()
    {
        canvas = Object.AddCanvas("unsaved", LoadingScreen.Sorting + 1);
        var pill = canvas.Area.AddArea("pill").Place(Corner.BottomRight, 24, OverVersion, 200, Height);
        pill.Object.Add<Image>(static image => image.Box = Theme.Current.TagStyle with { Radius = Height / 2 });
        pill.Object.Add<Layout>(static layout =>
            (layout.Kind, layout.FitsContent, layout.Padding) = (Flow.Row, true, new Vector4(26, 0, 26, 0)));
        var words = pill.AddText("Saving_Nothing", Theme.Current.Small, FontWeight.Bold);
        (words.Area.Size, words.FitsText, words.Color) = (new Vector2(10, Height), true, Theme.Current.Light);
    }

    public void Frame() => canvas.Object.IsActive = SaveFile.WritesNothing;
}
