namespace Skeinvale;

/// <summary>
/// What comes through a door from the next room: the wider it stands open, the more light lies on the floor and the more one hears.
/// </summary>
public sealed class OpenDoorway : Component, IFrame
{
    const float Bright = 3, FullyOpen = 30;     // degrees of the leaf from which on all of it comes in

    public Transform leaf = null!;
    public Light light = null!;
    public SoundEmitter sound = null!;
    public RoomSide side = null!;

    float open = -1;

    public void Frame()
    {
        // Also a leaf that came off its hinges leaves the way open.
        float now = Math.Clamp(
            MathF.Acos(Math.Clamp(Vector3.Transform(Vector3.UnitZ, leaf.LocalRotation).Z,
                -1, 1)) / float.DegreesToRadians(FullyOpen) - 0.05f,
            0, 1);
        if (now == open) return;
        if (now > 0 && open <= 0) sound.Play();
        else if (now == 0) sound.Stop();
        open = now;
        light.IsEnabled = open > 0;
        side.IsEnabled = open == 0;
        light.Intensity = Bright * open;
        sound.Set("volume", open);
    }

    /// <summary>Behind a door that opens into the room; the origin is in the middle of the hallway behind it, which is so deep.</summary>
    public static void Add(SceneObject hallway, SceneObject leaf, float deep)
    {
        var light = hallway.Add("light of the hallway", new(0, 62, 0))
            .Add<Light>(static light => (light.Color, light.Range, light.IsEnabled) = (Color.Hex(0xffce90), 120, false));
        var sound = hallway.Add("sound of the hallway", new(0, 20, deep / 2))
            .Add<SoundEmitter>(static sound => sound.Path = "event:/game/general/hallway");
        hallway.Add<OpenDoorway>(it =>
            (it.leaf, it.light, it.sound, it.side) = (leaf.Transform, light, sound, leaf.Add<RoomSide>()));
    }
}
