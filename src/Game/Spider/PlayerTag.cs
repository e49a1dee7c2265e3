namespace Skeinvale;

/// <summary>Is this a player? Asked of whatever comes in, is blown about or bumps into something.</summary>
public static class PlayerTag
{
    public const string Name = "Player";

    /// <summary>Part of a player's body; how far a player reaches doesn't count.</summary>
    public static bool IsPlayer(this Collider it) => !it.IsTrigger && (it.Body?.Object ?? it.Object).Tag == Name;

    public static bool IsPlayer(this RigidBody it) => it.Object.Tag == Name;

    /// <summary>The player's spider; null for neighbours and things.</summary>
    public static BodyMovement? AsPlayer(this RigidBody it) => it.IsPlayer() ? it.Object.Get<BodyMovement>() : null;
}
