namespace Skeinvale;

/// <summary>All stickers of the photos, on light and on dark.</summary>
public sealed class StickerSheet : SceneScript
{
    public override void Build(Stage stage)
    {
        var canvas = stage.Root.AddCanvas("stickers").Area;
        canvas.Object.Add<Image>(static it => it.Tint = Color.Hex(Palette.Honey));
        var all = Sticker.All();
        for (int i = 0; i < all.Length; i++)
        {
            var sticker = all[i];
            canvas.AddArea($"sticker {i + 1}")
                .Place(Corner.TopLeft, 40 + i % 7 * 262, 20 + i / 7 * 262, 250, 250).Object
                .Add<Image>(it => it.Picture = sticker.Picture);
        }
    }
}
