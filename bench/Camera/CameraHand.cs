/*
 * Turns one way into stick, look and jump on the test pad: from the way's own script, or from an
 * aimless hand when its seed is above 0. Move has to run before the frame that shall see the
 * input; Stick and Looks then keep what was sent.
 */
namespace Skeinvale.Bench;

/// <summary>A player's hands on one way: as the way says, or aimless.</summary>
sealed class CameraHand(CameraWay way, TestPad pad)
{
    readonly AimlessHand? aimless = way.Seed > 0 ? new AimlessHand(way.Seed, way.HandIsNeverStill) : null;

    public Vector2 Stick { get; private set; }
    public bool Looks { get; private set; }

    public void Move(float now, float time)
    {
        Vector2 look;
        bool jumps;
        if (aimless != null)
        {
            aimless.Move(time);
            (Stick, look, jumps) = (aimless.Stick, aimless.Look, aimless.Jumps);
        }
        else
        {
            Stick = now >= way.After ? way.Then : way.Stick;
            look = way.HandIsNeverStill
                ? new(0.3f * MathF.Sin(now * 3), 0.2f * MathF.Sin(now * 5))
                : now < way.LookEnds ? way.Look
                : default;
            // South stays down for a quarter of a second.
            jumps = now >= way.JumpsAt && now < way.JumpsAt + 0.25f;
        }
        Looks = look != default;
        pad.Stick(Stick.X, Stick.Y).Look(look.X, look.Y);
        if (jumps) pad.Press("south");
        else pad.Release("south");
    }
}
