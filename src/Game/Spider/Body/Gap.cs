namespace Skeinvale;

/// <summary>
/// Who comes down a wall to a shelf or a row of books close before it wants to get onto that, and not into the gap behind it: there a
/// thumb that points at the shelf led ever deeper.
/// </summary>
sealed class Gap(BodyMovement spider)
{
    const float Steep = 0.3f;               // sine of the angle
    const float Width = 3.5f;               // units from the wall; wider, one sees the way down
    const float Inside = 1;                 // units; a rail has less, and is no top
    const float Level = 0.5f;               // units that the top lies above its feet, or below them
    const float Deep = 2;                   // units
    const float Above = 2;                  // units by which the wall is higher, or it is the rim of a hole
    const float Height = 0.8f;              // units over the top that it aims at
    const float Body = 0.4f;                // units to each side that it needs on the way

    /// <returns>Whether it is on its way.</returns>
    internal bool LeapOver()
    {
        if (!spider.IsPlayer || spider.MoveIntent.Y > -Steep || MathF.Abs(spider.Up.Y) > Steep) return false;
        var (feet, away) = (spider.Rb.Position, Turn.Unit(spider.Up with { Y = 0 }));
        if (!IsTop(Width + Inside, out _) || !IsTop(Width, out var top)) return false;
        if (spider.Feelers.FeelGround(feet + away + Vector3.UnitY * Level, -Vector3.UnitY, 0, Deep, out _)) return false;
        if (!spider.Feelers.FeelGround(feet + away + Vector3.UnitY * Above, -away, 0, 2, out _)) return false;
        var middle = spider.Rb.WorldCenterOfMass;
        var to = top + Vector3.UnitY * Height - middle;
        // The back of a desk with its boards inside is no shelf.
        if (spider.Feelers.FeelGround(middle, Turn.Unit(to), Body, to.Length(), out _)) return false;
        float speed = spider.movementSpeed;
        spider.TakeOff.Leap(Turn.Unit(to) * speed, to.Length() / speed);
        return true;

        bool IsTop(float far, out Vector3 place)
        {
            bool isThere = spider.Feelers.FeelGround(
                feet + away * far + Vector3.UnitY * Level, -Vector3.UnitY, 0, 2 * Level, out var hit);
            place = hit.Point;
            return isThere && hit.Normal.Y > 1 - Steep;
        }
    }
}
