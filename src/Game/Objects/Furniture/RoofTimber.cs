using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What carries a roof, and what people have nailed to it. All of it is made to be walked on and swung from.</summary>
public static class RoofTimber
{
    const float Thick = 4.4f;

    /// <summary>
    /// Two rafters under a sloping roof and the beam that ties them together. The origin is on the floor, in the room's middle.
    /// </summary>
    /// <param name="tie">How high the beam's underside is.</param>
    public static Template<EnvironmentMaterial> Truss(float width, float eaves, float ridge, float tie, uint wood = Palette.Honey)
    {
        float run = width / 2, rise = ridge - eaves, slope = new Vector2(run, rise).Length(),
            tilt = float.RadiansToDegrees(MathF.Atan2(rise, run));
        float half = run * (ridge - tie - Thick) / rise;
        // Rafters lie below the boards.
        Vector3 rafter = new(slope - 1, Thick, Thick), inward = new Vector3(-rise, -run, 0) / slope * (Thick / 2 - 0.1f);
        return Prop.Standing($"truss {width} {eaves} {ridge} {tie} {wood:x6}", Wood, kit =>
        {
            var truss = new Mesh();
            foreach (int s in (int[])[-1, 1])
            {
                truss.Add(kit.Box(rafter.X, rafter.Y, rafter.Z, 0.6f).Paint(wood, Finish.Wood), Middle(s), new(0, 0, -s * tilt));
                // A brace.
                truss.Add(kit.Box(13, 2.6f, 2.6f, 0.5f).Paint(wood, Finish.Wood),
                    new(s * (half - 8.4f), tie + 7.5f, 0), new(0, 0, s * (tilt - 94)));
                foreach (int t in (int[])[-1, 1])
                    truss.Add(kit.Ball(0.55f).Stretch(1, 1, 0.5f).Paint(Palette.Iron, Finish.Metal),
                        new(s * (half - 4), tie + Thick * 0.6f, t * Thick / 2));
            }
            return truss.Add(
                kit.Box(half * 2, Thick, Thick, 0.7f, (8, 1, 1))
                    .Bend(p => p + new Vector3(0, 0.25f * MathF.Sin(p.X * 0.09f), 0.2f * MathF.Sin(p.X * 0.06f + 1)))
                    .Paint(wood, Finish.Wood),
                new(0, tie + Thick / 2, 0));
        }, it =>
        {
            it.SolidBox(new(half * 2, Thick, Thick), new(0, tie + Thick / 2, 0));
            foreach (int s in (int[])[-1, 1])
            {
                it.Add(s > 0 ? "left rafter" : "right rafter", Middle(s), new(0, 0, -s * tilt)).SolidBox(rafter);
                it.Add(s > 0 ? "left brace" : "right brace", new(s * (half - 8.4f), tie + 7.5f, 0), new Vector3(0, 0, s * (tilt - 94)))
                    .SolidBox(new(13, 2.6f, 2.6f));
            }
        });

        Vector3 Middle(int side) => new Vector3(side * run / 2, (eaves + ridge) / 2, 0) + inward * new Vector3(side, 1, 1);
    }

    /// <summary>A fat iron hook on a plate below a beam, polished by use. The origin is the beam's underside.</summary>
    public static Template<EnvironmentMaterial> Hook(uint metal = Palette.Brass) =>
        Prop.Standing($"beam hook {metal:x6}", Metal, kit => new Mesh()
            .Add(kit.Box(5, 0.8f, 4, 0.35f).Paint(Palette.Iron, Finish.Metal), new(0, -0.4f, 0))
            .Add(kit.Lathe((0, -2.2f), (1.1f, -2), (0.8f, -1.3f), (1.2f, -0.6f), (1.2f, 0)).Paint(metal, Finish.Metal))
            .Add(kit.Sweep(k => 0.75f - 0.25f * k,
                    new(0, -1.6f, 0), new(0, -3.6f, 0), new(1.9f, -5, 0), new(2.2f, -7, 0), new(0.4f, -8.6f, 0), new(-1.8f, -7.8f, 0),
                    new(-2.5f, -6, 0))
                .Paint(metal, Finish.Metal))
            .Add(kit.Ball(0.75f).Paint(metal, Finish.Metal), new(-2.5f, -5.8f, 0)),
            it => it.SolidBox(new(5, 0.8f, 4), new(0, -0.4f, 0))
                .SolidRod(new(0, -1, 0), new(0, -3.4f, 0), 0.8f)
                .SolidRod(new(0.2f, -3.6f, 0), new(2.1f, -5.6f, 0), 0.7f)
                .SolidRod(new(2.1f, -6, 0), new(0.4f, -8.4f, 0), 0.7f).SolidRod(new(0, -8.5f, 0), new(-2.3f, -6.4f, 0), 0.6f));

