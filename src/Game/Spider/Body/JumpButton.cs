namespace Skeinvale;

/// <summary>What the player's hand does on the jump button. A press lasts until something takes it.</summary>
sealed class JumpButton
{
    /// <summary>Seconds before a landing in which a press waits for the ground: who presses a little early jumps all the same.</summary>
    public const float Patience = 0.15f;

    float pressedAt;

    public bool IsPressed { get; private set; }
    public bool IsHeld { get; private set; }

    public void Press(bool counts)
    {
        IsPressed = IsHeld = counts;
        pressedAt = Time.Now;
    }

    public void Release() => IsHeld = false;

    /// <summary>A spider of the house wants to jump.</summary>
    public void Tap() => IsPressed = true;

    /// <summary>Whether it was pressed; now it is not any more.</summary>
    public bool Take()
    {
        bool was = IsPressed;
        IsPressed = false;
        return was;
    }

    public void Forget() => IsPressed = IsHeld = false;

    public void ForgetOldPress()
    {
        if (Time.Now - pressedAt > Patience) IsPressed = false;
    }
}
