namespace Skeinvale;

/// <summary>
/// Where a spider went when its player let go. Whoever pushes the stick the same way again wants to go on, whatever the screen says by now;
/// unless they looked round meanwhile, or rested so long that they go by the picture again.
/// </summary>
sealed class RestedWay
{
    // Cosines: a mouse that moves a little does not look round, a thumb comes back a little askew, and a spider settles on what is round.
    const float SameLook = 0.98f, SameStick = 0.9f, SameSurface = 0.7f;
    const float LookRound = 0.5f;       // and a glance aside and back is none, either
    const float Remembered = 4;         // seconds

    Vector3 look;
    float rests;
    bool hasLookedRound;

    public Vector3 Way { get; private set; }
    public Vector3 Surface { get; private set; }
    public Vector2 Stick { get; private set; }

    public void Forget() => Way = default;

    public void Note(Vector3 way, Vector3 surface, Vector2 stick, Vector3 look) =>
        (Way, Surface, Stick, this.look, rests, hasLookedRound) = (way, surface, stick, look, 0, false);

    /// <summary>The view turned by itself: nobody looked round.</summary>
    public void TurnTo(Vector3 look) => this.look = look;

    /// <summary>Also who looks back again has seen where on the screen they are, and goes by that.</summary>
    public void Watch(Vector3 look) =>
        hasLookedRound |= Vector3.Dot(look, this.look) < LookRound || (rests += Time.Delta) > Remembered;

    public bool LooksElsewhere(Vector3 look) => Way != default && (hasLookedRound || Vector3.Dot(look, this.look) < SameLook);

    public bool GoesOn(Vector3 up, Vector2 stick, Vector3 look) =>
        Way != default && !LooksElsewhere(look) && Vector3.Dot(up, Surface) > SameSurface
        && Vector2.Dot(stick, Stick) > SameStick * stick.Length() * Stick.Length();
}
