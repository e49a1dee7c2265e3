using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Useful things on kitchen walls. Their origin is in the wall's face; they look towards +z.</summary>
public static class WallThings
{
    /// <summary>A rail with hooks; hang things from <see cref="Hook"/>.</summary>
    public static Template<EnvironmentMaterial> Rail(float length = 40, int hooks = 5, uint metal = Palette.Brass) =>
        Prop.Standing($"rail {length} {hooks} {metal:x6}", Metal, kit =>
        {
            var rail = new Mesh().Add(kit.Rod(0.55f, new(-length / 2, 0, 2.6f), new(length / 2, 0, 2.6f)).Paint(metal, Finish.Metal));
            foreach (int s in (int[])[-1, 1])
            {
                rail.Add(kit.Sweep(0.5f, new(s * (length / 2 - 3), -0.8f, 0.3f), new(s * (length / 2 - 3), -0.8f, 1.6f),
                        new(s * (length / 2 - 3), 0, 2.6f))
                    .Paint(metal, Finish.Metal));
                rail.Add(kit.Turned((1.3f, 0), (1.2f, 0.4f), (0, 0.5f)).Paint(metal, Finish.Metal),
                    new(s * (length / 2 - 3), -0.8f, 0), new(90, 0, 0));
                rail.Add(kit.Ball(0.85f).Paint(metal, Finish.Metal), new(s * length / 2, 0, 2.6f));
            }
            for (int i = 0; i < hooks; i++)
                rail.Add(
                    kit.Sweep(0.2f, new(0, -0.2f, -0.7f), new(0, 0.8f, 0), new(0, -0.6f, 0.75f), new(0, -2.4f, 0.5f), new(0, -3.3f, 0.9f),
                            new(0, -2.8f, 1.8f), new(0, -2, 1.9f))
                        .Paint(Palette.Pewter, Finish.Metal),
                    Hook(i, length, hooks) + new Vector3(0, 3.2f, -1));
            return rail;
        }, it => it.SolidRod(new(-length / 2, 0, 2.6f), new(length / 2, 0, 2.6f), 0.6f));

    /// <summary>Where a hook carries.</summary>
    public static Vector3 Hook(int index, float length = 40, int hooks = 5) =>
        new((index + 0.5f - hooks / 2f) * (length - 8) / hooks, -3.2f, 3.6f);

    /// <summary>
    /// Hangs on one point and swings: a pan, a mug, a ladle. The hung thing's own <paramref name="eye"/> is where it hangs.
    /// </summary>
    public static RigidBody Hang(SceneObject on, Template<RigidBody> thing, string name, Vector3 at, Vector3 eye, Vector3 turn = default) =>
        on.Add(thing, name, at - Vector3.Transform(eye, Turn.Angles(turn.X, turn.Y, turn.Z)), turn).HangsOn(eye);

    /// <summary>Power for one plug, and a face until it has one.</summary>
    public static Template<EnvironmentMaterial> Socket(uint color = Palette.Thread) => Prop.Standing($"socket {color:x6}", Plastic, kit =>
    {
        var socket = new Mesh().Add(kit.Box(5.4f, 5.4f, 0.8f, 0.35f).Paint(color, Finish.Plastic), new(0, 0, 0.4f));
        socket.Add(kit.Turned((1.9f, 0), (1.9f, 0.12f), (1.6f, 0.12f), (1.6f, 0)).Paint(Palette.Cream, Finish.Plastic),
            new(0, 0, 0.75f), new(90, 0, 0));
        foreach (int s in (int[])[-1, 1]) socket.Add(kit.Ball(0.32f).Stretch(1, 1, 0.3f).Paint(Palette.Plum), new(s * 0.7f, 0.2f, 0.8f));
        return socket.Add(kit.Sweep(0.1f, new(-0.6f, -0.8f, 0.82f), new(0, -1.05f, 0.84f), new(0.6f, -0.8f, 0.82f)).Paint(Palette.Plum));
    }, it =>
    {
        it.SolidBox(new(5.4f, 5.4f, 0.8f), new(0, 0, 0.4f));
        it.AddLock("holes", new(0, 0, 0.87f), reach: 4.5f, MagneticObjectType.PowerPlug, "event:/game/objects/plug_in")
            .ConfigureMagneticLock(distance: 3.6f, force: 250);
    });

    /// <summary>Over the cooker: catches steam, and spiders who follow it.</summary>
    public static Template<EnvironmentMaterial> Hood(float width = 36, uint color = Palette.Cream, uint trim = Palette.Brass) =>
        Prop.Standing($"hood {width} {color:x6} {trim:x6}", Metal, kit =>
        {
            var hood = new Mesh();
            hood.Add(kit.Box(width, 16, 20, 0.8f, (4, 8, 1)).Bend(p =>
            {
                float up = p.Y / 16 + 0.5f, narrow = 1 - 0.62f * MathF.Sin(up * MathF.PI / 2);
                return new Vector3(p.X * narrow, p.Y, (p.Z + 10) * narrow - 10);
            }).Paint(color, Finish.Gloss), new(0, 11, 10));
            hood.Add(kit.Box(width + 1, 3, 21, 1).Paint(trim, Finish.Metal), new(0, 1.8f, 10.5f))
                .Add(kit.Box(width * 0.36f, 30, 7.4f, 0.6f).Paint(color, Finish.Gloss), new(0, 33, 3.8f));
            for (int i = 0; i < 5; i++)
                hood.Add(kit.Box(width - 6, 0.4f, 1.6f, 0.1f).Paint(Palette.Pewter, Finish.Metal), new(0, 0.2f, 4.5f + i * 3));
            return hood;
        }, it => it.SolidBox(new(width + 1, 3, 21), new(0, 1.8f, 10.5f)).SolidBox(new(width * 0.36f, 30, 7.4f), new(0, 33, 3.8f))
            .SolidHull($"hood {width}", kit => kit.Box(width, 16, 20, 0, (1, 4, 1)).Bend(p =>
            {
                float narrow = 1 - 0.62f * MathF.Sin((p.Y / 16 + 0.5f) * MathF.PI / 2);
                return new Vector3(p.X * narrow, p.Y + 11, (p.Z + 10) * narrow);
            })));

    /// <summary>Where somebody small lives. It sits in a skirting board.</summary>
    public static Template<EnvironmentMaterial> MouseDoor(uint color = Palette.Tomato) =>
        Prop.Standing($"mouse door {color:x6}", Wood, kit =>
        {
            float Arch(float angle) => MathF.Sin(angle) > 0
                ? 1
                : MathF.Min(1 / MathF.Max(0.001f, MathF.Abs(MathF.Cos(angle))), 0.9f / MathF.Max(0.001f, -MathF.Sin(angle)));
            var door = new Mesh()
                .Add(kit.Plate(Arch, 2.1f, 0.7f).Paint(Palette.Honey, Finish.Wood), new(0, 1.9f, 0.2f))
                .Add(kit.Plate(Arch, 1.75f, 0.7f).Paint(color), new(0, 1.75f, 0.35f));
            door.Add(kit.Ball(0.17f).Paint(Palette.Brass, Finish.Metal), new(0.9f, 1.5f, 0.8f))
                .Add(kit.Plate(Outline.Heart, 0.4f, 0.2f).Paint(Palette.Cream), new(0, 2.6f, 0.72f));
            return door.Add(kit.Box(3.4f, 0.14f, 1.6f, 0.05f).Paint(Palette.Sage, Finish.Rug), new(0, 0.07f, 1.4f));
        }, it => it.SolidBox(new(4, 4, 0.7f), new(0, 2, 0.3f)));
}
