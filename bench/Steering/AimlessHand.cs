namespace Skeinvale.Bench;

/// <summary>A player's hands without an aim: mostly forward, as people walk, held for a while, with a jump now and then.</summary>
sealed class AimlessHand(int seed, bool looksAbout, float patience = 0)
{
    readonly Random dice = new(seed);
    float untilTurn, untilJump = 3, untilLook;

    public Vector2 Stick { get; private set; }
    public Vector2 Look { get; private set; }
    public bool Jumps => untilJump < 0.25f;

    public void Move(float time)
    {
        if ((untilTurn -= time) <= 0)
        {
            float angle = (dice.NextSingle() + dice.NextSingle() + dice.NextSingle() - 1.5f) * 2.1f;
            Stick = dice.NextSingle() < 0.1f ? default : new(MathF.Sin(angle), MathF.Cos(angle));
            untilTurn = 0.8f + 3 * dice.NextSingle() + patience;
        }
        if ((untilJump -= time) <= 0) untilJump = 6 + 6 * dice.NextSingle();
        if (!looksAbout || (untilLook -= time) > 0) return;
        Look = Look != default ? default : new(dice.NextSingle() * 1.6f - 0.8f, dice.NextSingle() * 0.8f - 0.4f);
        untilLook = Look != default ? 0.3f + 0.7f * dice.NextSingle() : 1 + 3 * dice.NextSingle();
    }
}
