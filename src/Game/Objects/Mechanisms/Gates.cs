using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Ways that open when somebody has been clever.</summary>
public static class Gates
{
    /// <summary>
    /// A wall of planks with an opening to the left, as seen from the front, and a panel that slides behind the planks to the right.
    /// The origin is the middle of the threshold.
    /// </summary>
    public static Template<SlidingDoor> Sliding(float width = 10, float height = 11, uint color = Palette.Sage) =>
        new($"sliding door {width} {height} {color:x6}", it =>
        {
            const float post = 1.6f, thick = 2.6f;
            float wing = width + post, whole = 2 * wing + post, top = height + post;
            it.Layer = GameLayers.Ground;
            it.Look($"sliding door frame {width} {height} {color:x6}", kit => SlidingFrame(kit, width, height)).MadeOf(Wood)
                .SolidBox(new(whole, post, thick), new(-wing / 2, height + post / 2, 0));
            foreach (float x in (float[])[wing / 2, -wing / 2, -wing * 1.5f]) it.SolidBox(new(post, top, thick), new(x, top / 2, 0));
            foreach (int s in (int[])[-1, 1]) it.SolidBox(new(width, height, 0.6f), new(-wing, height / 2, s * 1.05f));

            var panel = it.Add("panel");
            panel.Look($"sliding panel {width} {height} {color:x6}", kit =>
                new Mesh().Add(kit.Box(width + 0.4f, height - 0.3f, 1, 0.2f).Paint(color), new(0, height / 2, 0))
                    .Add(kit.Plate(Outline.Heart, 2, 1.3f).Paint(Palette.Cream), new(0, height * 0.55f, 0))).MadeOf(Wood)
                        .SolidBox(new(width, height - 0.3f, 1), new(0, height / 2, 0));
            panel.Add<RigidBody>(static body => body.IsKinematic = true);
            var slides = panel.AddSound("drawer", "move");
            slides.Presets = [("velocity", 0.5f)];
            it.Add<UniqueID>();
            return it.Add<SlidingDoor>(door =>
            {
                (door.door, door.openPosition, door.speed) = (panel.Transform, new(-wing, 0, 0), 9);
                (door.doorMoveSound, door.doorOpenSound, door.doorClosedSound) =
                    (slides, panel.AddSound("drawer", "open"), panel.AddSound("drawer", "shut"));
            });
        });