    /// <summary>
    /// The top of a staircase, boxed in and closed with a lid that stands open: warm light comes up from below.
    /// It stands on the floor; the opening is in the middle of its top, the lid leans back towards -z.
    /// </summary>
    public static Template<EnvironmentMaterial> Hatch(float width, float height, float depth, uint wood = Palette.Chestnut)
    {
        const float wide = 20, deep = 18, board = 1.4f;
        float side = (width - wide) / 2, end = (depth - deep) / 2;
        (Vector3 Size, Vector3 At)[] top =
        [
            (new(side, board, depth), new((wide + side) / 2, height - board / 2, 0)),
            (new(side, board, depth), new(-(wide + side) / 2, height - board / 2, 0)),
            (new(wide, board, end), new(0, height - board / 2, (deep + end) / 2)),
            (new(wide, board, end), new(0, height - board / 2, -(deep + end) / 2)),
        ];
        (Vector3 Size, Vector3 At)[] shaft =
        [
            (new(wide + 1.8f, 1, deep + 1.8f), new(0, 0.5f, 0)),
            (new(1, height - board, deep), new((wide + 1) / 2, (height - board) / 2, 0)),
            (new(1, height - board, deep), new(-(wide + 1) / 2, (height - board) / 2, 0)),
            (new(wide, height - board, 1), new(0, (height - board) / 2, (deep + 1) / 2)),
            (new(wide, height - board, 1), new(0, (height - board) / 2, -(deep + 1) / 2)),
        ];
        return new Template<EnvironmentMaterial>($"hatch {width} {height} {depth} {wood:x6}", it =>
        {
            it.Layer = GameLayers.Ground;
            it.Look($"hatch {width} {height} {depth} {wood:x6}", kit =>
            {
                var box = new Mesh();
                foreach (var (size, at) in top) box.Add(kit.Box(size.X, size.Y, size.Z, 0.3f).Paint(wood, Finish.Wood), at);
                // Upright boards all round, with a rail above and below.
                foreach (int s in (int[])[-1, 1])
                {
                    Side(box, kit, width - 1, new(0, 0, s * (depth / 2 - 1)), 0);
                    Side(box, kit, depth - 1, new(s * (width / 2 - 1), 0, 0), 90);
                }
                // Inside it is the hallway already: its paper, its floor, its runner.
                foreach (var (size, at) in shaft)
                    box.Add(
                        kit.Box(size.X, size.Y, size.Z, 0)
                            .Paint(size.Y > 1 ? Palette.Cream : Palette.Honey, size.Y > 1 ? Finish.Wallpaper : Finish.Planks),
                        at);
                box.Add(kit.Box(9, 0.5f, deep, 0.2f).Paint(Palette.Coral, Finish.Rug), new(0, 1.2f, 0));
                for (int i = 0; i < 5; i++)
                    box.Add(kit.Box(12, 0.9f, 1.6f, 0.3f).Paint(Palette.Cream), new(0, 3 + i * 4.4f, 1.4f - deep / 2));
                foreach (int s in (int[])[-1, 1])
                    box.Add(kit.Box(1, height + 1.4f, 1.4f, 0.3f).Paint(Palette.Cream), new(s * 6.2f, height / 2 + 0.7f, 1.2f - deep / 2));
                foreach (int s in (int[])[-1, 1])
                    box.Add(kit.Box(wide + 3.4f, 0.7f, 1.7f, 0.3f).Paint(Palette.Brass, Finish.Metal),
                            new(0, height, s * (deep / 2 + 0.5f)))
                        .Add(kit.Box(1.7f, 0.7f, deep, 0.3f).Paint(Palette.Brass, Finish.Metal), new(s * (wide / 2 + 0.5f), height, 0));
                return box;
            }).MadeOf(Wood);
            foreach (var (size, at) in top) it.SolidBox(size, at);
            foreach (var (size, at) in shaft) it.SolidBox(size, at);
            foreach (int s in (int[])[-1, 1])
                it.SolidBox(new(width, height - board, 2), new(0, (height - board) / 2, s * (depth / 2 - 1)))
                    .SolidBox(new(2, height - board, depth), new(s * (width / 2 - 1), (height - board) / 2, 0));
            // Between a ladder's rungs nobody sinks in.
            it.SolidBox(new(12, 21, 2.2f), new(0, 10.5f, 1.1f - deep / 2));
            foreach (int s in (int[])[-1, 1]) it.SolidBox(new(1, height + 1.4f, 1.9f), new(s * 6.2f, height / 2 + 0.7f, 0.95f - deep / 2));

            var lid = it.Add("lid", new(0, height + 0.3f, -deep / 2 - 1.6f), new Vector3(-16, 0, 0));
            lid.Look($"hatch lid {wood:x6}", kit =>
            {
                var cover = new Mesh();
                for (int i = 0; i < 3; i++)
                    cover.Add(kit.Box(wide / 3 - 0.2f, deep, 1.2f, 0.35f).Paint(wood, Finish.Wood), new((i - 1) * wide / 3, deep / 2, 0));
                foreach (float y in (float[])[0.2f, 0.8f])
                    cover.Add(kit.Box(wide - 2, 2, 0.8f, 0.3f).Paint(Palette.Honey, Finish.Wood), new(0, deep * y, 0.9f));
                foreach (int s in (int[])[-1, 1])
                    cover.Add(kit.Box(2, 4, 0.5f, 0.2f).Paint(Palette.Brass, Finish.Metal), new(s * wide * 0.3f, 1.2f, 1.2f));
                return cover.Add(
                        kit.Turned((1.5f, -0.25f), (2, -0.25f), (2, 0.25f), (1.5f, 0.25f), (1.5f, -0.25f))
                            .Paint(Palette.Brass, Finish.Metal),
                        new(0, deep * 0.8f, 1.6f), new(90, 0, 0))
                    .Add(kit.Plate(Outline.Heart, 1.8f, 0.4f).Paint(Palette.Coral), new(0, deep * 0.5f, 0.7f));
            }).SolidBox(new(wide, deep, 1.4f), new(0, deep / 2, 0.2f));

            // The hallway's morning.
            it.Add("light from below", new(0, height * 0.55f, 0))
                .Add<Light>(static light => (light.Color, light.Intensity, light.Range) = (Color.Hex(0xffcf90), 0.8f, 40));
            return it.Get<EnvironmentMaterial>()!;
        });

        void Side(Mesh box, MeshKit kit, float length, Vector3 at, float turn)
        {
            var boards = new Mesh();
            int count = (int)(length / 6);
            for (int i = 0; i < count; i++)
                boards.Add(kit.Box(length / count - 0.25f, height - board, 1, 0.25f).Paint(Palette.Dusk, Finish.Wood),
                    new((i + 0.5f - count / 2f) * length / count, (height - board) / 2, 0));
            foreach (float y in (float[])[1.6f, height - 3.6f])
                boards.Add(kit.Box(length + 0.8f, 2.4f, 1.8f, 0.4f).Paint(wood, Finish.Wood), new(0, y, 0));
            box.Add(boards, at, new(0, turn, 0));
        }
    }
}
