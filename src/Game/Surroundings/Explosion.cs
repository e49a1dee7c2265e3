namespace Skeinvale;

/// <summary>Throws everything about, spiders too, and breaks what waits to be blown up.</summary>
public static class Explosion
{
    const float Hop = 9;            // units per second by which a spider is lifted off its feet; the push does the rest

    static readonly PerRun<(Collider[] Around, List<IExplosionReactable> Told)> kept = new(static () => (new Collider[256], []));

    /// <param name="force">Works for one physics step, on each solid part of a thing.</param>
    public static void At(Vector3 center, float force, float radius, RigidBody source)
    {
        var (around, told) = kept.Value;
        Sounds.Play("event:/game/hobby_room/explosion", center);
        int count = Physics.OverlapSphere(center, radius, LayerMask.All, around);
        told.Clear();
        for (int i = 0; i < count; i++)
        {
            var it = around[i];
            if (!it.IsAlive()) continue;        // an earlier one broke it
            if (it.Body is { } body && body != source)
            {
                if (body.Object.Get<BodyMovement>() is { IsPlayer: true } spider) spider.YeetPlayer(Hop, Vector3.UnitY);
                body.Object.Get<MovableObject>()?.Wake();
                body.PushFrom(center, radius, force);
            }
            if (it.Object.GetAbove<IExplosionReactable>() is not { } waiting || told.Contains(waiting)) continue;
            told.Add(waiting);
            waiting.ReactToExplosion(center, force, radius);
        }
    }
}