    /// <summary>
    /// A gate of planks on a rope that runs over a spool. Whoever pulls the weight down, or hangs something on it, lifts the gate.
    /// </summary>
    public static Template<WoodenGate> OnRope(float width = 11, float rise = 11) => new($"rope gate {width} {rise}", it =>
    {
        const float post = 1.8f, loose = 7, weight = 0.3f, spring = 3.2f;
        float beam = 2 * rise + 3, side = width / 2 + post / 2, arm = side + 5;
        it.Layer = GameLayers.Ground;
        it.Look($"rope gate frame {width} {rise}", kit => RopeFrame(kit, width, rise)).MadeOf(Wood)
            .SolidBox(new(2 * side + 8, 1.8f, 2.4f), new(-2.6f, beam, 0));
        foreach (int s in (int[])[-1, 1]) it.SolidBox(new(post, beam, 2.8f), new(s * side, beam / 2, 0));

        var gate = it.Add("gate");
        gate.Look($"rope gate {width} {rise}", kit =>
        {
            var planks = new Mesh();
            int count = (int)(width / 2.2f);
            for (int i = 0; i < count; i++)
                planks.Add(
                    kit.Box(width / count - 0.25f, rise - 0.4f - i % 2 * 0.5f, 0.8f, 0.35f)
                        .Paint(i % 2 == 0 ? Palette.Honey : Palette.Birch, Finish.Wood),
                    new((i + 0.5f - count / 2f) * width / count, rise / 2 + 0.2f, 0));
            foreach (float y in (float[])[0.22f, 0.75f])
                planks.Add(kit.Box(width - 0.4f, 1.3f, 1.3f, 0.4f).Paint(Palette.Coral, Finish.Wood), new(0, rise * y, 0));
            return planks;
        }).MadeOf(Wood).SolidBox(new(width - 0.4f, rise - 0.4f, 1.2f), new(0, rise / 2 + 0.2f, 0));
        gate.Add<RigidBody>(static body => body.IsKinematic = true);

        var pulley = it.Add("pulley", new(-arm, beam - 3.6f, 0));
        var handle = it.Add("weight", pulley.Transform.LocalPosition - new Vector3(0, loose, 0));
        handle.Look("gate weight", kit =>
            new Mesh().Add(kit.Lathe((0, -4), (1.5f, -3.4f), (2, -2), (1.2f, -0.6f), (0.4f, 0)).Paint(Palette.Marigold, Finish.Gloss))
                .Add(kit.Turned((0.7f, -0.5f), (0.5f, 0.1f), (0, 0.2f)).Paint(Palette.Brass, Finish.Metal))).MadeOf(Wood)
                    .SolidBall(1.8f, new(0, -2.1f, 0));
        handle.MakeMovable(weight).AngularDamping = 2;
        handle.Add<SpringJoint>(cord =>
            (cord.ConnectedAnchor, cord.Spring, cord.Damper, cord.MaxDistance) =
                (pulley.Transform.Position, spring, 2, loose - weight * Measures.Gravity / spring));
        handle.Add<MoveSound>(sound =>
            (sound.moveSound, sound.maxVelocity, sound.exponentialDecay) = (handle.AddSound("wheel", "move"), 15, 12));

        Cord.Tie(it, pulley.Transform, default, handle.Transform, default, Palette.Cream, 0.35f);
        Cord.Tie(it, pulley.Transform, new(arm, 2.5f, 0), gate.Transform, new(0, rise, 0), Palette.Cream, 0.35f);
        var solid = it.Add("rope");
        var capsule = solid.Add<CapsuleCollider>(static rope => rope.Radius = 0.3f);
        var rope = it.Add<Rope>(rope => (rope.ropeStart, rope.ropeEnd, rope.ropeCollider) = (pulley.Transform, handle.Transform, capsule));
        return it.Add<WoodenGate>(it => (it.gate, it.rope, it.offset, it.maxHeight) = (gate.Transform, rope, -loose - 0.3f, rise));
    });

    /// <summary>
    /// The mouth of an air duct on a wall, with a grille before it. The origin is the middle of its lower edge, in the wall's face.
    /// </summary>
    public static Template<DuctGate> Duct(float width = 14, float height = 11, uint color = Palette.Pewter) =>
        new($"duct {width} {height} {color:x6}", it =>
        {
            const float deep = 9, wall = 1;
            it.Layer = GameLayers.Ground;
            it.Look($"duct {width} {height} {color:x6}", kit =>
            {
                var duct = new Mesh();
                foreach (int s in (int[])[-1, 1])
                    duct.Add(kit.Box(wall, height, deep, 0.3f).Paint(color, Finish.Metal),
                            new(s * (width - wall) / 2, height / 2, deep / 2))
                        .Add(kit.Box(width, wall, deep, 0.3f).Paint(color, Finish.Metal),
                            new(0, height / 2 + s * (height - wall) / 2, deep / 2));
                return duct.Add(kit.Box(width - 1, height - 1, 0.3f, 0).Paint(Palette.Iron), new(0, height / 2, 0.2f));
            }).MadeOf(Metal);
            foreach (int s in (int[])[-1, 1])
                it.SolidBox(new(wall, height, deep), new(s * (width - wall) / 2, height / 2, deep / 2))
                    .SolidBox(new(width, wall, deep), new(0, height / 2 + s * (height - wall) / 2, deep / 2));

            var grille = it.Add("grille", new(0, 0.4f, deep + 0.5f));
            float wide = width - 0.6f, high = height - 0.8f;
            grille.Look($"duct grille {width} {height} {color:x6}", kit => Grille(kit, width - 0.6f, height - 0.8f, color))
                .MadeOf(Metal)
                .SolidBox(new(wide, high, 0.9f), new(0, high / 2, 0));
            var body = grille.Add<RigidBody>(static body => body.IsKinematic = true);
            var sound = it.Add<SoundEmitter>(static sound => sound.Path = "event:/game/objects/drawer_open");
            return it.Add<DuctGate>(gate => (gate.grille, gate.rise, gate.openSound) = (body, high - 1.6f, sound));
        });

