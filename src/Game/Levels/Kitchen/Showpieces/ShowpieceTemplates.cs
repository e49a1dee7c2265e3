using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What nobody needs and everybody plays with.</summary>
static class ShowpieceTemplates
{
    const uint Ripe = 0xffd54f;

    /// <summary>Hangs on a wall, or on the side of something large. One cord for a banana, one for more than anybody can eat.</summary>
    public static Template<BananaSpawner> BananaDispenser() => new("banana dispenser", static it =>
    {
        const float width = 15, high = 19, deep = 7;
        it.Layer = GameLayers.Ground;
        it.Look("banana dispenser", static kit =>
        {
            var box = new Mesh()
                .Add(kit.Box(width, high, deep, 1.6f).Paint(Palette.Mint, Finish.Gloss), new(0, high / 2, deep / 2))
                .Add(kit.Box(width + 1, 2.4f, deep + 1, 1).Paint(Palette.Coral, Finish.Gloss), new(0, high - 0.4f, deep / 2));
            // Its face is a window full of bananas, over a mouth that cannot keep them.
            box.Add(kit.Box(width - 3.4f, 7.4f, 0.4f, 0.2f).Paint(Palette.Cocoa), new(0, 12.6f, deep - 0.1f));
            for (int i = 0; i < 5; i++)
                box.Add(
                    kit.Sweep(static t => 0.3f + 0.6f * MathF.Sin((0.1f + 0.8f * t) * MathF.PI),
                            new(-2.6f, 1.4f, 0), new(-1.2f, 0.1f, 0), new(1.2f, 0.1f, 0), new(2.6f, 1.4f, 0))
                        .Paint(Ripe, Finish.Plastic),
                    new(-2.6f + i % 2 * 5.2f, 9.6f + i * 1.25f, deep - 0.35f),
                    new(0, 0, i % 2 == 0 ? 8 : -12));
            foreach (int s in (int[])[-1, 1])
                box.Add(kit.Ball(0.75f).Stretch(1, 1.2f, 0.5f).Paint(Palette.Plum, Finish.Gloss), new(s * 3.4f, 7.2f, deep + 0.1f))
                    .Add(kit.Ball(0.8f).Stretch(1, 0.6f, 0.3f).Paint(Palette.Petal), new(s * 5.2f, 6, deep + 0.1f));
            return box
                .Add(
                    kit.Turned((0, 0), (3.1f, 0.1f), (3.3f, 1), (2.7f, 1.1f), (2.4f, 0.2f)).Stretch(1.2f, 1, 1)
                        .Paint(Palette.Coral, Finish.Gloss),
                    new(0, 3.6f, deep), new(90, 0, 0))
                .Add(kit.Turned((2.5f, 0), (0, 0)).Stretch(1.2f, 1, 1).Paint(Palette.Plum), new(0, 3.6f, deep + 0.15f), new(90, 0, 0));
        }).MadeOf(Metal).SolidBox(new(width, high, deep), new(0, high / 2, deep / 2))
            .SolidBox(new(width + 1, 2.4f, deep + 1), new(0, high - 0.4f, deep / 2));
        var one = it.Add(OfficeFurniture.PullCord(9, Ripe), "cord for one", new(-4.6f, 0, deep / 2));
        var many = it.Add(OfficeFurniture.PullCord(12, Palette.Tomato), "cord for many", new(4.6f, 0, deep / 2));
        // Out and a little up.
        var mouth = it.Add("mouth", new(0, 3.6f, deep + 3.4f), new(62, 0, 0)).Transform;
        var sound = it.Add<SoundEmitter>(static sound => sound.Path = "event:/game/objects/pop");
        var spawner = it.Add<BananaSpawner>(spawner =>
            (spawner.buttonOneShot, spawner.buttonContinuous, spawner.spawnPosition) =
                (one.Object.GetBelow<PullButton>()!, many.Object.GetBelow<PullButton>()!, mouth));
        spawner.onBananaSpawnedEvent.Add(sound.Play);
        return spawner;
    });
}
