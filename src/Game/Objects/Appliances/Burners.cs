namespace Skeinvale;

/// <summary>The fires of a gas stove: each burns and heats what stands over it while its knob is turned up.</summary>
public static class Burners
{
    const float Reach = 3.2f;   // units from its middle
    /// <summary>Into a pan's bottom, but not into what it fries: that is the pan's own.</summary>
    const float Low = 0.4f, High = 1.5f;

    static readonly Color cold = Color.Hex(Palette.Plum), hot = Color.Hex(0xff8a1e);

    /// <param name="signs">Glow at the knobs, for whoever turns them from the floor and sees no flame.</param>
    public static void AddBurners(this SceneObject cooker, ReadOnlySpan<Vector3> rings, HingeJoint[] knobs, MeshRenderer[] signs)
    {
        var fires = new List<(SceneObject Flames, CookingArea Area)>();
        for (int i = 0; i < rings.Length; i++)
        {
            var ring = cooker.Add($"ring {i + 1}", rings[i]);
            ring.Layer = GameLayers.Trigger;
            ring.Add<BoxCollider>(box =>
                (box.IsTrigger, box.Size, box.Center) = (true, new(2 * Reach, High - Low, 2 * Reach), new(0, (Low + High) / 2, 0)));
            var area = ring.Add<CookingArea>(static heat => heat.canHavePans = true);
            var flames = ring.Add("flames");
            flames.Look("gas flames", Flames);
            flames.Add<Light>(static light =>
                (light.Kind, light.Color, light.Intensity, light.Range) = (LightKind.Point, Color.Hex(0x88b8ff), 0.7f, 9));
            flames.Add<Flicker>();
            flames.IsActive = false;
            fires.Add((flames, area));
        }
        foreach (var sign in signs) sign.Set(ShaderValue.Color, cold);
        var stove = cooker.Add<GasStove>(it => it.knobs = knobs);
        stove.onAreaTurnedOn.Add(stove, (_, ring) => Light(ring, true));
        stove.onAreaTurnedOff.Add(stove, (_, ring) => Light(ring, false));

        void Light(int ring, bool isOn)
        {
            fires[ring].Flames.IsActive = isOn;
            signs[ring].Set(ShaderValue.Color, isOn ? hot : cold);
            if (isOn) fires[ring].Area.StartCooking();
            else fires[ring].Area.StopCooking();
        }
    }

    static Mesh Flames(MeshKit kit)
    {
        var flames = new Mesh();
        for (int i = 0; i < 14; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 14);
            flames.Add(
                kit.Lathe((0, 0), (0.3f, 0.25f), (0.22f, 0.75f), (0, 1.5f))
                    .Glow(p => Color.Mix(Color.Hex(0x4a7cff), Color.Hex(0xbfe4ff), Math.Clamp(p.Y, 0, 1)), 1.3f),
                new(cos * 2.9f, 0.35f, sin * 2.9f), new(sin * 24, 0, -cos * 24));
        }
        return flames;
    }
}

/// <summary>Lets a fire dance. What stands over it presses it flat, and it licks out at the sides.</summary>
sealed class Flicker : Component, IFrame
{
    const float Flat = 0.45f, Wide = 1.35f, Speed = 12;     // times its size, and how fast it gives way

    BodiesInside over = null!;
    float pressed;

    protected override void Created() => over = Object.GetAbove<BodiesInside>()!;

    public void Frame()
    {
        float time = Time.Now;
        pressed += ((over.Bodies.Length > 0 ? 1 : 0) - pressed) * MathF.Min(1, Speed * Time.Delta);
        float wide = 1 + (Wide - 1) * pressed, dance = 1 + 0.12f * MathF.Sin(time * 31) + 0.08f * MathF.Sin(time * 47 + 1);
        Transform.LocalScale = new Vector3(wide, dance * (1 - (1 - Flat) * pressed), wide);
    }
}
