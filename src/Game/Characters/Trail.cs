namespace Skeinvale;

/// <summary>Places where somebody was, one after the other, the oldest forgotten.</summary>
public sealed class Trail(int length = 400)
{
    public readonly record struct Place(Vector3 At, Quaternion Turned, bool IsOnFoot);

    public const float Apart = 1.5f;        // units

    readonly Place[] places = new Place[length];
    int noted;

    /// <summary>Numbers of the places that are still known: from the first up to, without it, the last.</summary>
    public int First => Math.Max(0, noted - places.Length);
    public int Last => noted;
    public Place this[int number] => places[number % places.Length];

    public void Clear() => noted = 0;

    public void Note(Vector3 at, Quaternion turned, bool isOnFoot)
    {
        // Who lands and stays there has arrived.
        if (noted > 0 && isOnFoot && !this[noted - 1].IsOnFoot && Vector3.Distance(this[noted - 1].At, at) < Apart) noted--;
        if (noted == 0 || Vector3.Distance(this[noted - 1].At, at) >= Apart) places[noted++ % places.Length] = new(at, turned, isOnFoot);
    }

    /// <summary>Where somebody at this point gets on to be soonest at a place of it: rather along it than through the air.</summary>
    public int Entrance(Vector3 point, int to)
    {
        const float air = 3;        // as long as that many units of the trail
        int best = -1;
        float shortest = float.MaxValue;
        for (int i = First; i <= to; i++)
        {
            float way = air * Vector3.Distance(this[i].At, point) + (to - i) * Apart;
            if (way > shortest) continue;
            (best, shortest) = (i, way);
        }
        return best;
    }

    /// <summary>
    /// The latest place on foot, a polite distance behind whoever stands at this point if there is one; -1 when there is none.
    /// </summary>
    public int LastOnFoot(Vector3 leader, float politeness)
    {
        int latest = -1;
        for (int i = Last - 1; i >= First; i--)
        {
            if (!this[i].IsOnFoot) continue;
            float away = Vector3.Distance(this[i].At, leader);
            if (latest < 0) latest = i;
            if (away > 3 * politeness) break;
            if (away >= politeness) return i;
        }
        return latest;
    }
}
