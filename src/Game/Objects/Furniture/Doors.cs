using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Doors between rooms, with a "door" on hinges and a "handle" that is pressed down.</summary>
public static class Doors
{
    /// <summary>Fits a hole in a wall; the origin is the middle of the threshold, in the wall's face. It opens towards +z.</summary>
    public static Template<EnvironmentMaterial> Room(float width = 44, float height = 100, uint color = Palette.Sage, uint frame = Palette.Thread) => new($"room door {width} {height} {color:x6} {frame:x6}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look($"door frame {width} {height} {frame:x6}", kit =>
        {
            var posts = new Mesh().Add(kit.Box(width + 8, 4, 5, 0.6f).Paint(frame), new(0, height + 2, -1.2f));
            foreach (int s in (int[])[-1, 1]) posts.Add(kit.Box(4, height + 4, 5, 0.6f).Paint(frame), new(s * (width / 2 + 2), height / 2 + 2, -1.2f));
            return posts;
        }).MadeOf(Wood).SolidBox(new(width + 8, 4, 5), new(0, height + 2, -1.2f));
        foreach (int s in (int[])[-1, 1]) it.SolidBox(new(4, height + 4, 5), new(s * (width / 2 + 2), height / 2 + 2, -1.2f));

        float wide = width - 0.6f, high = height - 0.8f;
        var door = it.Add("door", new(0.3f - width / 2, 0.4f, 0));
        door.Look($"room door {width} {height} {color:x6}", kit =>
        {
            var leaf = new Mesh().Add(kit.Box(wide, high, 2, 0.4f).Paint(color), new(wide / 2, high / 2, 0));
            for (int i = 0; i < 4; i++)
                foreach (int side in (int[])[-1, 1])
                    leaf.Add(Cabinets.Panel(kit, wide * 0.38f, high * (i < 2 ? 0.38f : 0.46f), color), new(wide * (i % 2 == 0 ? 0.27f : 0.73f), high * (i < 2 ? 0.23f : 0.71f), side * 0.85f));
            return leaf;
        }).MadeOf(Wood).SolidBox(new(wide, high, 2), new(wide / 2, high / 2, 0));
        var body = door.MakeLoose(20).Swings(Vector3.UnitY, -100, 0);

        var handle = door.Add("handle", new(wide - 3.4f, high * 0.46f, 0));
        handle.Look("door handle", kit =>
        {
            var both = new Mesh().Add(kit.Rod(0.6f, new(0, 0, -3), new(0, 0, 3)).Paint(Palette.Brass, Finish.Metal));
            foreach (int side in (int[])[-1, 1])
                both.Add(kit.Sweep(t => 0.7f + 0.25f * t, new(0, 0, side * 3), new(-2, 0.2f, side * 3.3f), new(-6.5f, 0, side * 3.2f)).Paint(Palette.Brass, Finish.Metal)).Add(kit.Plate(Outline.Circle, 1.7f, 0.7f).Paint(Palette.Brass, Finish.Metal), new(0, 0, side * 1.2f));
            return both;
        }).MadeOf(Metal);
        foreach (int side in (int[])[-1, 1]) handle.SolidBox(new(7, 1.5f, 1.5f), new(-3.2f, 0, side * 3.2f));
        var lever = handle.MakeLoose(0.5f).Swings(Vector3.UnitZ, 0, 40, body);
        lever.UseGravity = false;
        handle.Get<HingeJoint>()!.Drive = new JointDrive(Spring: 60, Damper: 4);
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>A beam under a ceiling, to swing from; the origin is the middle of its underside.</summary>
    public static Template<EnvironmentMaterial> Beam(float length, float thick = 6, uint wood = Palette.Chestnut) => Prop.Standing($"beam {length} {thick} {wood:x6}", Wood, kit =>
        new Mesh().Add(kit.Box(length, thick, thick, thick * 0.16f, ((int)(length / 14) + 1, 1, 1)).Bend(p => p + new Vector3(0, 0.18f * MathF.Sin(p.X * 0.11f), 0.2f * MathF.Sin(p.X * 0.07f + 1))).Paint(wood, Finish.Wood), new(0, thick / 2, 0)),
        it => it.SolidBox(new(length, thick, thick), new(0, thick / 2, 0)));
}
