namespace Skeinvale;

/// <summary>One player's own canvas while playing. Its curtain covers the moment in which the spider is put back.</summary>
public sealed class GameplayUI : Component
{
    public Image curtain = null!;
    public Canvas signs = null!;    // what hangs in the room, under everything else
    public float fadeTime = 0.3f;   // seconds, out and in

    protected override void FirstFrame()
    {
        if (PlayerManager.OwnerContextOrNull(this) is { } owner) owner.GameplayUI = this;
        curtain.Object.IsActive = false;
    }

    /// <summary>At the end the player runs again.</summary>
    public void StartRespawnFade(Transform? target) => Run(Respawn(target));

    IEnumerator<Wait> Respawn(Transform? target)
    {
        if (PlayerManager.OwnerContextOrNull(this) is not { } owner) yield break;
        yield return Fade(1);
        owner.Player.OrNull()?.Respawn(target);
        owner.CameraRig.OrNull()?.OnRespawn();
        yield return Fade(0);
        curtain.Object.IsActive = false;
        owner.SetPlayerState(PlayerState.Running);
    }

    Tween Fade(float alpha)
    {
        curtain.Object.IsActive = true;
        return Tween.Value(this, curtain.Tint.A, alpha, fadeTime, a => curtain.Tint = curtain.Tint with { A = a }).Eased(Ease.InOutSine);
    }
}
