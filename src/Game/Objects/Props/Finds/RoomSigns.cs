/*
 * Makes a felt picture for each room and hangs it up in two ways. Patch sews the card with its
 * ground, its seam and the Emblem, which is drawn about 20 units wide and scaled to fit. Sign puts
 * one patch on strings as a loose body that swings from its nail, while Quilt bends six of them
 * into the folds of one standing cloth. The number behind a StoryLevel ties it together: it picks
 * the ground colour and the place in the quilt, so the order of the rooms matters.
 */
using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Every room has a picture of its own, sewn from felt: it hangs by its door, and in the family's quilt.</summary>
public static class RoomSigns
{
    /// <summary>
    /// Looked up by the number of the room, so there has to be one for each. A seventh room needs a
    /// colour here, a case in Emblem and a place in the quilt.
    /// </summary>
    static readonly uint[] grounds = [Palette.Dusk, Palette.Mint, Palette.Denim, Palette.Petal, Palette.Apricot, Palette.Mustard];

    /// <summary>A felt card on a string. The origin is its nail; pushed, it hangs askew for a while.</summary>
    public static Template<RigidBody> Sign(StoryLevel room) => new($"room sign {room}", it =>
    {
        // Mesh and solid both use these: the card reaches from y = -5 to -18, with its middle at
        // -11.5.
        const float size = 13, hang = 5;
        it.Look($"room sign {room}", kit =>
        {
            var sign = new Mesh().Add(Patch(kit, room, size), new(0, -hang - size / 2, 0.9f));
            // The strings end 0.6 below the upper edge of the card, so they overlap it and no gap
            // shows.
            foreach (int s in (int[])[-1, 1])
                sign.Add(kit.Rod(0.18f, new(0, 0, 0.8f), new(s * (size / 2 - 1.4f), -hang - 0.6f, 1)).Paint(Palette.Tomato, Finish.Cloth));
            return sign.Add(
                kit.Lathe((0.35f, 0), (0.35f, 0.9f), (0.8f, 1.1f), (0.6f, 1.6f), (0, 1.7f)).Paint(Palette.Brass, Finish.Metal),
                default, new(90, 0, 0));
        }).MadeOf(Cloth).SolidBox(new(size, size, 1), new(0, -hang - size / 2, 1.2f));
        // It turns around z, up to 40 degrees to either side. The nail is drawn at the origin, so
        // the picture has to hang below that point in the mesh too.
        var sign = it.MakeLoose(1).Swings(Vector3.UnitZ, -40, 40);
        sign.AngularDamping = 1;
        return sign.Tires();
    });

    /// <summary>A patch for each room, edged and quilted. It hangs from its upper edge, the origin.</summary>
    public static Template<EnvironmentMaterial> Quilt(float patch = 20) => Prop.Standing($"family quilt {patch}", Cloth, kit =>
    {
        // Three patches with gaps of 1 and a margin of 3 at each side: 68 wide for a patch of 20.
        // The solid repeats both sums and has to follow them.
        float width = 3 * patch + 8, height = 2 * patch + 8;
        // Gives a point the depth of the cloth where it hangs. The first wave grows from a tenth
        // at the rod to its full 0.9 at the lower edge, as folds do. What lies on the cloth has to
        // go through here with y counted from the upper edge, or it would sink in or float.
        Vector3 Hang(Vector3 p) => p
            + new Vector3(0, 0,
                1.2f + 0.9f * MathF.Sin(p.X * 0.28f + 0.5f) * Math.Clamp(-p.Y / height, 0.1f, 1) + 0.5f * MathF.Sin(p.Y * 0.21f));
        var quilt = new Mesh().Add(kit.Box(width, height, 1.1f, 0.5f, (12, 10, 1))
            .Bend(p => Hang(p + new Vector3(0, -height / 2, 0))).Paint(Palette.Coral, Finish.Cloth));
        for (int i = 0; i < 6; i++)
        {
            // Rooms run from +x to -x, then on to the second row: with a patch of 20, room 4 has
            // its middle at (0, -35). A depth of 0.7 sets the patch slightly into the cloth.
            var middle = new Vector3((1 - i % 3) * (patch + 1), -4 - patch / 2 - i / 3 * (patch + 1), 0.7f);
            quilt.Add(Patch(kit, (StoryLevel)i, patch).Bend(p => Hang(p + middle)));
        }
        for (int i = 0; i < 5; i++)      // loops over the rod
            quilt.Add(kit.Box(3, 5, 0.7f, 0.3f).Paint(i % 2 == 0 ? Palette.Mustard : Palette.Cream, Finish.Cloth),
                new((i - 2) * (width - 5) / 4, 1, 1.9f));
        // Somebody's own addition, in the corner where it would not be noticed.
        return quilt.Add(kit.Plate(Outline.Heart, 1.5f, 0.6f).Paint(Palette.Tomato, Finish.Cloth),
            Hang(new(width / 2 - 2.6f, 2.6f - height, 0.8f)),
            new(0, 0, 12));
    }, it => it.SolidBox(new(3 * patch + 8, 2 * patch + 8, 2.4f), new(0, -patch - 4, 1.4f)));

