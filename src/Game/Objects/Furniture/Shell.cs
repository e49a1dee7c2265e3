using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What a room is made of before anything stands in it.</summary>
public static class Shell
{
    const float Thick = 3;

    /// <summary>Its top is at the origin's height.</summary>
    public static Template<EnvironmentMaterial> Floor(float width, float depth, uint wood = Palette.Honey) => Prop.Side(
        $"floor {width} {depth} {wood:x6}", Wood,
        kit => new Mesh().Add(kit.Box(width, Thick, depth, 0).Paint(wood, Finish.Planks), new(0, -Thick / 2, 0)),
        it => it.SolidBox(new(width, Thick, depth), new(0, -Thick / 2, 0)));

    /// <summary>Its underside is at the origin's height.</summary>
    public static Template<EnvironmentMaterial> Ceiling(float width, float depth, uint color = Palette.Cream) => Prop.Side(
        $"ceiling {width} {depth} {color:x6}", Stone,
        kit => new Mesh().Add(kit.Box(width, Thick, depth, 0).Paint(color), new(0, Thick / 2, 0)),
        it => it.SolidBox(new(width, Thick, depth), new(0, Thick / 2, 0)));

    /// <summary>Stands behind the origin, its face towards +z, and reaches to both sides.</summary>
    public static Template<EnvironmentMaterial> Wall(float width, float height, uint color = Palette.Apricot,
        Finish finish = Finish.Wallpaper) => Prop.Side(
        $"wall {width} {height} {color:x6} {finish}", finish == Finish.Tile ? Ceramic : Stone,
        kit => new Mesh().Add(kit.Box(width, height, Thick, 0).Paint(color, finish), new(0, height / 2, -Thick / 2)),
        it => it.SolidBox(new(width, height, Thick), new(0, height / 2, -Thick / 2)));

    /// <summary>As <see cref="Wall"/>, of long boards. Leaning into the room it is a roof.</summary>
    public static Template<EnvironmentMaterial> Boards(float width, float height, uint wood = Palette.Dusk) => Prop.Side(
        $"boards {width} {height} {wood:x6}", Wood,
        kit => new Mesh().Add(kit.Box(width, Thick, height, 0).Paint(wood, Finish.Planks), new(0, height / 2, -Thick / 2), new(90, 0, 0)),
        it => it.SolidBox(new(width, height, Thick), new(0, height / 2, -Thick / 2)));

    /// <summary>
    /// The end wall of a room under the roof: as high as the eaves at its sides and as the ridge in its middle. It can have a round window.
    /// </summary>
    public static Template<EnvironmentMaterial> Gable(float width, float eaves, float ridge, Vector2 window = default, float radius = 0,
        uint wood = Palette.Dusk)
    {
        Vector2[] corners = [new(-width / 2, 0), new(-width / 2, eaves), new(0, ridge), new(width / 2, eaves), new(width / 2, 0)];
        if (radius == 0) window = new(0, eaves / 2);
        return Prop.Side($"gable {width} {eaves} {ridge} {window} {radius} {wood:x6}", Wood, kit =>
        {
            // Boards are sawn lying down.
            var flat = new Mesh().Add(kit.WallWithRoundHole(corners, window, radius, Thick), turn: new(-90, 0, 0))
                .Paint(wood, Finish.Planks);
            return new Mesh().Add(flat, new(0, 0, -Thick / 2), new(90, 0, 0));
        }, it => it.SolidHull($"gable {width} {eaves} {ridge}", kit =>
            new Mesh().Add(kit.WallWithRoundHole(corners, new(0, eaves / 2), 0, Thick), new(0, 0, -Thick / 2))));
    }

    /// <summary>A wall with an opening, whose middle counts from the middle of the wall's foot.</summary>
    public static Template<EnvironmentMaterial> WallWithHole(
        float width, float height, Vector2 hole, Vector2 holeSize, uint color = Palette.Apricot, Finish finish = Finish.Wallpaper)
    {
        Vector2 middle = hole + new Vector2(width / 2, 0), from = middle - holeSize / 2, to = middle + holeSize / 2;
        return Prop.Side($"wall {width} {height} {hole} {holeSize} {color:x6} {finish}", finish == Finish.Tile ? Ceramic : Stone,
            kit =>
                new Mesh().Add(kit.WallWithHole(new(width, height), from, to, Thick).Paint(color, finish), new(-width / 2, 0, -Thick / 2)),
            it =>
            {
                Piece(0, from.X, 0, height);
                Piece(to.X, width, 0, height);
                Piece(from.X, to.X, 0, from.Y);
                Piece(from.X, to.X, to.Y, height);

                void Piece(float x0, float x1, float y0, float y1)
                {
                    if (x1 - x0 < 0.01f || y1 - y0 < 0.01f) return;
                    it.SolidBox(new(x1 - x0, y1 - y0, Thick), new((x0 + x1 - width) / 2, (y0 + y1) / 2, -Thick / 2));
                }
            });
    }

