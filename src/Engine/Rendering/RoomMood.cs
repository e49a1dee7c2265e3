namespace Skeinvale.Engine;

/// <summary>Gives the scene its light and fog for as long as it is there.</summary>
public sealed class RoomMood : Component
{
    public RoomLight light = RoomLight.Noon;
    public Material? sky;

    protected override void Enabled()
    {
        Graphics.Mood = light;
        Picture.Current.Sky = sky;
    }
}
