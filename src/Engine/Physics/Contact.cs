namespace Skeinvale.Engine;

/// <summary>Two bodies that touch, as one of them sees it.</summary>
/// <param name="Own">The collider of the body that is told.</param>
/// <param name="Other">What it touches.</param>
/// <param name="Point">Where, in the world.</param>
/// <param name="Normal">Away from the other body.</param>
/// <param name="RelativeVelocity">Own speed there as seen from the other body, just before they met.</param>
/// <param name="Approach">The same without its own turning: how fast the whole of it arrived. The rim of what tumbles may touch down
/// gently.</param>
/// <param name="Impulse">How hard: mass times speed taken away.</param>
public readonly record struct Contact(
    Collider Own, Collider Other, Vector3 Point, Vector3 Normal, Vector3 RelativeVelocity, Vector3 Approach, float Impulse);

/// <summary>A trigger overlap, as one of the two sees it.</summary>
public readonly record struct Touch(Collider Own, Collider Other);
