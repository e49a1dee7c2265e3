using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Hangs from the ceiling, always, for whoever throws paper. Darts only make it swing.</summary>
public sealed class PaperTarget : Component, IContacts
{
    const float Radius = 8.5f;

    public readonly Signal onHit = new();

    void IContacts.ContactBegan(in Contact contact)
    {
        var thrown = contact.Other.Object;
        if (thrown.Get<FoamGunBullet>() is not { TargetHit: false } paper || thrown.Get<EnvironmentMaterial>()?.mat != Paper) return;
        paper.TargetHit = true;
        Sounds.Play("event:/game/office/target_hit", contact.Point);
        onHit.Raise();
    }

    /// <summary>The origin is on the ceiling, its face looks along +z.</summary>
    /// <param name="length">Down to its middle.</param>
    public static Template<PaperTarget> In(float length) => new($"paper target {length}", it =>
    {
        it.Look($"paper target {length}", kit =>
        {
            var target = new Mesh();
            uint[] rings = [Palette.Tomato, Palette.Cream, Palette.Tomato, Palette.Cream, Palette.Marigold];
            for (int i = 0; i < rings.Length; i++)
            {
                float r = Radius * (1 - i * 0.2f), y = 0.4f + i * 0.06f;
                target.Add(kit.Finer(1.5f).Turned((0, -y), (r, -y), (r, y), (0, y)).Paint(rings[i], Finish.Paper), new(0, -length, 0),
                    new(90, 0, 0));
            }
            foreach (int s in (int[])[-1, 1])
                target.Add(kit.Rod(0.09f, new(s * Radius * 0.6f, 0, 0), new(s * Radius * 0.6f, Radius * 0.78f - length, 0))
                    .Paint(Palette.Thread, Finish.Thread));
            return target;
        }).MadeOf(Paper)
            .SolidBox(new(Radius * 1.5f, Radius * 1.5f, 0.8f), new(0, -length, 0))
            .SolidBox(new(Radius * 1.9f, Radius * 0.8f, 0.8f), new(0, -length, 0))
            .SolidBox(new(Radius * 0.8f, Radius * 1.9f, 0.8f), new(0, -length, 0));
        it.MakeMovable(3).Swings(Vector3.UnitX, -50, 50).Tires(rubbing: 40);
        return it.Add<PaperTarget>();
    });
}
