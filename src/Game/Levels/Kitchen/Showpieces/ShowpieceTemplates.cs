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
                    new(-2.6f + i % 2 * 5.2f, 9.6f + i * 1.25f, deep + 0.1f),
                    new(0, 0, i % 2 == 0 ? 8 : -12));
            foreach (int s in (int[])[-1, 1])
                box.Add(kit.Ball(0.75f).Stretch(1, 1.2f, 0.5f).Paint(Palette.Plum, Finish.Gloss), new(s * 3.4f, 7.2f, deep + 0.1f))
                    .Add(kit.Ball(0.8f).Stretch(1, 0.6f, 0.3f).Paint(Palette.Petal), new(s * 5.2f, 6, deep + 0.1f));
            return box
                .Add(
                    kit.Turned((2.6f, 0), (3.1f, 0.1f), (3.3f, 1), (2.7f, 1.1f), (2.4f, 0.2f)).Stretch(1.2f, 1, 1)
                        .Paint(Palette.Coral, Finish.Gloss),
                    new(0, 3.6f, deep), new(90, 0, 0))
                .Add(kit.Turned((2.5f, 0), (0, 0)).Stretch(1.2f, 1, 1).Paint(Palette.Plum), new(0, 3.6f, deep + 0.15f), new(90, 0, 0));
        }).MadeOf(Metal).SolidBox(new(width, high, deep), new(0, high / 2, deep / 2));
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

    /// <summary>
    /// Stands on the floor: a stick for threads, a pedal for feet, with a step up to the end that is trodden down and low walls beside it.
    /// It wants to be held, or tied.
    /// </summary>
    public static Template<Throttle> TrainLever() => new("train lever", static it =>
    {
        const float axle = 3.6f, length = 9, pedal = 8, step = 3, high = 4, stepAt = -6.3f, wall = 2.8f;
        it.Layer = GameLayers.Ground;
        it.Look("train lever foot", static kit =>
        {
            var foot = new Mesh().Add(kit.Box(11, 1, 7, 0.4f).Paint(Palette.Mint, Finish.Wood), new(0, 0.5f, 0));
            foreach (int s in (int[])[-1, 1])
                foot.Add(
                        kit.Lathe((0, 0), (1.7f, 0), (1.3f, 1.8f), (1.1f, 3), (0, 3.5f)).Stretch(1, 1, 0.5f)
                            .Paint(Palette.Marigold, Finish.Wood),
                        new(0, 0.8f, s * 2.9f))
                    .Add(kit.Box(10, wall, 1, 0.4f).Paint(Palette.Mint, Finish.Wood), new(0, wall / 2, s * 2.9f));
            return foot.Add(kit.Box(step, high, 7, 0.5f).Paint(Palette.Mint, Finish.Wood), new(stepAt, high / 2, 0))
                .Add(kit.Plate(Outline.Corners(3), 1.1f, 0.3f).Paint(Palette.Marigold, Finish.Gloss), new(stepAt, high, 0), new(90, 90, 0));
        }).MadeOf(Wood).SolidBlock(11, 1, 7).SolidBox(new(step, high, 7), new(stepAt, high / 2, 0));
        foreach (int s in (int[])[-1, 1]) it.SolidBox(new(10, wall, 1), new(0, wall / 2, s * 2.9f));
        var stick = it.Add("stick", new(0, axle, 0));
        stick.Look("train lever", static kit => new Mesh()
                .Add(kit.Box(pedal, 0.8f, 4.2f, 0.35f).Paint(Palette.Birch, Finish.Wood))
                .Add(kit.Rod(0.5f, default, new(0, length - 1, 0)).Paint(Palette.Brass, Finish.Metal))
                .Add(kit.Ball(1.5f).Paint(Palette.Tomato, Finish.Gloss), new(0, length, 0)))
            .MadeOf(Wood).SolidBox(new(pedal, 0.8f, 4.2f)).SolidRod(default, new(0, length, 0), 0.5f).SolidBall(1.5f, new(0, length, 0));
        stick.MakeMovable(0.3f).Swings(Vector3.UnitZ, -18, 18).Dips().UseGravity = false;
        // A spider's weight outdoes its spring.
        var hinge = stick.Get<HingeJoint>()!;
        hinge.Drive = new JointDrive(Spring: 64, Damper: 9, Target: -18);
        return it.Add<Throttle>(throttle => throttle.lever = hinge);
    });
}
