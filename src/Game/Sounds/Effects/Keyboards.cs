namespace Skeinvale;

/// <summary>Pianos of all sizes.</summary>
static class Keyboards
{
    /// <summary>Keys from 1 up, an octave a layer, so that no string is stretched far.</summary>
    public static SoundLayer[] Keys(Instrument instrument, string parameter, int lowest, int octaves, float seconds)
    {
        var layers = new SoundLayer[octaves];
        for (int i = 0; i < octaves; i++)
        {
            float middle = i * 12 + 6.5f;
            layers[i] = new SoundLayer(Paint.Notes(instrument, seconds, Loud.Played, (0, lowest + i * 12 + 6, 1)))
                .Follow(parameter, Aspect.Volume, (middle - 6.01f, 0), (middle - 6, 1), (middle + 5.99f, 1), (middle + 6, 0))
                .Follow(parameter, Aspect.Pitch, (middle - 6.5f, -7), (middle + 6.5f, 6));
        }
        return layers;
    }
}
