namespace Skeinvale;

/// <summary>
/// Who comes down the front of a sofa or a cupboard wants to get to the floor, and not to hang below it: there the same thumb led back to
/// where they came from.
/// </summary>
sealed class Hem(BodyMovement spider)
{
    const float Steep = 0.5f;               // sine of the angle by which it goes down, and of the most by which the wall may lean back
    const float Below = 0.85f;              // the same where it leans over: who crept round a board is nearly below it
    const float Ahead = 0.9f;               // units down the wall at which it ends
    const float Near = 2.5f, Low = 18;      // units to the floor: from nearer it simply walks there, and further down is a drop
    const float Out = 1.5f;                 // units from the wall at which it wants to land
    const float Body = 0.5f;                // units to each side that it needs on the way
    const float Push = 0.6f;                // share of its speed

    /// <returns>Whether it is on its way.</returns>
    internal bool StepOff()
    {
        if (!spider.IsPlayer || spider.Footing.IsWeb || spider.Brink.IsCreeping || spider.Up.Y is > Steep or < -Below
            || Turn.Unit(spider.MoveIntent).Y > -Steep)
            return false;
        var (feet, away) = (spider.Rb.Position, Turn.Unit(spider.Up with { Y = 0 }));
        if (spider.Feelers.FeelGround(feet + away - Vector3.UnitY * Ahead, -away, 0.2f, 2.5f, out _)) return false;
        if (!spider.Feelers.FeelGround(feet + away * Out, -Vector3.UnitY, Body, Low, out var floor)
            || floor.Distance < Near || floor.Normal.Y < 1 - Steep)
            return false;
        spider.TakeOff.Leap(away * (Push * spider.movementSpeed), seconds: 0);
        return true;
    }
}
