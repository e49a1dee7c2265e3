/*
 * Makes a sleeping cat that is scenery to climb on and that answers a visit. Asleep puts the furry
 * mesh from Curled on the object, lays solids over it, and adds a purr, a dream and a visit zone
 * that shows the dream on entering. Mesh and solids repeat the same positions by hand, apart from
 * the shared chinPaw, so a part that moves must be moved in both methods.
 */
using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Knitted by grandmother, and asleep ever since. Come close and it purrs, and dreams of you.</summary>
public static class WoolCat
{
    static readonly Vector3 chinPaw = new(5.5f, 1.9f, 12);

    public static Template<EnvironmentMaterial> Asleep(uint wool = Palette.Mustard, uint stripe = Palette.Chestnut) =>
        new($"sleeping cat {wool:x6} {stripe:x6}", it =>
        {
            it.Layer = GameLayers.Ground;
            // Each egg is a little larger than the part it covers, 17.3 against 17 for the belly,
            // so that one touches the fur and not the skin beneath.
            it.LookFurry($"sleeping cat {wool:x6} {stripe:x6}", kit => Curled(kit, wool, stripe)).MadeOf(Cloth)
                .SolidEgg(new(17.3f, 9.9f, 12.3f), new(0, 7.4f, -1))
                .SolidEgg(new(8.3f, 7.7f, 7.3f), new(-9, 6.6f, 4))
                .SolidEgg(new(7.3f, 6.3f, 6.8f), new(10.6f, 6.4f, 7.6f));
            // Nobody squeezes in between the floor and belly or chin, nor crawls along between belly and tail.
            it.SolidEgg(new(16, 7.5f, 13.2f), new(0, 0, 1)).SolidEgg(new(9, 5, 9), new(-10, 0, 4))
                .SolidEgg(new(6.6f, 4.5f, 6.2f), new(10.6f, 0, 7.6f)).SolidEgg(new(3.8f, 2.3f, 3.2f), chinPaw);
            // Three straight rods follow the curved tail, each starting where the last one ends,
            // so there is no gap to slip through.
            it.SolidRod(new(-16, 3.6f, -4), new(-18, 2.8f, 2), 2.5f)
                .SolidRod(new(-18, 2.8f, 2), new(-14, 2.7f, 9.4f), 2.5f)
                .SolidRod(new(-14, 2.7f, 9.4f), new(3.6f, 2.6f, 14.4f), 2.4f);
            it.Add("purr", new(0, 8, 4)).Add<SoundEmitter>(static purr => (purr.Path, purr.PlaysAtOnce) = ("event:/game/hub/purr", true));
            // The dream must exist before the visit zone, whose handler calls its Show.
            var dream = it.Add("dream", new(14, 2, 16)).Add<Joy>(static joy => (joy.voice, joy.heartSize) = ("", 1.1f));
            PlayerVisits.Add(it, "cuddle", new(0, 7, 4), radius: 21).onEntered.Add(dream.Show);
            return it.Get<EnvironmentMaterial>()!;
        });

    static Mesh Curled(MeshKit kit, uint wool, uint stripe)
    {
        const float soft = 0.4f;
        Color plain = Color.Hex(wool), dark = Color.Hex(stripe), pale = Color.Hex(Palette.Cream);
        // Up to a sine of 0.45 the wool is plain, from 0.61 on it is 0.8 dark, and between them
        // lies a short soft edge. The square of y bends the stripes round the body.
        Color Striped(Vector3 p) => Color.Mix(plain, dark, Math.Clamp((MathF.Sin(p.X * 0.75f + 0.06f * p.Y * p.Y) - 0.45f) * 5, 0, 0.8f));
        var cat = new Mesh().Add(kit.Finer(1.4f).Ball(1).Stretch(17, 9.6f, 12).Fur(Striped, static _ => soft), new(0, 7.4f, -1));
        // Haunch, paws, and a tail laid round all of it.
        cat.Add(kit.Ball(1).Stretch(8, 7.4f, 7).Fur(Striped, static _ => soft), new(-9, 6.6f, 4))
            .Add(kit.Ball(1).Stretch(4.4f, 2.2f, 2.6f).Fur(_ => pale, static _ => 0.3f), new(-3, 2.2f, 11))
            .Add(kit.Ball(1).Stretch(3.6f, 2.1f, 3).Fur(_ => pale, static _ => 0.3f), chinPaw);
        // The tail thins from 2.7 to 2.2. It is added without an offset, so p is in the cat's own
        // space and x > 1 is just the tip.
        cat.Add(kit.Sweep(t => 2.7f - 0.5f * t,
                new(-16, 4, -4), new(-18.4f, 2.8f, 2), new(-14, 2.7f, 9.4f), new(-5, 2.7f, 13.6f), new(3.6f, 2.6f, 14.6f))
            .Fur(p => p.X > 1 ? pale : Color.Mix(plain, dark, MathF.Sin(p.X * 0.9f) > 0.2f ? 0.75f : 0), static _ => soft));
        // && binds before ||, so this marks three dark bars above 1.6: one in the middle and one
        // on each side, from 1.25 to 2.75. Fur follows Stretch and sees stretched positions; a
        // ball of radius 1 would never get that high.
        var head = new Mesh().Add(kit.Finer(1.3f).Ball(1).Stretch(7, 5.8f, 6)
            .Fur(p => p.Y > 1.6f && MathF.Abs(MathF.Abs(p.X) - 2) < 0.75f || MathF.Abs(p.X) < 0.6f && p.Y > 1.6f ? dark : plain,
                static _ => 0.3f));
        foreach (int s in (int[])[-1, 1])
        {
            head.Add(kit.Plate(Outline.Corners(3), 3.2f, 1.8f).Fur(wool, 0.25f), new(s * 4, 5.2f, 0), new(0, 0, -s * 20))
                .Add(kit.Plate(Outline.Corners(3), 1.9f, 0.7f).Paint(Palette.Petal, Finish.Cloth), new(s * 4, 5, 0.9f), new(0, 0, -s * 20));
            head.Add(kit.Ball(1).Stretch(2.2f, 1.7f, 1.5f).Fur(_ => pale, static _ => 0.15f), new(s * 1.6f, -1.8f, 5.2f));
            // Fast asleep.
            head.Add(kit.Sweep(0.22f, new(s * 1.7f, 0.8f, 5.95f), new(s * 2.7f, 0.1f, 5.85f), new(s * 3.9f, 0.7f, 5.3f))
                .Paint(Palette.Plum, Finish.Cloth));
            // Three whiskers a side start 0.5 apart and end 1.5 apart, so they fan out.
            for (int i = -1; i <= 1; i++)
                head.Add(kit.Rod(0.08f, new(s * 2.6f, -1.8f + i * 0.5f, 6.2f), new(s * 8, -1.6f + i * 1.5f, 6))
                    .Paint(Palette.Thread, Finish.Thread));
        }
        head.Add(kit.Ball(0.75f).Stretch(1.2f, 0.8f, 0.7f).Paint(Palette.Coral, Finish.Cloth), new(0, -0.6f, 6.6f));
        // The head is built round its own origin, so that face and ears tilt as one. Its solid in
        // Asleep uses the same place.
        cat.Add(head, new(10.6f, 6.4f, 7.6f), new(14, 24, -12));
        return cat;
    }
}
