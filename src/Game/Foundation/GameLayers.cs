namespace Skeinvale;

/// <summary>The layers of the house, and which of them meet. Their numbers are stored nowhere; their names are used everywhere.</summary>
public static class GameLayers
{
    public const int Default = 0;
    /// <summary>Seen by the spider's own triggers only: heat, cleaning.</summary>
    public const int Trigger = 2;
    public const int Water = 4;
    /// <summary>Walls, floors and furniture: what never moves, and what machines move.</summary>
    public const int Ground = 6;
    /// <summary>Loose things: pushed when walked into, stood on when jumped on.</summary>
    public const int Movable = 8;
    public const int Web = 11;
    /// <summary>Loose things that hang in a web or carry a spider.</summary>
    public const int WebbedObject = 13;
    public const int WebbedObjectWithCameraCollision = 15;
    public const int WebJoint = 16;
    /// <summary>How far players reach, and what there is to reach. Nothing else meets it.</summary>
    public const int Interaction = 18;
    public const int AttachedToPlayer = 20;
    /// <summary>Nothing can be built through it.</summary>
    public const int WebBlocker = 22;
    public const int Spider = 24;
    /// <summary>What hangs in the room for players to read, and belongs on no photo.</summary>
    public const int Sign = 26;
    /// <summary>What only the first player's camera sees; the other players' layers follow.</summary>
    public const int CameraP1 = 28;

    public static LayerMask AllPlayerCameras => new(0b1111u << CameraP1);
    /// <summary>Loose things, whether threads hold them or not.</summary>
    public static LayerMask Loose => new(1u << Movable | 1u << WebbedObject | 1u << WebbedObjectWithCameraCollision);
    /// <summary>What one stands on, or bumps into.</summary>
    public static LayerMask Solid => Loose.With(new(1u << Ground));
    /// <summary>All that comes along: spiders and loose things.</summary>
    public static LayerMask Passing => Loose.With(new(1u << Spider));

    static readonly (int Layer, string Name)[] all =
    [
        (Default, "Default"), (Trigger, "Trigger"), (Water, "Water"), (Ground, "Ground"), (Movable, "Movable"), (Web, "Web"),
        (WebbedObject, "WebbedObject"), (WebbedObjectWithCameraCollision, "WebbedObjectWithCameraCollision"), (WebJoint, "WebJoint"),
        (Interaction, "Interaction"),
        (AttachedToPlayer, "AttachedToPlayer"),
        (WebBlocker, "WebBlocker"),
        (Spider, "Spider"),
        (Sign, "Sign"),
        (CameraP1, "Camera_P1"), (CameraP1 + 1, "Camera_P2"), (CameraP1 + 2, "Camera_P3"), (CameraP1 + 3, "Camera_P4"),
    ];

    /// <summary>Names the layers and says who passes through whom.</summary>
    public static void Register()
    {
        foreach (var (layer, name) in all) Layers.Name(layer, name);

        // Spiders pass through each other, through threads and through what sticks to them.
        foreach (int other in (int[])[Spider, Web, WebJoint, AttachedToPlayer]) Layers.SetMeet(Spider, other, false);
        // Loose things rest on a web; once they hang in it they no longer fight the thread that holds them.
        foreach (var (layer, _) in all)
        {
            if (layer != Movable) Layers.SetMeet(Web, layer, false);
            Layers.SetMeet(WebJoint, layer, false);
            Layers.SetMeet(WebBlocker, layer, false);
            Layers.SetMeet(Interaction, layer, layer == Interaction);
        }
    }
}
