using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>The house's own door, with a pane to see who is there, and a letter slot low enough for a short postman.</summary>
public static class FrontDoor
{
    public const float SlotHeight = 14;
    const float SlotWidth = 17, SlotHigh = 6, Thick = 3, WithPanels = Thick + 1;

    /// <summary>
    /// Fits a hole in a wall; the origin is the middle of the threshold, in the wall's face. The "slot" is open: a letter is stuck in it.
    /// </summary>
    public static Template<EnvironmentMaterial> In(float width = 44, float height = 100, uint color = Palette.Coral) =>
        new($"front door {width} {height} {color:x6}", it =>
        {
            float pane = height * 0.66f;
            const float glass = 11;
            it.Layer = GameLayers.Ground;
            it.Look($"front door {width} {height} {color:x6}", kit =>
            {
                const float over = 0.15f;       // units over the leaf's edges: flush with them, both would flicker
                var door = new Mesh()
                    .Add(kit.Box(width + 8, 4 + over, 5, 0.6f).Paint(Palette.Thread), new(0, height + 2 - over / 2, -1.2f));
                foreach (int s in (int[])[-1, 1])
                    door.Add(kit.Box(4 + over, height + 4, 5, 0.6f).Paint(Palette.Thread),
                        new(s * (width / 2 + 2 - over / 2), height / 2 + 2, -1.2f));
                // The leaf: round the slot below, round the pane above.
                float half = height * 0.4f;
                var low = kit.WallWithHole(new(width, half), new((width - SlotWidth) / 2, SlotHeight),
                    new((width + SlotWidth) / 2, SlotHeight + SlotHigh),
                    Thick);
                var corners = (Vector2[])[new(-width / 2, half), new(-width / 2, height), new(width / 2, height), new(width / 2, half)];
                door.Add(new Mesh()
                    .Add(low, new(-width / 2, 0, 0))
                    .Add(kit.WallWithRoundHole(corners, new(0, pane), glass, Thick)).Paint(color), new(0, 0, -0.06f - Thick / 2));
                foreach (int s in (int[])[-1, 1])
                {
                    door.Add(Cabinets.Panel(kit, width * 0.38f, 9, color), new(s * width * 0.23f, 7, 0.1f))
                        .Add(Cabinets.Panel(kit, width * 0.38f, 13, color), new(s * width * 0.23f, SlotHeight + SlotHigh + 10.6f, 0.1f));
                    door.Add(kit.Box(SlotWidth + 3, 1.4f, 1.2f, 0.4f).Paint(Palette.Brass, Finish.Metal),
                            new(0, SlotHeight + SlotHigh / 2 + s * (SlotHigh / 2 + 0.5f), 0.3f))
                        .Add(kit.Box(1.4f, SlotHigh + 2, 1.2f, 0.4f).Paint(Palette.Brass, Finish.Metal),
                            new(s * (SlotWidth / 2 + 0.7f), SlotHeight + SlotHigh / 2, 0.3f));
                }
                var ring = new Vector3[17];
                for (int i = 0; i < ring.Length; i++)
                    ring[i] = new(MathF.Sin(i * MathF.Tau / 16) * (glass + 0.6f),
                        pane + MathF.Cos(i * MathF.Tau / 16) * (glass + 0.6f),
                        -0.2f);
                door.Add(kit.Sweep(1.3f, ring).Paint(Palette.Thread));
                for (int i = 0; i < 4; i++)
                    door.Add(kit.Box(glass * 2, 0.8f, 1, 0.3f).Paint(Palette.Thread), new(0, pane, -1.2f), new(0, 0, i * 45));
                door.Add(kit.Plate(Outline.Flower, 2.6f, 1.4f).Paint(Palette.Brass, Finish.Metal), new(0, pane, -0.9f));
                door.Add(
                        kit.Lathe((0, 0), (1, 0), (0.8f, 1.6f), (2, 2.6f), (2.1f, 3.6f), (1, 4.4f), (0, 4.5f))
                            .Paint(Palette.Brass, Finish.Metal),
                        new(width / 2 - 5, height * 0.44f, 0), new(90, 0, 0))
                    .Add(kit.Plate(Outline.Circle, 1.1f, 0.5f).Paint(Palette.Brass, Finish.Metal), new(width / 2 - 5, height * 0.37f, 0));
                // The flap is held up by a letter that nobody pulled out.
                door.Add(kit.Box(SlotWidth, SlotHigh, 0.6f, 0.25f).Paint(Palette.Brass, Finish.Metal),
                    new(0, SlotHeight + SlotHigh + 1, 2.9f), new(-74, 0, 0));
                return door.Add(kit.Box(6, 0.4f, 9, 0.15f).Paint(Palette.Cream, Finish.Paper),
                        new(5.2f, SlotHeight + 0.7f, 1.4f), new(8, 9, 0))
                    .Add(kit.Box(1.4f, 0.1f, 1.7f, 0).Paint(Palette.Denim, Finish.Paper), new(6.8f, SlotHeight + 0.6f, 4.3f), new(8, 9, 0));
            }).MadeOf(Wood);
            it.SolidBox(new(width + 8, 4, 5), new(0, height + 2, -1.2f));
            foreach (int s in (int[])[-1, 1])
            {
                it.SolidBox(new(4, height + 4, 5), new(s * (width / 2 + 2), height / 2 + 2, -1.2f));
                it.SolidBox(new((width - SlotWidth) / 2, SlotHigh, WithPanels),
                    new(s * (width + SlotWidth) / 4, SlotHeight + SlotHigh / 2, -Thick / 2));
            }
            it.SolidBox(new(width, SlotHeight, WithPanels), new(0, SlotHeight / 2, -Thick / 2))
                .SolidBox(new(width, height - SlotHeight - SlotHigh, WithPanels), new(0, (height + SlotHeight + SlotHigh) / 2, -Thick / 2));
            it.SolidBall(2.2f, new(width / 2 - 5, height * 0.44f, 3))
                .Add("flap", new(0, SlotHeight + SlotHigh + 1, 2.9f), new(-74, 0, 0)).SolidBox(new(SlotWidth, SlotHigh, 0.6f));
            // The slot is a box: nobody falls off the doorstep.
            var box = it.Add("letter box", new(0, SlotHeight + SlotHigh / 2, -Thick))
                .SolidBox(new(SlotWidth + 4, SlotHigh + 4, 2), new(0, 0, -6));
            foreach (int s in (int[])[-1, 1])
                box.SolidBox(new(SlotWidth + 4, 2, 6), new(0, s * (SlotHigh / 2 + 1), -3))
                    .SolidBox(new(2, SlotHigh + 4, 6), new(s * (SlotWidth / 2 + 1), 0, -3));
            return it.Get<EnvironmentMaterial>()!;
        });
}
