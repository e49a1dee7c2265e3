namespace Skeinvale;

/// <summary>Is glad when all its glasses hum together.</summary>
public sealed class GlassChoir : Component
{
    public HummingGlass[] glasses = [];

    static readonly Puff joy = new("choir's joy",
        new ParticleStyle(PerSecond: 0, Burst: 10, Life: 1.6f, Speed: 7, Size: 0.9f, Gravity: -2, Spread: 40)
            { Shape = ParticleShape.Note, Glows = true, Drag = 0.5f },
        Color.Hex(Palette.Marigold));

    protected override void Created()
    {
        foreach (var glass in glasses) Listen(glass.OnHum, Count);
    }

    void Count()
    {
        if (!Array.TrueForAll(glasses, static glass => glass.Hums)) return;
        foreach (var glass in glasses) joy.Fly(glass.Transform.Position + new Vector3(0, 10, 0));
        Sounds.Play("event:/game/hobby_room/glass_choir", Transform.Position);
        QuestController.Finish("HobbyRoom/Glasses");
    }
}
