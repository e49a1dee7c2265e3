namespace Skeinvale;

/// <summary>
/// Who comes over the edge of a chair, or down the front of a sofa, wants to get to the floor, and not to hang below it: there the same
/// thumb led back to where they came from.
/// </summary>
sealed class Hem(BodyMovement spider)
{
    const float Steep = 0.5f;               // sine of the most by which the wall may lean back
    const float Below = 0.95f;              // the same where it leans over: who crept round a board is nearly below it
    const float Down = 0.3f;                // sine of the angle by which it goes down
    const float Ahead = 0.9f;               // units down the wall at which it ends
    const float Near = 2.5f, Low = 32;      // units to the floor: from nearer it simply walks there, and a table is higher
    const float Out = 1.5f;                 // units from the wall at which it wants to land
    const float Body = 0.5f;                // units to each side that it needs on the way
    const float Broad = 2, Tall = 3;        // units into the thing or up the wall, or it is a rod to walk along
    const float Push = 0.6f;                // share of its speed

    /// <returns>Whether it is on its way.</returns>
    internal bool StepOff()
    {
        if (!spider.IsPlayer || spider.Footing.IsWeb || spider.Brink.IsCreeping || spider.Up.Y is > Steep or < -Below
            || Turn.Unit(spider.MoveIntent).Y > -Down)
            return false;
        var (feet, away) = (spider.Rb.Position, Turn.Unit(spider.Up with { Y = 0 }));
        if (IsWall(-Ahead) || !IsWall(Tall) && !spider.Feelers.Touches(feet - away * Broad, Body, spider.WhatIsGround)) return false;
        if (!spider.Feelers.FeelGround(feet + away * Out, -Vector3.UnitY, Body, Low, out var floor)
            || floor.Distance < Near || floor.Normal.Y < 1 - Steep)
            return false;
        spider.TakeOff.Leap(away * (Push * spider.movementSpeed), seconds: 0);
        return true;

        bool IsWall(float above) => spider.Feelers.FeelGround(feet + away + Vector3.UnitY * above, -away, 0.2f, 2.5f, out _);
    }
}
