using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>
/// The radio, with a "volume" and a "frequency" knob. One that plays decides about a level's music, so there is one in a room.
/// </summary>
public static class RadioTemplate
{
    public static Template<RigidBody> In(uint color = Palette.Coral, bool plays = false) => new($"radio {color:x6}", it =>
    {
        it.Look($"radio {color:x6}", kit => Shape(kit, color)).MadeOf(Wood).SolidBlock(17, 10.5f, 6);
        it.SolidRod(new(-5, 12.4f, 0), new(5, 12.4f, 0), 0.5f);
        var body = it.MakeLoose(3);
        var volume = it.AddKnob("volume", new(3.4f, 3.1f, 3.05f), Palette.Cream, 1.2f, on: body);
        var frequency = it.AddKnob("frequency", new(6.5f, 3.1f, 3.05f), Palette.Cream, 1.2f, on: body);
        if (!plays) return body;
        var radio = it.Add<Radio>(radio =>
            (radio.volumeKnob, radio.frequencyKnob, radio.disabledParticles) =
                (volume.Object.Get<HingeJoint>()!, frequency.Object.Get<HingeJoint>()!, it.AddWetSmoke(new(-3, 10, 0))));
        // Whoever finds the tune that everybody hums in this house gets applause.
        var applause = it.Add("applause", new(-3.7f, 10, 2))
            .Add<Particles>(static hearts =>
                hearts.Style = new ParticleStyle(PerSecond: 0, Burst: 12, Life: 1.8f, Speed: 7, Size: 1, Gravity: 2, Spread: 50)
                    { Shape = ParticleShape.Heart, Drag = 0.4f });
        radio.OnGameMusicPlayedEvent.Add(applause.Play);
        radio.OnGameMusicPlayedEvent.Add(static () => Sounds.Play("event:/game/general/quest_progress_increment"));
        return body;
    });

    static Mesh Shape(MeshKit kit, uint color)
    {
        var radio = new Mesh();
        radio.Add(kit.Box(17, 10, 6, 1.7f).Paint(color, Finish.Gloss), new(0, 5.4f, 0));
        radio.Add(kit.Box(15.4f, 8.2f, 0.6f, 0.25f).Paint(Palette.Cream, Finish.Plastic), new(0, 5.4f, 2.85f));
        radio.Add(kit.Plate(Outline.Circle, 3.4f, 0.5f).Paint(Palette.Cocoa, Finish.Cloth), new(-3.7f, 5.4f, 3.1f));
        radio.Add(kit.Turned((3.3f, 0), (3.7f, 0), (3.7f, 0.35f), (3.3f, 0.35f), (3.3f, 0)).Paint(Palette.Brass, Finish.Metal),
            new(-3.7f, 5.4f, 3.05f), new(90, 0, 0));
        for (int i = 0; i < 5; i++)
            radio.Add(kit.Box(0.28f, 6.2f - MathF.Abs(i - 2) * 1.1f, 0.2f, 0).Paint(Palette.Brass, Finish.Metal),
                new(-3.7f + (i - 2) * 1.15f, 5.4f, 3.38f));
        radio.Add(kit.Box(6.4f, 2.6f, 0.3f, 0.1f).Glow(0xffe0a0, 0.75f), new(4.4f, 7.4f, 3.1f));
        for (int i = 0; i < 9; i++)
            radio.Add(kit.Box(0.1f, i % 4 == 0 ? 1.1f : 0.6f, 0.1f, 0).Paint(Palette.Cocoa), new(1.9f + i * 0.62f, 7.6f, 3.28f));
        radio.Add(kit.Box(0.14f, 2.1f, 0.12f, 0).Paint(Palette.Tomato), new(5.1f, 7.4f, 3.32f));
        radio.Add(kit.Sweep(0.5f, new(-7, 9.6f, 0), new(-6.4f, 12, 0), new(-4, 12.6f, 0), new(4, 12.6f, 0), new(6.4f, 12, 0),
                new(7, 9.6f, 0))
            .Paint(Palette.Chestnut, Finish.Wood));
        radio.Add(kit.Rod(0.14f, new(6.6f, 10, -1.6f), new(10.6f, 20, -1.6f)).Paint(Palette.Pewter, Finish.Metal))
            .Add(kit.Ball(0.4f).Paint(Palette.Tomato, Finish.Gloss), new(10.7f, 20.2f, -1.6f));
        foreach (int s in (int[])[-1, 1])
            radio.Add(kit.Box(2.4f, 0.7f, 5, 0.3f).Paint(Palette.Brass, Finish.Metal), new(s * 5.6f, 0.3f, 0));
        return radio;
    }
}
