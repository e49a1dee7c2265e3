using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>The record player and its records.</summary>
public static class RecordPlayerTemplate
{
    const float Wide = 30, Deep = 21, High = 5;
    const float PlateX = -4.6f, PlateTop = 0.6f, RecordRadius = 8.2f;

    /// <summary>Where its cord comes out.</summary>
    public static Vector3 Outlet => new(Wide / 2 + 0.6f, 1.2f, 2 - Deep / 2);

    /// <summary>A plate and an arm; on the right a knob for the volume, a slider for the speed, and the key that plays.</summary>
    public static Template<RecordPlayer> In(uint wood = Palette.Chestnut) => new($"record player {wood:x6}", it =>
    {
        const float right = 11;
        it.Layer = GameLayers.Ground;
        it.Look($"record player {wood:x6}", kit => new Mesh()
            .Add(kit.Box(Wide, High, Deep, 0.9f).Paint(wood, Finish.Wood), new(0, High / 2, 0))
            .Add(kit.Box(Wide - 2, 0.3f, Deep - 2, 0.1f).Paint(Palette.Cream, Finish.Plastic), new(0, High + 0.05f, 0))
            .Add(kit.Turned((1.3f, 0), (1.5f, 1.4f), (0, 1.5f)).Paint(Palette.Brass, Finish.Metal), new(PlateX + 11, High, -7))
            .Add(kit.Box(0.5f, 0.1f, 6, 0).Paint(Palette.Plum), new(right, High + 0.22f, 0.6f)))
                .MadeOf(Wood).SolidBlock(Wide, High + 0.2f, Deep)
                .SolidBox(new(2.7f, 1.3f, 2.7f), new(PlateX + 11, High + 0.65f, -7));       // the arm's foot

        var plate = AddPlate(it);
        var socket = plate.Object.AddLock("plate's socket", new(0, PlateTop, 0), reach: 6, MagneticObjectType.VinylRecord,
            "event:/game/objects/magnet");
        socket.ConfigureMagneticLock(distance: 5);

        var volume = it.Add(Knobs.Knob(Palette.Tomato, 1.7f, to: 135), "volume", new(right, High + 0.2f, -6));
        var slider = AddSlider(it, new(right, High + 0.2f, 0.6f));
        var play = it.Add(ButtonWebAndPlayer.In(Palette.Leaf, 2), "play record", new(right, High + 0.1f, 7));
        play.cap.Object.Add("sign", new(0, 0.55f, 0))
            .Look("sign play record", static kit =>
                kit.Plate(Outline.Corners(3), 1.1f, 0.1f).Paint(Palette.Thread, Finish.Paper)).Transform.LocalRotation = Turn.Angles(-90,
                    0, 0);

        it.Add<UniqueID>();
        var player = it.Add<RecordPlayer>(player =>
        {
            (player.rigidbodyPlatter, player.magneticLockPlatter, player.rigidbodyArm) = (plate, socket, AddArm(it));
            (player.volumeKnob, player.speedSlider) = (volume.Object.Get<HingeJoint>()!, slider.Transform);
        });
        play.OnActivate.Add(player.PressPlayButton);
        return player;
    });

    static RigidBody AddPlate(SceneObject it)
    {
        var plate = it.Add("plate", new(PlateX, High + 0.4f, 0));
        plate.Look("record plate", static kit => new Mesh()
            .Add(kit.Turned((0, 0), (8.6f, 0), (8.6f, PlateTop), (0, PlateTop)).Paint(Palette.Pewter, Finish.Metal))
            .Add(kit.Turned((8, PlateTop + 0.02f), (2.8f, PlateTop + 0.02f)).Paint(Palette.Denim, Finish.Cloth))
            .Add(kit.Turned((0.3f, PlateTop), (0.25f, 1.6f), (0, 1.7f)).Paint(Palette.Brass, Finish.Metal))).MadeOf(Plastic)
                .SolidBarrel(8.5f, PlateTop);
        var turning = plate.MakeMovable(1).Spins(Vector3.UnitY);
        (turning.UseGravity, turning.AngularDamping) = (false, 0.4f);
        var thing = plate.Get<MovableObject>()!;
        (thing.canBeCarried, thing.canBePushed) = (false, false);       // one walks onto it, and goes round
        return turning;
    }

