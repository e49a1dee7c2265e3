using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>The player and what it plays.</summary>
public static class DiscPlayerTemplate
{
    /// <summary>Its drawer is open; it waits for a film. The button on top gives it back.</summary>
    public static Template<DvdPlayer> In() => new("disc player", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look("disc player", static kit => new Mesh()
                .Add(kit.Box(22, 4, 14, 0.8f).Paint(Palette.Iron, Finish.Metal), new(0, 2, 0))
                .Add(kit.Box(11, 1.5f, 0.3f, 0.1f).Paint(Palette.Plum, Finish.Plastic), new(-3, 1.9f, 6.95f))
                .Add(kit.Box(4, 1.6f, 0.3f, 0.1f).Glow(0x8fe0b0, 0.8f), new(7, 2.2f, 7)))
            .MadeOf(Metal).SolidBlock(22, 4, 14);
        var eject = it.Add(ButtonWebAndPlayer.In(Palette.Marigold, 1.8f), "eject", new(7, 4, 0));
        var tray = it.Add("tray", new(-3, 1.4f, 11));
        tray.Look("disc tray", static kit => new Mesh()
                .Add(kit.Box(9, 0.5f, 9, 0.2f).Paint(Palette.Plum, Finish.Plastic), new(0, 0.25f, 0))
                .Add(kit.Turned((0.7f, 0.52f), (3.9f, 0.52f), (3.9f, 0.56f), (0.7f, 0.56f)).Paint(Palette.Iris, Finish.Metal)))
            .MadeOf(Plastic).SolidBox(new(9, 0.5f, 9), new(0, 0.25f, 0));
        var slides = tray.MakeMovable(0.4f);
        slides.IsKinematic = true;
        // Whichever way it was thrown in.
        var socket = tray.AddLock("socket", new(0, 0.6f, 0), reach: 4, MagneticObjectType.Dvd, "event:/game/objects/magnet");
        socket.ConfigureMagneticLock(distance: 3);
        var player = it.Add<DvdPlayer>(player => (player.discHandler, player.discHandlerMagneticLock) = (slides, socket));
        eject.OnActivate.Add(player.PressButton);
        return player;
    });

    /// <summary>A film. Its label tells which.</summary>
    public static Template<RigidBody> Disc(MovieType film, uint color, Func<float, float> sign) => new($"disc {color:x6}", it =>
    {
        it.Look($"disc {color:x6}", kit => new Mesh()
            .Add(kit.Turned((0.6f, 0), (3.7f, 0), (3.7f, 0.4f), (0.6f, 0.4f), (0.6f, 0)).Paint(Palette.Pewter, Finish.Metal))
            .Add(kit.Turned((3.4f, 0.42f), (1.2f, 0.42f)).Paint(color, Finish.Gloss))
            .Add(kit.Plate(sign, 0.9f, 0.1f).Paint(Palette.Thread, Finish.Paper), new(0, 0.44f, 2.3f), new(-90, 0, 0)))
                .MadeOf(Plastic).SolidBarrel(3.7f, 0.4f);
        it.FitsSocket(MagneticObjectType.Dvd);
        it.Add<DvdDisc>(disc => disc.movieType = film);
        it.Add<PulledOut>();
        return it.MakeMovable(0.4f);
    });
}
