namespace Skeinvale.Engine;

/// <summary>Beats on their way from the mixer, which is ahead, to the game, which wants them when they are heard.</summary>
internal sealed class BeatQueue
{
    readonly (Beat Beat, double Frame)[] waiting = new (Beat, double)[64];
    readonly Lock gate = new();
    int first, count;

    public void Add(in Beat beat, double frame)
    {
        lock (gate)
        {
            if (count == waiting.Length)
            {
                first = (first + 1) % waiting.Length;
                count--;
            }
            waiting[(first + count++) % waiting.Length] = (beat, frame);
        }
    }

    public bool Take(double heardFrame, out Beat beat)
    {
        lock (gate)
        {
            beat = waiting[first].Beat;
            if (count == 0 || waiting[first].Frame > heardFrame) return false;
            first = (first + 1) % waiting.Length;
            count--;
            return true;
        }
    }

    public void Clear()
    {
        lock (gate) count = 0;
    }
}