    /// <summary>Let go it swings home.</summary>
    static RigidBody AddArm(SceneObject it)
    {
        var arm = it.Add("arm", new(PlateX + 11, High + 1.8f, -7));
        arm.Look("record arm", static kit => new Mesh()
                .Add(kit.Sweep(0.3f, default, new(0.2f, 0.5f, 6), new(-1.2f, 0.1f, 11.4f)).Paint(Palette.Pewter, Finish.Metal))
                .Add(kit.Box(1.3f, 0.7f, 2, 0.2f).Paint(Palette.Tomato, Finish.Plastic), new(-1.4f, -0.1f, 12)))
            .MadeOf(Metal)
            .SolidBox(new(1, 0.9f, 13), new(-0.3f, 0.2f, 6));
        var needle = arm.MakeMovable(0.3f).Swings(Vector3.UnitY, -42, 4);
        (needle.UseGravity, needle.AngularDamping) = (false, 4);
        arm.Get<HingeJoint>()!.Drive = new JointDrive(Spring: 20, Damper: 12);
        arm.Get<MovableObject>()!.canBeCarried = false;
        return needle;
    }

    /// <summary>It stays where it is pushed, or pulled by a thread.</summary>
    static RigidBody AddSlider(SceneObject it, Vector3 at)
    {
        const float reach = 2;
        var block = it.Add("slider rail", at).Add("slider");
        block.Look("record slider", static kit => new Mesh()
                .Add(kit.Box(2.6f, 1.3f, 1.4f, 0.3f).Paint(Palette.Marigold, Finish.Gloss), new(0, 0.7f, 0))
                .Add(kit.Box(2.2f, 0.1f, 0.24f, 0).Paint(Palette.Thread), new(0, 1.36f, 0)))
            .MadeOf(Plastic)
            .SolidBox(new(2.6f, 1.3f, 1.4f), new(0, 0.7f, 0));
        var slider = block.MakeMovable(0.3f).Slides(reach);
        (slider.UseGravity, slider.LinearDamping) = (false, 8);
        block.Get<ConfigurableJoint>()!.Z = new AxisLimit(-reach, reach);
        block.Get<MovableObject>()!.canBeCarried = false;
        return slider;
    }

    public static Template<RigidBody> Record(RecordType song, uint label, Func<float, float> sign) => new($"record {song}", it =>
    {
        it.Look($"record {song}", kit =>
        {
            var record = new Mesh().Add(kit.Turned((0.35f, 0), (RecordRadius, 0), (RecordRadius, 0.3f), (0.35f, 0.3f), (0.35f, 0))
                .Paint(Palette.Plum, Finish.Gloss));
            for (int i = 0; i < 3; i++)
                record.Add(kit.Turned((4.15f + i * 1.4f, 0.32f), (4 + i * 1.4f, 0.32f)).Paint(Palette.Iron, Finish.Gloss));
            return record.Add(kit.Turned((2.8f, 0.33f), (0.35f, 0.34f)).Paint(label, Finish.Paper))
                .Add(kit.Plate(sign, 0.8f, 0.06f).Paint(Palette.Thread, Finish.Paper), new(0, 0.36f, 1.6f), new(-90, 0, 0));
        }).MadeOf(Plastic).SolidBarrel(RecordRadius, 0.3f);
        it.FitsSocket(MagneticObjectType.VinylRecord);
        it.Add<VinylRecord>(vinyl => vinyl.recordType = song);
        it.Add<PulledOut>();
        return it.MakeMovable(0.5f);
    });
}