    /// <summary>Felt with a seam around it and the room's picture on it, facing +z.</summary>
    internal static Mesh Patch(MeshKit kit, StoryLevel room, float size)
    {
        uint ground = grounds[(int)room];
        var patch = new Mesh()
            .Add(kit.Box(size, size, 0.7f, 0.32f, (4, 4, 1)).Paint(Palette.Cream, Finish.Cloth))
            .Add(kit.Box(size * 0.9f, size * 0.9f, 0.3f, 0.1f, (4, 4, 1)).Paint(ground, Finish.Cloth), new(0, 0, 0.35f));
        const int stitches = 9;
        for (int i = 0; i < stitches; i++)
            for (int side = 0; side < 4; side++)
            {
                // The seam runs at 0.405 of the size, inside the ground, which ends at 0.45. Sides
                // 0 and 2 are the upright ones, right and left; 1 and 3 are the upper and lower
                // edge.
                float along = ((i + 0.5f) / stitches - 0.5f) * size * 0.84f, outwards = (side < 2 ? 1 : -1) * size * 0.405f;
                bool isUpright = side % 2 == 0;
                patch.Add(
                    kit.Box(isUpright ? 0.16f : size * 0.055f, isUpright ? size * 0.055f : 0.16f, 0.2f, 0)
                        .Paint(Palette.Thread, Finish.Thread),
                    isUpright ? new(outwards, along, 0.5f) : new(along, outwards, 0.5f));
            }
        // Twenty units times 0.03 make 0.6 of the size, which leaves the picture clear of the
        // seam.
        return patch.Add(Emblem(kit, room, size * 0.03f), new(0, 0, 0.5f));
    }

