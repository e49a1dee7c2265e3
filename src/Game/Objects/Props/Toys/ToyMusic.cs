using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Instruments for eight feet.</summary>
public static class ToyMusic
{
    const int White = 21, Keys = 36;
    const float KeyWide = 3;

    /// <summary>A toy piano to walk on: every key sounds under a spider's weight.</summary>
    public static Template<EnvironmentMaterial> Piano(uint color = Palette.Tomato) => new($"toy piano {color:x6}", it =>
    {
        const float wide = White * KeyWide + 5, high = 9, keyLong = 10;
        it.Layer = GameLayers.Ground;
        it.Look($"toy piano {color:x6}", kit =>
        {
            var piano = new Mesh()
                .Add(kit.Box(wide, high - 1.6f, 22, 1).Paint(color, Finish.Gloss), new(0, (high - 1.6f) / 2, 0))
                .Add(kit.Box(wide, 12, 9, 1.2f).Paint(color, Finish.Gloss), new(0, high + 3, -6.6f));
            foreach (int s in (int[])[-1, 1])
                piano.Add(kit.Box(2.4f, 4, 13, 0.9f).Paint(color, Finish.Gloss), new(s * (wide - 2.4f) / 2, high, 4.4f));
            piano.Add(kit.Box(30, 11, 0.6f, 0.2f).Paint(Palette.Birch, Finish.Wood), new(0, high + 14, -7.6f), new(-14, 0, 0));
            return piano;
        }).MadeOf(Wood).SolidBlock(wide, high - 1.6f, 22)
            .SolidBox(new(wide, 12, 9), new(0, high + 3, -6.6f))
            .SolidBox(new(30, 11, 0.8f), new(0, high + 14, -7.6f));
        foreach (int s in (int[])[-1, 1]) it.SolidBox(new(2.4f, 4, 13), new(s * (wide - 2.4f) / 2, high, 4.4f));
        var keys = PianoKeys.Add(it, new(0, high + 0.2f, 8.6f), Keys, first: 0, KeyWide, keyLong);
        (keys.soundsDown, keys.soundsUp) = (2, 3);
        it.Add<PianoSound>(static sound => sound.note = "event:/game/kids_room/toy_piano_key");
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>Eight bars for a walk up the scale.</summary>
    public static Template<RigidBody> Xylophone() => Prop.Loose("xylophone", 2, Wood, static kit =>
    {
        uint[] colors =
        [
            Palette.Tomato, Palette.Coral, Palette.Marigold, Palette.Leaf, Palette.Lagoon, Palette.Denim, Palette.Iris, Palette.Raspberry
        ];
        var bars = new Mesh();
        foreach (int s in (int[])[-1, 1])
            bars.Add(kit.Box(22, 1.4f, 1.6f, 0.5f).Paint(Palette.Birch, Finish.Wood), new(0, 0.7f, s * 3), new(0, s * 6, 0));
        for (int i = 0; i < 8; i++)
            bars.Add(kit.Box(2.1f, 0.6f, 12 - i * 0.8f, 0.25f).Paint(colors[i], Finish.Metal), new(i * 2.6f - 9.1f, 1.8f, 0));
        return bars;
    }, it =>
    {
        it.SolidBlock(22, 2.1f, 10);
        var above = it.Add("walk", new(0, 3.6f, 0));
        above.Layer = GameLayers.Trigger;
        above.Add<BoxCollider>(static box => (box.IsTrigger, box.Size) = (true, new(20.8f, 3, 11)));
        above.Add<WalkedBars>();
    });

    /// <summary>Shut, it waits. Open, it has waited.</summary>
    public static Template<RigidBody> JackInTheBox(uint color = Palette.Lagoon) => Prop.Loose($"jack in the box {color:x6}", 2, Wood, kit =>
    {
        var box = new Mesh()
            .Add(kit.Box(8, 8, 8, 0.8f).Paint(color, Finish.Gloss), new(0, 4, 0))
            .Add(kit.Box(8, 0.8f, 8, 0.3f).Paint(Palette.Marigold, Finish.Gloss), new(0, 11.8f, -4.2f), new(-82, 0, 0));
        for (int i = 0; i < 4; i++)
            box.Add(kit.Plate(i % 2 == 0 ? Outline.Star : Outline.Heart, 2.4f, 0.4f).Paint(Palette.Thread, Finish.Gloss),
                Vector3.Transform(new(0, 4, 4), Turn.Angles(0, i * 90, 0)),
                new(0, i * 90, 0));
        var spring = new Vector3[25];
        for (int i = 0; i < 25; i++) spring[i] = new Vector3(MathF.Sin(i * 1.3f) * 2, 7.6f + i * 0.3f, MathF.Cos(i * 1.3f) * 2);
        box.Add(kit.Finer(0.6f).Sweep(0.22f, spring).Paint(Palette.Pewter, Finish.Metal))
            .Add(kit.Ball(2.8f).Paint(Palette.Petal, Finish.Cloth), new(0, 17, 0))
            .Add(kit.Lathe((2.5f, 0), (1.4f, 3), (0, 6)).Paint(Palette.Raspberry, Finish.Cloth), new(0, 18.1f, 0))
            .Add(kit.Ball(0.9f).Paint(Palette.Marigold, Finish.Cloth), new(0, 24.4f, 0));
        foreach (int s in (int[])[-1, 1]) box.Add(kit.Ball(0.4f).Paint(Palette.Plum, Finish.Gloss), new(s * 1, 17.5f, 2.5f));
        return box.Add(kit.Ball(0.6f).Paint(Palette.Tomato, Finish.Gloss), new(0, 16.9f, 2.8f))
            .Add(kit.Sweep(0.3f, new(4, 4, 0), new(5.6f, 4, 0), new(5.8f, 6, 0)).Paint(Palette.Brass, Finish.Metal));
    }, it => it.SolidBlock(8, 8.2f, 8).SolidBarrel(2.3f, 14, 8));
}

/// <summary>Sounds the note of each bar a spider comes to, from left to right.</summary>
public sealed class WalkedBars : Component, IFrame
{
    public int[] notes = [1, 3, 5, 6, 8, 10, 12, 13];
    public float width = 20.8f;     // units

    readonly Dictionary<RigidBody, int> last = [];
    BodiesInside inside = null!;

    protected override void Created()
    {
        inside = BodiesInside.Of(this);
        inside.onLeft.Add(body => last.Remove(body));
    }

    public void Frame()
    {
        foreach (var body in inside.Bodies)
        {
            int key = Math.Clamp((int)((Transform.ToLocal(body.Position).X / width + 0.5f) * notes.Length), 0, notes.Length - 1);
            if (body.Object.Get<BodyMovement>() == null || last.GetValueOrDefault(body, -1) == key) continue;
            last[body] = key;
            var sound = Sounds.Create("event:/game/objects/xylophone_bar");
            sound.Set("note", notes[key]);
            sound.Place = body.Position;
            sound.Start();
            sound.Release();
        }
    }
}
