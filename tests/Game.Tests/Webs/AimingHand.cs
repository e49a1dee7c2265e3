namespace Skeinvale.Game.Tests;

/// <summary>Turns the view with the right stick, as a player does.</summary>
static class AimingHand
{
    /// <summary>Until the middle of the player's picture lies on this place.</summary>
    public static void AimAt(this HeadlessGame game, Vector3 place, int player = 0)
    {
        var eye = PlayerManager.Instance!.GetContext(player)!.CameraRig!.Aim;
        // The camera itself moves a little while the view turns.
        for (int frame = 0, steady = 0; frame < 300 && steady < 10; frame++)
        {
            var way = Turn.Unit(place - eye.Position);
            steady = Turn.Between(eye.Forward, way) < 0.1f ? steady + 1 : 0;
            var off = new Vector2(MathF.IEEERemainder(Yaw(way) - Yaw(eye.Forward), MathF.Tau), Pitch(way) - Pitch(eye.Forward));
            // The stick is finer near its middle, and dead just there.
            var tilt = steady > 0 ? default : Vector2.Normalize(off) * Math.Clamp(MathF.Pow(off.Length() * 1.5f, 1 / 1.8f), 0.16f, 1);
            game.Pad(player).Look(tilt.X, tilt.Y);
            game.StepFrames();
        }
        game.Pad(player).Look(0, 0);
        game.StepFrames();

        static float Yaw(Vector3 way) => MathF.Atan2(way.X, way.Z);
        static float Pitch(Vector3 way) => MathF.Asin(Math.Clamp(way.Y, -1, 1));
    }
}