    /// <summary>The white board along the foot of a wall.</summary>
    public static Template<EnvironmentMaterial> Skirting(float length, uint color = Palette.Thread) =>
        Prop.Standing($"skirting {length} {color:x6}", Wood, kit => new Mesh()
            .Add(kit.Box(length, 4.2f, 0.9f, 0.3f).Paint(color), new(0, 2.1f, 0.45f))
            .Add(kit.Box(length, 0.8f, 1.4f, 0.35f).Paint(color), new(0, 4.3f, 0.7f)),
            it => it.SolidBox(new(length, 4.7f, 1.2f), new(0, 2.35f, 0.6f)));

    /// <summary>Frame, cross bars and a sill that reaches into the room. The origin is the opening's middle, in the wall's face.</summary>
    public static Template<EnvironmentMaterial> Window(float width, float height, uint frame = Palette.Thread) =>
        Prop.Standing($"window {width} {height} {frame:x6}", Wood, kit =>
        {
            var window = new Mesh();
            foreach (int s in (int[])[-1, 1])
            {
                window.Add(kit.Box(3, height + 4, 4.4f, 0.5f).Paint(frame), new(s * (width / 2 + 0.8f), 0, -1.4f));
                window.Add(kit.Box(width + 4, 3, 4.4f, 0.5f).Paint(frame), new(0, s * (height / 2 + 0.8f), -1.4f));
            }
            window.Add(kit.Box(1.4f, height, 1.4f, 0.4f).Paint(frame), new(0, 0, -2))
                .Add(kit.Box(width, 1.4f, 1.4f, 0.4f).Paint(frame), new(0, height * 0.12f, -2));
            return window.Add(kit.Box(width + 9, 1.5f, 9, 0.7f).Paint(frame), new(0, -height / 2 - 0.4f, 2.6f));
        }, it =>
        {
            it.SolidBox(new(width + 9, 1.5f, 9), new(0, -height / 2 - 0.4f, 2.6f))
                .SolidBox(new(1.4f, height, 1.4f), new(0, 0, -2))
                .SolidBox(new(width, 1.4f, 1.4f), new(0, height * 0.12f, -2));
            it.Add("pane").SolidBox(new(width, height, 0.2f), new(0, 0, -2.2f)).Add<RoomSide>();
            foreach (int s in (int[])[-1, 1])
                it.SolidBox(new(3, height + 4, 4.4f), new(s * (width / 2 + 0.8f), 0, -1.4f))
                    .SolidBox(new(width + 4, 3, 4.4f), new(0, s * (height / 2 + 0.8f), -1.4f));
        });