    /// <summary>About 20 × 20, times the scale.</summary>
    static Mesh Emblem(MeshKit kit, StoryLevel room, float scale)
    {
        var it = new Mesh();
        switch (room)
        {
            case StoryLevel.Tutorial:       // the round window
                Disc(9.4f, Palette.Chestnut, 0, 0);
                Disc(7.2f, 0xffe2b0, 0, 0, 2);
                Felt(15, 1.3f, Palette.Chestnut, 0, 0, 3);
                Felt(1.3f, 15, Palette.Chestnut, 0, 0, 3);
                break;
            case StoryLevel.Kitchen:        // a mug, still hot
                // Both ends of the handle stop inside the mug, whose edge is at x = 5.7, and are
                // hidden by it.
                it.Add(kit.Sweep(1.1f, new(5, 1.5f, 1), new(9.6f, 1, 1), new(9, -4.6f, 1), new(4.6f, -5, 1))
                    .Paint(Palette.Coral, Finish.Cloth));
                Felt(12.6f, 12, Palette.Coral, -0.6f, -2.6f, 1);
                Felt(12.6f, 2, Palette.Cream, -0.6f, -5.4f, 2);
                Shape(Outline.Heart, 2.5f, Palette.Cream, -0.6f, -0.6f, 2);
                foreach (int s in (int[])[-1, 1])
                    it.Add(kit.Sweep(0.6f, new(s * 2.6f - 0.6f, 4.8f, 1), new(s * 2.6f + 0.8f, 6.6f, 1), new(s * 2.6f - 1.4f, 8.2f, 1),
                            new(s * 2.6f, 10, 1))
                        .Paint(Palette.Thread, Finish.Cloth));
                break;
            case StoryLevel.Office:         // the desk lamp
                Felt(10, 2, Palette.Tomato, -2, -8.4f, 1);
                it.Add(kit.Sweep(0.7f, new(-3, -8, 1), new(-6.4f, -1, 1), new(0.4f, 5.6f, 1)).Paint(Palette.Brass, Finish.Cloth));
                it.Add(kit.Plate(Outline.Corners(3), 6, 1.2f).Paint(Palette.Tomato, Finish.Cloth), new(2.6f, 4.6f, 1.2f), new(0, 0, 28));
                Disc(2.1f, 0xffe7a8, 4.4f, 1.2f, 2);
                break;
            case StoryLevel.KidsRoom:       // ready for the moon
                // Fins and porthole are placed by hand close to the axis of this tilt, so another
                // angle means moving them as well.
                it.Add(kit.Ball(1).Stretch(4, 9, 0.8f).Paint(Palette.Thread, Finish.Cloth), new(0, 1, 1), new(0, 0, -14));
                foreach (int s in (int[])[-1, 1])
                    it.Add(kit.Plate(Outline.Corners(3), 3.2f, 1).Paint(Palette.Tomato, Finish.Cloth),
                        new(s * 3.6f - 1.6f, -5 + s * 0.9f, 0.7f), new(0, 0, -14));
                Disc(2, Palette.Denim, 0.5f, 2.8f, 2);
                Shape(Outline.Star, 2.2f, Palette.Marigold, -6.6f, 6, 1);
                Shape(Outline.Flower, 2.2f, Palette.Marigold, -2.2f, -8.6f, 1);
                break;
            case StoryLevel.LivingRoom:     // where everybody meets
                Felt(17, 9, Palette.Sage, 0, 1.4f, 1);
                Felt(13, 4, 0xb0c79a, 0, -3.2f, 2);
                foreach (int s in (int[])[-1, 1]) Felt(4, 9, Palette.Sage, s * 8, -2.6f, 2);
                foreach (int s in (int[])[-1, 1]) Felt(1.3f, 2.4f, Palette.Chestnut, s * 7, -8, 1);
                Shape(Outline.Heart, 2.6f, Palette.Coral, 0, 2.8f, 2);
                break;
            // Takes whatever has no case above, but Patch looks up the ground first, so a number
            // beyond the colours fails before it comes here.
            default:                        // a ball of yarn and what belongs to it
                foreach (int s in (int[])[-1, 1])
                {
                    it.Add(kit.Rod(0.55f, new(s * 8, 8.6f, 0.8f), new(-s * 5, -8, 0.8f)).Paint(Palette.Birch, Finish.Cloth));
                    Disc(1.1f, Palette.Tomato, s * 8, 8.6f, 1);
                }
                Disc(6.8f, Palette.Raspberry, 0, -1, 1);
                for (int i = -1; i <= 1; i++)
                    it.Add(kit.Sweep(0.45f, new(-5.6f, i * 2.6f - 2.6f, 1.8f), new(0, i * 2.6f + 0.6f, 2.2f),
                            new(5.6f, i * 2.6f - 0.4f, 1.8f))
                        .Paint(Palette.Petal, Finish.Cloth));
                break;
        }
        // Halves the depth first, to keep the picture flat, and then scales it evenly.
        return new Mesh().Add(it.Stretch(1, 1, 0.5f), scale: scale);

        // Pieces are 1.2 thick but layers only 0.6 apart, so each sits half in the one below:
        // layer 1 ends at 1.2, layer 2 at 1.8. Pieces that overlap need different layers, or their
        // fronts would fall together.
        void Felt(float wide, float high, uint color, float x, float y, float layer) =>
            it.Add(kit.Box(wide, high, 1.2f, 0.5f).Paint(color, Finish.Cloth), new(x, y, layer * 0.6f));
        void Disc(float radius, uint color, float x, float y, float layer = 1) => Shape(Outline.Circle, radius, color, x, y, layer);
        void Shape(Func<float, float> outline, float size, uint color, float x, float y, float layer) =>
            it.Add(kit.Plate(outline, size, 1.2f).Paint(color, Finish.Cloth), new(x, y, layer * 0.6f));
    }
}
