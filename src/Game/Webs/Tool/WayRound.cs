namespace Skeinvale;

/// <summary>How something on a thread gets out from under a table or over a couch's edge: aside, up, and only then to its spider.</summary>
sealed class WayRound
{
    const float Thin = 1;                               // radius with which it feels whether the way is free
    const float Middle = 0.2f;                          // the same, of something flat that touches what holds it
    const float Stride = 5, Over = 2, Near = 2.5f;      // units
    const int Strides = 4;
    const float Patience = 1.2f;                        // seconds for each of its two parts

    static readonly LayerMask house = LayerMask.Of("Ground");
    static readonly Quaternion[] turns =
        Array.ConvertAll((int[])[0, 45, -45, 90, -90, 135, -135, 180], static angle => Turn.About(Vector3.UnitY, angle));

    readonly Collider[] found = new Collider[1];
    Vector3 next, last;
    float patience;
    int parts;

    /// <summary>The nearest place from which it is free to rise, and then to go on.</summary>
    /// <returns>False when there is none, or the house is not what holds it.</returns>
    public bool Find(Vector3 from, Vector3 to, float breadth)
    {
        if (IsFree(from, to, Middle) && IsFree(from, to, breadth / 3) && IsFree(to, from, breadth / 3)) return false;
        var ahead = Turn.Unit((to - from) with { Y = 0 });
        float top = MathF.Max(from.Y, to.Y) + Over;
        for (int i = 1; i <= Strides; i++)
            foreach (var turn in turns)
            {
                var aside = from + Vector3.Transform(ahead, turn) * (i * Stride);
                var above = aside with { Y = top };
                if (!IsFree(from, aside) || !IsFree(above, to)
                    || Physics.OverlapBox(Box.Between(aside, above) with { Size = new(breadth, top - from.Y, breadth) }, house, found) > 0)
                    continue;
                (next, last, parts, patience) = (aside, above, 2, Patience);
                return true;
            }
        return false;
    }

    static bool IsFree(Vector3 from, Vector3 to, float radius = Thin) =>
        !Physics.CastSphere(from, radius, Turn.Unit(to - from), Vector3.Distance(from, to), house, out _);

    /// <returns>Whether it is still on that way.</returns>
    public bool Lead(Vector3 at, out Vector3 way)
    {
        way = next - at;
        if (parts == 0) return false;
        patience -= Time.Step;
        if (way.Length() > Near && patience > 0) return true;
        (next, patience) = (last, Patience);
        return --parts > 0;
    }
}