    /// <summary>A round window with four panes in a heavy frame. The origin is its middle, in the wall's face.</summary>
    public static Template<EnvironmentMaterial> RoundWindow(float radius, uint wood = Palette.Chestnut)
    {
        const int pieces = 16;
        float wide = radius * 0.17f;
        return Prop.Standing($"round window {radius} {wood:x6}", Wood, kit =>
        {
            // The frame is bent from pieces, so that the grain runs round. Any deeper, a view beside it would count as shut in.
            var window = new Mesh();
            for (int i = 0; i < pieces; i++)
            {
                float turn = i * MathF.Tau / pieces, length = MathF.Tau * (radius + wide / 2) / pieces;
                window.Add(kit.Box(length * 1.02f, wide, 3.8f, 0.35f, (4, 1, 1)).Bend(p =>
                {
                    var (sin, cos) = MathF.SinCos(p.X / (radius + wide / 2));
                    float far = radius + wide / 2 - 0.6f + p.Y;
                    return new Vector3(sin * far, cos * far, p.Z);
                }).Paint(wood, Finish.Wood), new(0, 0, -0.2f), new(0, 0, float.RadiansToDegrees(turn)));
            }
            window.Add(kit.Box(radius * 2, radius * 0.08f, 1.8f, 0.5f).Paint(wood, Finish.Wood), new(0, 0, -0.6f));
            return window.Add(kit.Box(radius * 0.08f, radius * 2, 1.8f, 0.5f).Paint(wood, Finish.Wood), new(0, 0, -0.6f));
        }, it =>
        {
            for (int i = 0; i < pieces; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / pieces);
                it.Add($"frame {i + 1}", new Vector3(sin, cos, 0) * (radius + wide / 2 - 0.6f), new(0, 0, -i * 360f / pieces))
                    .SolidBox(new(MathF.Tau * (radius + wide) / pieces, wide, 3.4f));
            }
        });
    }

    /// <summary>A window in a roof, with the sky above it. It looks towards +z, like one in a wall.</summary>
    public static Template<EnvironmentMaterial> Skylight(float width, float height, uint frame = Palette.Thread) =>
        new($"skylight {width} {height} {frame:x6}", it =>
        {
            const float deep = 7, bar = 2.2f;
            (Vector3 Size, Vector3 At)[] parts =
            [
                (new(width + 4, 2.4f, deep), new(0, height / 2 + 0.6f, 1.2f - deep / 2)),
                (new(width + 4, 2.4f, deep), new(0, -height / 2 - 0.6f, 1.2f - deep / 2)),
                (new(2.4f, height + 4, deep), new(width / 2 + 0.6f, 0, 1.2f - deep / 2)),
                (new(2.4f, height + 4, deep), new(-width / 2 - 0.6f, 0, 1.2f - deep / 2)),
                (new(bar, height, bar), new(0, 0, -4.5f)), (new(width, bar, bar), new(0, 0, -4.5f)),
            ];
            it.Layer = GameLayers.Ground;
            it.Look($"skylight {width} {height} {frame:x6}", kit =>
            {
                var window = new Mesh();
                foreach (var (size, at) in parts) window.Add(kit.Box(size.X, size.Y, size.Z, 0.5f).Paint(frame), at);
                return window;
            }).MadeOf(Wood);
            it.Add("pane").SolidBox(new(width + 2, height + 2, 1), new(0, 0, -5.6f)).Add<RoomSide>();
            foreach (var (size, at) in parts) it.SolidBox(size, at);
            it.Add("sky", new(0, 0, -60)).Add<MeshRenderer>(sky =>
            {
                sky.Shadows = ShadowMode.Off;
                sky.Model = Models.Get($"sky {width} {height}", kit =>
                {
                    var above = new Mesh().Add(kit.Box(width * 5, height * 5, 1, 0).Glow(0xbfe2f4, 0.62f));
                    for (int i = 0; i < 12; i++)
                    {
                        var (sin, cos) = MathF.SinCos(i * 2.4f);
                        for (int k = -1; k <= 1; k++)
                            above.Add(kit.Finer(0.2f).Ball(6 - 2 * MathF.Abs(k)).Stretch(1.5f, 1, 0.3f).Glow(Palette.Thread, 0.7f),
                                new(cos * width * 0.2f * MathF.Sqrt(i + 1) + k * 7, sin * height * 0.3f * MathF.Sqrt(i), 2));
                    }
                    return above;
                });
            });
            return it.Get<EnvironmentMaterial>()!;
        });

    /// <summary>What is outside: a bright sky and round trees. It throws no shadow into the room.</summary>
    /// <param name="size">Z is how far behind the window's wall it stands.</param>
    public static Template<EnvironmentMaterial> Garden(Vector3 size, uint sky = 0xcfe9f5, uint low = 0xfff0cf, uint tree = 0xa9cf86) => new(
        $"garden {size} {sky:x6} {low:x6} {tree:x6}", it =>
    {
        it.Add<MeshRenderer>(view =>
        {
            view.Shadows = ShadowMode.Off;
            view.Model = Models.Get($"garden {size} {sky:x6} {low:x6} {tree:x6}", kit =>
                Outlook.Build(kit, size, sky, low, tree, (0.62f, 0.4f)).AddTrees(kit, size, tree, new Random(5)));
        });
        return it.MadeOf(Grass).Get<EnvironmentMaterial>()!;
    });

    /// <summary>Steps up towards -z, starting at the origin.</summary>
    public static Template<EnvironmentMaterial> Stairs(int steps, float width = 14, float rise = 2.4f, float tread = 4,
        uint wood = Palette.Chestnut) => Prop.Standing(
        $"stairs {steps} {width} {rise} {tread} {wood:x6}", Wood, kit =>
    {
        const float overhang = 0.2f;      // further out it would hide whoever stands below the next board
        var stairs = new Mesh();
        for (int i = 0; i < steps; i++)
        {
            stairs.Add(kit.Box(width - 1, (i + 1) * rise - 0.5f, tread, 0.1f).Paint(Palette.Cream),
                new(0, ((i + 1) * rise - 0.5f) / 2, -(i + 0.5f) * tread));
            stairs.Add(kit.Box(width, 0.9f, tread + overhang, 0.35f).Paint(wood, Finish.Wood),
                new(0, (i + 1) * rise - 0.45f, overhang / 2 - (i + 0.5f) * tread));
        }
        return stairs;
    }, it =>
    {
        for (int i = 0; i < steps; i++) it.SolidBox(new(width, (i + 1) * rise, tread), new(0, (i + 1) * rise / 2, -(i + 0.5f) * tread));
    });

    /// <summary>A board to walk up, from the origin towards -z.</summary>
    public static Template<EnvironmentMaterial> Ramp(float length, float height, float width = 10, uint wood = Palette.Birch)
    {
        float along = MathF.Sqrt(length * length + height * height), tilt = float.RadiansToDegrees(MathF.Atan2(height, length));
        return new Template<EnvironmentMaterial>($"ramp {length} {height} {width} {wood:x6}", it =>
        {
            it.Layer = GameLayers.Ground;
            it.Add("board", new(0, height / 2 - 0.6f, -length / 2), new(tilt, 0, 0)).Look($"ramp {along} {width} {wood:x6}", kit =>
            {
                var ramp = new Mesh().Add(kit.Box(width, 1.2f, along, 0.5f).Paint(wood, Finish.Wood));
                for (float z = 3 - along / 2; z < along / 2 - 1; z += 3.5f)
                    ramp.Add(kit.Box(width * 0.9f, 0.5f, 0.6f, 0.2f).Paint(Palette.Coral), new(0, 0.7f, z));
                return ramp;
            }).SolidBox(new(width, 1.2f, along));
            return it.MadeOf(Wood).Get<EnvironmentMaterial>()!;
        });
    }
}
