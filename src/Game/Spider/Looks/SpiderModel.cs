namespace Skeinvale;

/// <summary>The spider's shapes: a round furry loaf with a heart on its back, a face of eyes, thin legs with socks.</summary>
public static class SpiderModel
{
    /// <summary>Lengths of a leg's two long parts. Together they reach a little further than the longest stride.</summary>
    public const float Thigh = 0.95f, Shin = 1.25f;

    public static Model Back(uint fur, uint trim) => Models.Get($"spider back {fur:X6} {trim:X6}", kit => WithHeart(kit.Finer(2), 0.62f, fur, trim, static _ => 0.15f).Stretch(1, 0.94f, 1)
        .Bend(static p => new Vector3(p.X * (1 - 0.1f * p.Z), p.Y + 0.07f * p.Z * p.Z, p.Z * 1.04f)));

    public static Model Head(uint fur, uint trim) => Models.Get($"spider head {fur:X6} {trim:X6}", kit =>
    {
        var head = kit.Finer(2).Ball(0.54f).Stretch(1.06f, 0.93f, 1).Fur(p =>
        {
            float cheek = new Vector2(MathF.Abs(p.X) - 0.4f, p.Y + 0.235f).Length();
            var coat = Color.Mix(Of(fur), Dark(fur), p.Z > 0.2f ? 0 : Soft(-0.2f, -0.5f, p.Y));
            return p.Z > 0 ? Color.Mix(coat, Of(Palette.Coral), 0.85f * Soft(0.13f, 0.06f, cheek)) : coat;
        }, static p => p.Z > 0.2f ? 0.055f : 0.12f);
        AddMouth(kit.Finer(2), head);
        foreach (int side in (int[])[-1, 1])
            head.Add(kit.Finer(2).Sweep(static t => 0.062f + 0.014f * t, new(side * 0.26f, -0.3f, 0.3f), new(side * 0.33f, -0.36f, 0.52f), new(side * 0.25f, -0.48f, 0.6f))
                .Fur(p => Color.Mix(Of(fur), Of(trim), Soft(-0.38f, -0.46f, p.Y)), static _ => 0.045f));
        return head;
    });

    /// <summary>Looks along z. The colour in its middle is the iris.</summary>
    public static Model Eye(uint iris, float radius) => Models.Get($"spider eye {iris:X6} {radius}", kit =>
    {
        var eye = kit.Finer(3).Ball(radius).Stretch(1, 1.06f, 0.86f).Paint(iris, Finish.Eye);
        var vertices = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(eye.Vertices);
        foreach (ref var vertex in vertices) vertex.Grain = vertex.Position / radius;
        return eye;
    });

    /// <summary>The two lights in an eye. They stay where the window is while the eye looks about.</summary>
    public static Model Sparkle(float radius) => Models.Get($"spider sparkle {radius}", kit => new Mesh()
        .Add(kit.Finer(3).Ball(radius * 0.27f).Stretch(1, 1.1f, 0.35f).Glow(0xFFFFFF), new(-radius * 0.34f, radius * 0.42f, radius * 0.76f), new(-25, -24, 0))
        .Add(kit.Finer(3).Ball(radius * 0.12f).Stretch(1, 1, 0.35f).Glow(0xFFFFFF), new(radius * 0.34f, -radius * 0.3f, radius * 0.81f), new(18, 22, 0)));

    /// <summary>From the hip, along z, to the high knee.</summary>
    public static Model ThighPart(uint fur) => Models.Get($"spider thigh {fur:X6}", kit => kit.Finer(1.5f)
        .Sweep(static t => 0.085f - 0.012f * t, default, new(0, 0.05f, Thigh * 0.5f), new(0, 0, Thigh)).Fur(fur, 0.055f));

    /// <summary>From the knee, along z, to the foot, which wears a sock: a part of its own, so that it ends in a clear line.</summary>
    public static Model ShinPart(uint fur, uint trim) => Models.Get($"spider shin {fur:X6} {trim:X6}", kit =>
    {
        var cuff = new Vector3(0, 0.03f, Shin - 0.34f);
        return kit.Finer(1.5f).Sweep(static t => 0.078f - 0.018f * t, default, new(0, 0.04f, Shin * 0.5f), cuff).Fur(fur, 0.055f)
            .Add(kit.Finer(1.5f).Sweep(static t => 0.068f + 0.010f * t, cuff, new(0, 0, Shin)).Fur(trim, 0.04f));
    });

