namespace Skeinvale.Bench;

/// <summary>The engine alone, for scenes that need nothing of the game.</summary>
sealed class NoGame : GameScript
{
    public override string FirstScene => "";
}
