namespace Skeinvale;

/// <summary>Small signs with a name on them: who speaks, who is there, what lies there.</summary>
public static class Plates
{
    /// <summary>A plate as wide as its name.</summary>
    public static (Image Plate, Label Name) AddPlate(this Area on, float height, float margin, float letters)
    {
        var plate = on.AddArea("speaker");
        plate.Size = new Vector2(10, height);
        plate.Object.Add<Layout>(row => (row.Kind, row.FitsContent, row.Padding) = (Flow.Row, true, new Vector4(margin, 0, margin, 0)));
        var image = plate.Object.Add<Image>();
        var name = plate.AddText("name", letters, FontWeight.Heavy);
        (name.Area.Size, name.FitsText) = (new Vector2(10, height), true);
        return (image, name);
    }
}