    /// <summary>What the friends of fewer legs see instead: a furry ball with a face.</summary>
    public static Model Ball(uint fur, uint trim) => Models.Get($"spider ball {fur:X6} {trim:X6}", kit =>
    {
        var ball = WithHeart(kit.Finer(2), 0.85f, fur, trim, static p => p.Z > 0.5f ? 0.05f : 0.14f);
        AddMouth(kit.Finer(2), ball, at: new(0, -0.02f, 0.33f));
        foreach (int side in (int[])[-1, 1])   // cheeks
            ball.Add(kit.Finer(2).Ball(0.13f).Stretch(1.15f, 0.85f, 0.4f).Fur(Palette.Coral, 0.05f), new(side * 0.49f, -0.2f, 0.665f), new(14, side * 36, 0));
        return ball;
    });

    public static Model Canopy(uint cloth) => Models.Get($"parachute {cloth:X6}", kit =>
    {
        // A handkerchief on eight threads.
        var canopy = kit.Finer(2).Lathe((0, 0.9f), (0.7f, 0.82f), (1.35f, 0.5f), (1.7f, 0), (1.66f, 0.02f), (1.3f, 0.46f), (0.68f, 0.77f), (0, 0.85f))
            .Paint(p => MathF.Sin(MathF.Atan2(p.Z, p.X) * 4) > 0 ? Of(cloth) : Of(Palette.Cream), Finish.Cloth);
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            canopy.Add(kit.Rod(0.015f, new(cos * 1.68f, 0, sin * 1.68f), new(cos * 0.1f, -2.1f, sin * 0.1f)).Paint(Palette.Thread, Finish.Thread));
        }
        return canopy;
    });

    static void AddMouth(MeshKit kit, Mesh face, Vector3 at = default)
    {
        face.Add(kit.Sweep(0.016f, new(-0.155f, -0.205f, 0.54f), new(-0.085f, -0.255f, 0.565f), new(0, -0.27f, 0.572f), new(0.085f, -0.255f, 0.565f), new(0.155f, -0.205f, 0.54f))
            .Paint(Palette.Plum), at);
        foreach (int side in (int[])[-1, 1])
            face.Add(kit.Sweep(static t => 0.03f * (1 - 0.55f * t), new(side * 0.062f, -0.265f, 0.545f), new(side * 0.058f, -0.325f, 0.565f)).Paint(Palette.Thread, Finish.Gloss), at);
    }

    /// <summary>A furry ball with a heart on its upper back, where the player mostly looks. Two of its rings follow the heart's edge, which stays sharp however few corners there are.</summary>
    static Mesh WithHeart(MeshKit kit, float radius, uint fur, uint trim, Func<Vector3, float> hair)
    {
        const float inside = 0.56f, outside = 0.62f;    // of those two rings: radians from the heart's middle
        ReadOnlySpan<float> angles = [MathF.PI, 2.8f, 2.45f, 2.1f, 1.78f, 1.46f, 1.16f, 0.88f, outside, inside, 0.3f, 0];
        var rings = new (float, float)[angles.Length];
        for (int i = 0; i < rings.Length; i++) rings[i] = (radius * MathF.Sin(angles[i]), radius * MathF.Cos(angles[i]));
        var onBack = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -0.72f);

        return kit.Turned(rings)
            .Fur(p => p.Y > radius * MathF.Cos(0.59f) ? Of(trim) : Coat(fur, Vector3.Transform(p, onBack).Y), p => hair(Vector3.Transform(p, onBack)))
            .Bend(p =>
            {
                float away = MathF.Acos(Math.Clamp(p.Y / radius, -1, 1)), around = MathF.Atan2(p.X, p.Z), edge = HeartEdge(around);
                away = away < 0.59f ? away * edge / inside : MathF.PI - (MathF.PI - away) * (MathF.PI - edge - 0.05f) / (MathF.PI - outside);
                var (sin, cos) = MathF.SinCos(away);
                return Vector3.Transform(radius * new Vector3(sin * MathF.Sin(around), cos, sin * MathF.Cos(around)), onBack);
            });
    }

    /// <summary>From a heart's middle to its edge, in this direction; 0 is up.</summary>
    static float HeartEdge(float direction)
    {
        const float size = 0.46f;
        var (sin, cos) = MathF.SinCos(direction);
        float edge = 0;
        for (float across = 0, height = 0; across * across + height * height < size * size; edge += 0.005f)
        {
            across = MathF.Abs(edge * sin);
            height = (edge * cos + 0.12f) * 1.1f - 0.62f * MathF.Sqrt(across);
        }
        return edge;
    }

    static Color Coat(uint fur, float height) => Color.Mix(Of(fur), Dark(fur), Soft(-0.1f, -0.5f, height));
    static Color Of(uint rgb) => Color.Hex(rgb);
    /// <summary>Out of the light a colour turns towards plum, not grey.</summary>
    static Color Dark(uint rgb) => Color.Mix(Color.Hex(rgb), Color.Hex(Palette.Plum), 0.4f);

    static float Soft(float from, float to, float value) => Smoothing.Gently(Math.Clamp((value - from) / (to - from), 0, 1));
}
