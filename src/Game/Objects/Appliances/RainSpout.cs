using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>
/// Where the roof is not quite tight: a copper pipe out of the wall at which a drop forms every few seconds. The origin is in the wall's
/// face.
/// </summary>
public static class RainSpout
{
    public static readonly Vector3 Mouth = new(0, -3.2f, 9);

    public static Template<EnvironmentMaterial> Template(uint metal = Palette.Brass) => new($"rain spout {metal:x6}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look($"rain spout {metal:x6}", kit =>
        {
            var spout = new Mesh()
                .Add(kit.Sweep(1.5f, new(0, 0, -1), new(0, 0, 4), new(0, 0, 7.4f), new(0, -1.4f, 9), new(0, -2.6f, 9))
                    .Paint(metal, Finish.Metal))
                .Add(kit.Plate(Outline.Circle, 3, 0.8f).Paint(metal, Finish.Metal), new(0, 0, 0.3f));
            foreach (float z in (float[])[3, 6.4f])
                spout.Add(kit.Turned((1.5f, -0.5f), (1.9f, -0.4f), (1.9f, 0.4f), (1.5f, 0.5f)).Paint(metal, Finish.Metal),
                    new(0, 0, z), new(90, 0, 0));
            return spout.Add(kit.Lathe((1.2f, -3.2f), (2.1f, -3.3f), (1.9f, -2.4f), (1.4f, -2)).Paint(metal, Finish.Metal), new(0, 0, 9));
        }).MadeOf(Metal).SolidRod(new(0, 0, 0), new(0, 0, 7), 1.5f).SolidRod(new(0, -0.6f, 8.8f), new(0, -1.8f, 9), 1.6f);
        it.Add<AimedThrough>();
        it.Add("drops", Mouth).Add<WaterOrbSpawner>(static spout => spout.dripsInStory = true);
        return it.Get<EnvironmentMaterial>()!;
    });
}
