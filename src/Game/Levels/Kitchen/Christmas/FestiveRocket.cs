namespace Skeinvale;

/// <summary>A rocket in its bottle. Whoever pulls at its fuse sends it up; a while later somebody has put in a new one.</summary>
public sealed class FestiveRocket : Component
{
    public PullButton fuse = null!;
    /// <summary>Shown while there is one to light.</summary>
    public SceneObject waiting = null!;
    public Particles sparks = null!;

    const float Burning = 0.8f, Gone = 8;       // seconds: until it rises, and until there is another

    protected override void FirstFrame() => Listen(fuse.OnActivate, () => Run(Fly()));

    IEnumerator<Wait> Fly()
    {
        if (!waiting.IsActive || sparks.IsPlaying) yield break;
        sparks.Play();
        Sounds.Play("event:/game/kitchen/rocket", Transform.Position);
        yield return Wait.Seconds(Burning);
        sparks.Stop();
        waiting.IsActive = false;
        Contraptions.FlyingRocket.Spawn(at: waiting.Transform.Position, turned: waiting.Transform.Rotation);
        QuestController.Finish("Christmas/Rockets");
        yield return Wait.Seconds(Gone);
        waiting.IsActive = true;
    }
}
