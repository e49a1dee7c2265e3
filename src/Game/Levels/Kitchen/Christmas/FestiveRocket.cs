namespace Skeinvale;

/// <summary>A rocket in its bottle. Whoever pulls at its fuse sends it up; a while later somebody has put in a new one.</summary>
public sealed class FestiveRocket : Component
{
    public PullButton fuse = null!;
    /// <summary>Shown while there is one to light.</summary>
    public SceneObject waiting = null!;
    public Particles sparks = null!;

    // Seconds: until it rises, and from then on until its stars are out, and until there is another.
    const float Burning = 0.8f, Watched = 2.6f, Gone = 8;

    protected override void FirstFrame() => Listen(fuse.OnActivate, () => Run(Fly()));

    IEnumerator<Wait> Fly()
    {
        if (!waiting.IsActive || sparks.IsPlaying) yield break;
        sparks.Play();
        Sounds.Play("event:/game/kitchen/rocket", Transform.Position);
        yield return Wait.Seconds(Burning);
        sparks.Stop();
        waiting.IsActive = false;
        Contraptions.FestiveRocket.Spawn(at: waiting.Transform.Position, turned: waiting.Transform.Rotation);
        // The news would hide them.
        yield return Wait.Seconds(Watched);
        QuestController.Finish("Christmas/Rockets");
        yield return Wait.Seconds(Gone - Watched);
        waiting.IsActive = true;
    }
}
