using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Balls of wool with legs and no plan.</summary>
public static class Shmoops
{
    const float Radius = 1.8f;

    public static Template<Shmoop> Shmoop(uint wool = Palette.Cream, uint feet = Palette.Plum, float size = 1) =>
        new($"shmoop {wool:x6} {feet:x6} {size}", it =>
        {
            it.Transform.LocalScale = new(size);
            it.Add<ShellRenderer>(static renderer => renderer.Shells = 16).Object.MadeOf(Cloth);
            var shmoop = it.RunsAbout(Radius, feet);
            it.FitsSocket(MagneticObjectType.Shmoop);
            shmoop.ChangeMaterials(wool);
            return shmoop;
        });

    internal static Model Ball(uint wool) => Models.Get($"shmoop {wool:x6}", kit =>
    {
        var ball = new Mesh()
            .Add(kit.Finer(1.3f).Ball(1.35f).Stretch(1.08f, 0.95f, 1.05f).Fur(wool, 0.5f), new(0, 2.1f, 0))
            .Add(kit.Finer(1.2f).Ball(0.8f).Stretch(1.2f, 0.9f, 0.8f).Fur(wool, 0.08f), new(0, 2.1f, 1.05f));
        foreach (int s in (int[])[-1, 1])
        {
            ball.Add(kit.Ball(0.42f).Stretch(1.5f, 0.6f, 0.8f).Fur(wool, 0.12f), new(s * 1.5f, 2.75f, 0.4f), new(0, s * 20, s * -24));
            ball.Add(kit.Ball(0.4f).Paint(Palette.Thread, Finish.Gloss), new(s * 0.5f, 2.35f, 1.55f))
                .Add(kit.Ball(0.24f).Paint(Palette.Plum, Finish.Gloss), new(s * 0.46f, 2.37f, 1.78f));
        }
        return ball;
    });

    /// <summary>Gives whatever is round and stands on its origin a shmoop's legs and a shmoop's mind.</summary>
    public static Shmoop RunsAbout(this SceneObject it, float radius, uint feet, int pairs = 2)
    {
        // It slides on its feet, and rolls when it falls over.
        it.Add<SphereCollider>(ball =>
            (ball.Radius, ball.Center, ball.Material) = (radius, new(0, radius, 0),
                new PhysicsMaterial(Friction: 0.1f, FrictionCombine: Combine.Minimum)));
        it.MakeMovable(0.5f).AngularDamping = 1;
        ShmoopGroundTrigger.Add(it);
        LittleLegs.Add(it, new Vector3(0.35f, 0.7f, 0.3f) * radius, pairs, feet);
        it.Add<ShmoopMoveSound>();
        return it.Add<Shmoop>();
    }
}
