namespace Skeinvale;

/// <summary>Fur as deep as one likes: it grows out of the yarn that is pulled off its ball.</summary>
public sealed class Carpet : Component, ILateFrame
{
    public const float FurOfModel = 1;          // units; what lengths are multiples of

    public ShellRenderer fur = null!;
    public int shellCount = 32;                 // at full quality
    public float minShellLength = 0.7f, maxShellLength = 4.8f;      // units
    public float thicknessThreshold = 0.005f;   // of the handle's way: less changes nothing
    public Transform thicknessHandle = null!, yarnBall = null!;
    public float thicknessHandleLimit, yarnBallSize;
    public float yarnBallRotationFactor = 900;  // degrees from the first to the last of its yarn
    public LineRenderer yarnString = null!;

    const float Core = 0.08f;                   // of its yarn stays on the ball
    const float Fine = 34, Coarse = 13;          // hairs a unit: long fur is like grass
    const float Deep = 1.2f;                    // units: shorter fur hides nobody
    const float Parting = 2.3f, ButtonParting = 1.5f;       // units around a spider, and around a lost button

    /// <summary>Around whom the fur parts: four players, and then what was lost in it.</summary>
    static readonly ShaderValue[] parts = [new("_Parts1"), new("_Parts2"), new("_Parts3"), new("_Parts4"), new("_Parts5"), new("_Parts6")];

    readonly Vector3[] line = new Vector3[4];
    readonly List<InteractableCoin> buttons = [];
    Vector3 start;
    float shown = -1;

    /// <summary>0 to 1: how far the yarn is pulled.</summary>
    public float Pulled => Math.Clamp((thicknessHandle.LocalPosition.Z - start.Z) / thicknessHandleLimit, 0, 1);

    protected override void Created()
    {
        start = thicknessHandle.LocalPosition;
        Listen(Settings.CarpetQuality.OnChanged, ChooseShells);
        ChooseShells();
    }

    protected override void FirstFrame()
    {
        foreach (var button in Scenes.FindAll<InteractableCoin>())
            if (buttons.Count < parts.Length - MultiplayerRegistry.MaxPlayers
                && fur.Bounds.Contains(button.Transform.Position with { Y = fur.Bounds.Center.Y }))
                buttons.Add(button);
    }

    void ChooseShells() => fur.Shells = Math.Clamp((int)(Settings.CarpetQuality.Value * shellCount), 1, shellCount);

    public void LateFrame()
    {
        float pulled = Pulled;
        if (MathF.Abs(pulled - shown) >= thicknessThreshold) Grow(pulled);
        if (fur.Length * FurOfModel < Deep) return;
        for (int i = 0; i < parts.Length; i++) fur.Set(parts[i], PlaceOf(i));
    }

    /// <summary>Its last number is how wide the fur parts there; 0 for nobody.</summary>
    Vector4 PlaceOf(int part)
    {
        if (part < MultiplayerRegistry.MaxPlayers)
            return PlayerManager.Instance?.GetContext(part)?.Player is { } spider
                ? new(spider.Transform.Position + spider.Transform.Up * 0.8f, Parting)
                : default;
        int button = part - MultiplayerRegistry.MaxPlayers;
        return button < buttons.Count && buttons[button].IsAlive() ? new(buttons[button].Transform.Position, ButtonParting) : default;
    }

    void Grow(float pulled)
    {
        shown = pulled;
        (fur.Length, fur.Density) = (
            float.Lerp(minShellLength, maxShellLength, pulled) / FurOfModel,
            float.Lerp(Fine, Coarse, MathF.Sqrt(pulled)));
        float size = MathF.Cbrt(1 - (1 - Core) * pulled);       // as much yarn as is left
        yarnBall.LocalScale = new Vector3(size);
        yarnBall.LocalPosition = yarnBall.LocalPosition with { Y = size * yarnBallSize };
        yarnBall.LocalRotation = Turn.About(Vector3.UnitX, pulled * yarnBallRotationFactor);
        DrawString(size * yarnBallSize);
    }

    /// <summary>It leaves the ball at its top and lies on the floor for most of its way.</summary>
    void DrawString(float ball)
    {
        var rail = yarnBall.Parent!;
        Vector3 from = yarnBall.LocalPosition, to = thicknessHandle.LocalPosition + new Vector3(0, 0.7f, -1.6f);
        line[0] = rail.ToWorld(from + new Vector3(0, ball * 0.7f, ball * 0.7f));
        line[1] = rail.ToWorld(new(0, 0.3f, MathF.Min(from.Z + ball * 1.6f, to.Z - 0.6f)));
        line[2] = rail.ToWorld(new(0, 0.3f, to.Z - 0.5f));
        line[3] = rail.ToWorld(to);
        yarnString.SetPoints(line);
    }
}
