namespace Skeinvale;

// The eyes: a bright iris in the dark of the left and of the right one.
public sealed partial class SpiderCustomization
{
    static readonly ShaderValue darkColor = new("_ColorTexture");

    public MeshRenderer[] leftEyes = [], rightEyes = [];

    public void SetEyeColorBase(Color color)
    {
        Look.eyeColorBase = color;
        Dye(leftEyes, ShaderValue.Color, color);
        Dye(rightEyes, ShaderValue.Color, color);
    }

    public void SetEyeColorLeft(Color color)
    {
        Look.eyeColorLeft = color;
        Dye(leftEyes, darkColor, color);
    }

    public void SetEyeColorRight(Color color)
    {
        Look.eyeColorRight = color;
        Dye(rightEyes, darkColor, color);
    }

    static void Dye(MeshRenderer[] eyes, ShaderValue value, Color color)
    {
        foreach (var eye in eyes) eye.Set(value, color);
    }
}
