using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What lies behind the couch.</summary>
public static class TempleTemplate
{
    /// <summary>Of the temple's floor, above that of the room.</summary>
    public const float Threshold = 3.6f;

    const uint stone = 0xe2cfa8, shade = 0xcdb68a;
    const float Thick = 1.2f, Top = 15.2f, Side = 5.5f;         // of its walls
    const float Front = -7, Rear = 12.8f;                       // along it
    const float DoorWide = 6, DoorHigh = 8.4f;

    /// <summary>
    /// Steps, columns and a roof of a biscuit tin's lid: older than the couch, some say. Its door faces -x and sinks into the steps.
    /// </summary>
    public static Template<EnvironmentMaterial> In() => new("temple", static it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look("temple", Build).MadeOf(Stone);
        for (int i = 0; i < 3; i++) it.SolidBox(Step(i), new(0, 0.6f + i * 1.2f, 0));
        foreach (int s in (int[])[-1, 1])
        {
            it.SolidBox(new(Rear - Front + Thick, Top - Threshold, Thick), new((Front + Rear) / 2, (Top + Threshold) / 2, s * Side));
            it.SolidBox(new(Thick, Top - Threshold, Side - DoorWide / 2), new(Front, (Top + Threshold) / 2, s * (Side + DoorWide / 2) / 2));
            // Looked past, it goes alone.
            it.Add($"column {(s < 0 ? 1 : 2)}", new(-12, Threshold, s * 4.4f)).Look("temple column", Column).MadeOf(Stone)
                .SolidRod(default, new(0, Top - Threshold, 0), 1.1f);
        }
        it.SolidBox(new(Thick, Top - Threshold - DoorHigh, DoorWide), new(Front, (Top + Threshold + DoorHigh) / 2, 0))
            .SolidBox(new(Thick, Top - Threshold, 2 * Side), new(Rear, (Top + Threshold) / 2, 0));
        it.SolidBox(new(28.6f, 1.6f, 12.6f), new(0, Top + 0.8f, 0)).SolidHull("temple roof", Roof);
        it.Add<RoomSide>();

        var door = it.Add("door", new(Front, Threshold, 0));
        door.Look("temple door", Door).MadeOf(Stone).SolidBlock(0.9f, DoorHigh, DoorWide);
        door.Add<RigidBody>(static body => body.IsKinematic = true);
        door.Add<RoomSide>();
        return it.Get<EnvironmentMaterial>()!;
    });

    static Vector3 Step(int i) => new(32.4f - i * 2, 1.2f, 14 - i * 0.6f);

    static Mesh Roof(MeshKit kit) =>
        kit.Box(28, 6, 12.4f, 0, (1, 1, 2)).Bend(static p => new Vector3(p.X, Top + 1.6f + (p.Y + 3) * (1 - MathF.Abs(p.Z) / 6.4f), p.Z));

    static Mesh Column(MeshKit kit) => kit.Lathe((1.4f, 0), (1.1f, 1), (0.95f, 9.4f), (1.5f, 11), (1.5f, 11.7f)).Paint(stone);

    static Mesh Build(MeshKit kit)
    {
        var temple = new Mesh();
        for (int i = 0; i < 3; i++)
            temple.Add(kit.Box(Step(i).X, 1.2f, Step(i).Z, 0.3f).Paint(i % 2 == 0 ? stone : shade), new(0, 0.6f + i * 1.2f, 0));
        foreach (int s in (int[])[-1, 1])
        {
            temple.Add(kit.Box(Rear - Front + Thick, Top - Threshold, Thick, 0.1f, (8, 4, 1)).Paint(stone),
                new((Front + Rear) / 2, (Top + Threshold) / 2, s * Side));
            temple.Add(kit.Box(Thick, Top - Threshold, Side - DoorWide / 2, 0.1f).Paint(stone),
                new(Front, (Top + Threshold) / 2, s * (Side + DoorWide / 2) / 2));
            // Those of its porch stand alone.
            foreach (float x in (float[])[-6.4f, -0.4f, 5.6f, 12]) temple.Add(Column(kit), new(x, Threshold, s * Side));
            temple.Add(kit.Box(0.5f, DoorHigh + 0.6f, 0.8f, 0.2f).Paint(shade),
                new(Front - 0.7f, Threshold + DoorHigh / 2, s * (DoorWide / 2 + 0.3f)));
        }
        temple.Add(kit.Box(Thick, Top - Threshold - DoorHigh, DoorWide, 0.1f).Paint(stone), new(Front, (Top + Threshold + DoorHigh) / 2, 0))
            .Add(kit.Box(Thick, Top - Threshold, 2 * Side, 0.1f).Paint(stone), new(Rear, (Top + Threshold) / 2, 0));
        temple.Add(kit.Box(0.5f, 0.9f, DoorWide + 2, 0.2f).Paint(shade), new(Front - 0.7f, Threshold + DoorHigh + 0.6f, 0));
        temple.Add(kit.Box(28.6f, 1.6f, 12.6f, 0.3f).Paint(stone), new(0, Top + 0.8f, 0)).Add(Roof(kit).Paint(Palette.Coral));
        temple.Add(kit.Finer(1.4f).Plate(Outline.Star, 1.4f, 0.5f).Glow(Palette.Marigold, 0.8f), new(-14.1f, Top + 3.6f, 0), new(0, 90, 0));
        Murals(kit, temple);
        // What they prayed before.
        return temple.Add(kit.Box(3, 0.8f, 7, 0.3f).Paint(shade), new(Rear - 2.2f, Threshold + 0.4f, 0))
            .Add(kit.Box(2.2f, 1.4f, 6, 0.3f).Paint(stone), new(Rear - 2, Threshold + 1.4f, 0));
    }

    /// <summary>How the ancients lived: they span, they danced, and they found a sock.</summary>
    static void Murals(MeshKit kit, Mesh temple)
    {
        const float inside = Side - Thick / 2 - 0.05f;
        foreach (int s in (int[])[-1, 1])
        {
            foreach (float high in (float[])[1.1f, 9.7f])
                temple.Add(kit.Box(Rear - Front - 1.4f, 0.35f, 0.1f, 0).Paint(Palette.Coral),
                    new((Front + Rear) / 2, Threshold + high, s * inside));
            for (int i = 0; i < 12; i++)
                temple.Add(kit.Box(0.7f, 0.7f, 0.1f, 0).Paint(i % 2 == 0 ? Palette.Denim : Palette.Mustard),
                    new(i * 1.5f - 5.6f, Threshold + 10.4f, s * inside),
                    new(0, 0, 45));
            for (int i = 0; i < 3; i++)
            {
                var drawn = new Mesh();
                // Not spiders, but balls with a heart, for friends of fewer legs.
                if (i == 1)
                    drawn.Add(kit.Plate(s < 0 ? Outline.Star : Outline.Flower, 2.2f, 0.1f).Paint(Palette.Mustard))
                        .Add(kit.Plate(Outline.Circle, 0.8f, 0.2f).Paint(Palette.Tomato));
                else
                    drawn
                        .Add(kit.Plate(Outline.Circle, 1.7f, 0.1f).Paint(i == 0 ? Palette.Tomato : Palette.Denim))
                        .Add(kit.Plate(Outline.Heart, 0.7f, 0.2f).Paint(Palette.Cream), new(0, -0.5f, 0))
                        .Add(kit.Plate(Outline.Circle, 0.3f, 0.2f).Paint(Palette.Cream), new(-0.6f, 0.6f, 0))
                        .Add(kit.Plate(Outline.Circle, 0.3f, 0.2f).Paint(Palette.Cream), new(0.6f, 0.6f, 0));
                temple.Add(drawn, new(i * 6 - 3.4f, Threshold + 5.4f, s * inside), new(0, s < 0 ? 0 : 180, 0));
            }
        }
    }

    /// <summary>With the sign of the ancients: a button.</summary>
    static Mesh Door(MeshKit kit)
    {
        var door = new Mesh().Add(kit.Box(0.9f, DoorHigh, DoorWide, 0.15f).Paint(shade), new(0, DoorHigh / 2, 0));
        door.Add(kit.Finer(1.4f).Turned((1.9f, 0), (2.2f, 0.3f), (1.9f, 0.5f), (1.6f, 0.25f), (0, 0.25f)).Paint(stone),
            new(-0.4f, DoorHigh * 0.56f, 0), new(0, 0, 90));
        foreach (int s in (int[])[-1, 1])
            foreach (int t in (int[])[-1, 1])
                door.Add(kit.Ball(0.34f).Stretch(0.5f, 1, 1).Paint(Palette.Cocoa), new(-0.62f, DoorHigh * 0.56f + s * 0.55f, t * 0.55f));
        return door;
    }
}