    // What shapes are made from lies apart from the doors they belong to: a shape is kept for the next visit, a door is not.

    static Mesh SlidingFrame(MeshKit kit, float width, float height)
    {
        const float post = 1.6f, thick = 2.6f;
        float wing = width + post, whole = 2 * wing + post, top = height + post;
        var frame = new Mesh().Add(kit.Box(whole, post, thick + 0.6f, 0.5f).Paint(Palette.Honey, Finish.Wood),
            new(-wing / 2, height + post / 2, 0));
        foreach (float x in (float[])[wing / 2, -wing / 2, -wing * 1.5f])
            frame.Add(kit.Box(post, top, thick, 0.4f).Paint(Palette.Honey, Finish.Wood), new(x, top / 2, 0));
        int planks = (int)(width / 3);
        for (int i = 0; i < planks; i++)
            foreach (int s in (int[])[-1, 1])
                frame.Add(
                    kit.Box(width / planks - 0.12f, height, 0.6f, 0.2f).Paint(i % 2 == 0 ? Palette.Birch : Palette.Honey, Finish.Wood),
                    new(-wing + (i + 0.5f - planks / 2f) * width / planks, height / 2, s * 1.05f));
        return frame;
    }

    static Mesh RopeFrame(MeshKit kit, float width, float rise)
    {
        const float post = 1.8f;
        float beam = 2 * rise + 3, side = width / 2 + post / 2, arm = side + 5;
        var frame = new Mesh().Add(kit.Box(2 * side + 8, 1.8f, 2.4f, 0.6f).Paint(Palette.Chestnut, Finish.Wood), new(-2.6f, beam, 0));
        foreach (int s in (int[])[-1, 1])
            frame.Add(kit.Box(post, beam, 2.8f, 0.5f).Paint(Palette.Chestnut, Finish.Wood), new(s * side, beam / 2, 0));
        // Its rope runs under the beam and over a spool.
        frame.Add(kit.Rod(0.17f, new(0, beam - 1.1f, 0), new(-arm, beam - 1.1f, 0)).Paint(Palette.Cream, Finish.Cloth));
        return frame.Add(
            kit.Turned((0, -1.3f), (1.7f, -1.3f), (1.7f, -0.9f), (1.1f, -0.8f), (1.1f, 0.8f), (1.7f, 0.9f), (1.7f, 1.3f), (0, 1.3f))
                .Paint(Palette.Birch, Finish.Wood),
            new(-arm, beam - 2, 0), new(90, 0, 0));
    }

    static Mesh Grille(MeshKit kit, float wide, float high, uint color)
    {
        var bars = new Mesh();
        foreach (int s in (int[])[-1, 1])
            bars.Add(kit.Box(1.2f, high, 0.9f, 0.3f).Paint(Palette.Brass, Finish.Metal), new(s * (wide - 1.2f) / 2, high / 2, 0))
                .Add(kit.Box(wide, 1.2f, 0.9f, 0.3f).Paint(Palette.Brass, Finish.Metal), new(0, high / 2 + s * (high - 1.2f) / 2, 0));
        for (float y = 2.3f; y < high - 1.4f; y += 1.6f)
            bars.Add(kit.Box(wide - 2, 1.1f, 0.3f, 0.1f).Paint(color, Finish.Metal), new(0, y, 0), new(35, 0, 0));
        return bars;
    }
}
