namespace Skeinvale;

/// <summary>
/// How large and heavy the house is to a spider. One unit is 2 cm, a spider weighs 1:
/// spoon 0.3, cup 0.5, jar or book 1, pot 3, door 20, chair 60.
/// </summary>
public static class Measures
{
    /// <summary>Units per second squared. Stronger than real, or small things would seem to float.</summary>
    public const float Gravity = 40;
    /// <summary>A spider pushes what it walks into up to this mass, with all that lies on it, and climbs what is heavier.</summary>
    public const float HeaviestPushed = 3;
    /// <summary>From this mass on a thing stops the camera.</summary>
    public const float StopsCamera = 20;
    /// <summary>From this mass on a thing that stands still is parked: nothing moves it before it is touched.</summary>
    public const float Parks = 20;

    const float Furthest = 10000;       // units, or units a second: no room is as large, and nothing in it as fast

    /// <summary>False for places and speeds that no room ever saved: such a record is damaged.</summary>
    public static bool IsPossible(Vector3 saved) => saved.LengthSquared() < Furthest * Furthest;
}
