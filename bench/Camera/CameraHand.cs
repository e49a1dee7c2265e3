namespace Skeinvale.Bench;

/// <summary>A player's hands on one way: as the way says, or aimless, and then mostly forward, as people are.</summary>
sealed class CameraHand(CameraWay way, TestPad pad)
{
    readonly Random dice = new(way.Seed);
    float untilTurn, untilJump = 3, untilLook;
    Vector2 look;
    bool jumps;

    public Vector2 Stick { get; private set; }
    public bool Looks => look != default;

    public void Move(float now, float time)
    {
        if (way.Seed > 0) Wander(time);
        else
        {
            Stick = now >= way.After ? way.Then : way.Stick;
            look = way.HandIsNeverStill ? new(0.3f * MathF.Sin(now * 3), 0.2f * MathF.Sin(now * 5)) : way.Look;
            jumps = now >= way.JumpsAt && now < way.JumpsAt + 0.25f;
        }
        pad.Stick(Stick.X, Stick.Y).Look(look.X, look.Y);
        if (jumps) pad.Press("south");
        else pad.Release("south");
    }

    void Wander(float time)
    {
        if ((untilTurn -= time) <= 0)
        {
            float angle = (dice.NextSingle() + dice.NextSingle() + dice.NextSingle() - 1.5f) * 2.1f;
            Stick = dice.NextSingle() < 0.1f ? default : new(MathF.Sin(angle), MathF.Cos(angle));
            untilTurn = 0.8f + 3 * dice.NextSingle();
        }
        if ((untilJump -= time) <= 0) untilJump = 6 + 6 * dice.NextSingle();
        jumps = untilJump < 0.25f;
        if (!way.HandIsNeverStill || (untilLook -= time) > 0) return;
        look = Looks ? default : new(dice.NextSingle() * 1.6f - 0.8f, dice.NextSingle() * 0.8f - 0.4f);
        untilLook = Looks ? 0.3f + 0.7f * dice.NextSingle() : 1 + 3 * dice.NextSingle();
    }
}
