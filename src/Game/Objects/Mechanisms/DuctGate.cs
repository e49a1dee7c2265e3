namespace Skeinvale;

/// <summary>The grille of an air duct. It slides up once and stays there.</summary>
public sealed class DuctGate : Component
{
    /// <summary>Goes where it is told.</summary>
    public RigidBody grille = null!;
    public float rise = 34;     // units
    public SoundEmitter? openSound;

    public bool IsOpen { get; private set; }

    public void OpenGate()
    {
        if (IsOpen) return;
        IsOpen = true;
        openSound?.Play();
        Tween.Move(grille, grille.Position + Transform.Up * rise, 1).Eased(Ease.InOutQuad);
    }
}
