using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>
/// One of the grand piano's long strings. In the piano's game it is struck with a thread: each has a gate over the line, and between gates
/// is no gap.
/// </summary>
public sealed class PianoString : Component
{
    /// <summary>Units before its near end at which it is struck.</summary>
    public const float Line = 13;
    /// <summary>Units between strings.</summary>
    public const float Apart = 6;
    const float GateHigh = 16;

    /// <summary>Of the creatures on each, from the bass up.</summary>
    public static readonly uint[] Colors = [Palette.Tomato, Palette.Marigold, Palette.Leaf, Palette.Lagoon, Palette.Iris];

    static readonly ShaderValue color = new("_Color");
    static readonly Material[] defaultMaterial = [Material.Lit],
        currentWebTargetMaterial = [Material.Lit.With(color, (Vector4)Color.Hex(Palette.Thread) * 1.6f)],
        mainWebAttachedMaterial = [Material.Lit.With(color, (Vector4)Color.Hex(Palette.Marigold) * 3)];

    public MeshRenderer meshRenderer = null!;
    public WebModifier webModifier = null!;
    public SceneObject minigameCollider = null!, realCollider = null!;
    /// <summary>Creatures walk from here to there, and look that way.</summary>
    public Transform shmoopSpawnPoint = null!, shmoopEndPoint = null!;

    MovableObject gate = null!;
    bool isCurrentWebTarget, isMainWebAttached;

    /// <summary>A thread hit its gate.</summary>
    public Signal OnStruck => gate.onMainWebAttached;

    protected override void Created()
    {
        gate = minigameCollider.Get<MovableObject>()!;
        Listen(gate.onCurrentWebTargetSet, () => SetCurrentWebTarget(true));
        Listen(gate.onCurrentWebTargetReset, () => SetCurrentWebTarget(false));
        Listen(gate.onMainWebAttached, () => SetMainWebAttached(true));
        Listen(gate.onMainWebReleased, () => SetMainWebAttached(false));
    }

    public void SwitchToMinigameCollider(bool gameStarted)
    {
        if (!gameStarted && minigameCollider.IsActive) gate.LetGo();
        minigameCollider.IsActive = webModifier.suppressAttachSound = gameStarted;
        realCollider.IsActive = !gameStarted;
    }

    public void SetCurrentWebTarget(bool value)
    {
        isCurrentWebTarget = value;
        UpdateMaterial();
    }

    public void SetMainWebAttached(bool value)
    {
        isMainWebAttached = value;
        UpdateMaterial();
    }

    void UpdateMaterial() =>
        meshRenderer.Materials = isMainWebAttached
            ? mainWebAttachedMaterial
            : isCurrentWebTarget ? currentWebTargetMaterial
            : defaultMaterial;

    static SceneObject Wire(SceneObject it, int number, float thick, float length) =>
        it.Look($"piano string {number}", kit =>
            new Mesh().Add(kit.Rod(thick, default, new(0, 0, -length)).Paint(Palette.Brass, Finish.Metal)));

    /// <summary>Strings a piano, the thick ones first.</summary>
    public static void Add(SceneObject piano, int number, Vector3 near, Vector3 far)
    {
        float thick = 0.5f - 0.07f * number, length = Vector3.Distance(near, far);
        var it = piano.Add($"string {number + 1}", near);
        it.Transform.LocalRotation = Turn.Look(near - far, Vector3.UnitY);
        Wire(it, number, thick, length).MadeOf(Metal);
        var solid = it.Add("solid");
        solid.Layer = GameLayers.Ground;
        solid.SolidRod(default, new(0, 0, -length), thick);
        // A body that nothing moves: a thread pulls neither it nor the player, who stands fast. Spiders go through.
        var gate = it.Add("gate", new(0, 0, -Line));
        gate.Add<BoxCollider>(static box =>
            (box.Size, box.Center, box.ExcludedLayers) = (new(Apart, GateHigh, 0.4f), new(0, GateHigh / 4, 0),
                new(1u << GameLayers.Spider)));
        gate.Add<RigidBody>(static body => body.IsKinematic = true);
        gate.Add<UniqueID>();       // a room may be saved in mid-song
        gate.Add<MovableObject>();
        gate.IsActive = false;
        it.Add<PianoString>(s =>
        {
            (s.meshRenderer, s.realCollider, s.minigameCollider, s.webModifier) =
                (it.Get<MeshRenderer>()!, solid, gate, gate.Add<WebModifier>());
            (s.shmoopSpawnPoint, s.shmoopEndPoint) = (
                it.Add("spawn point", new(0, thick, -length)).Transform,
                it.Add("end point", new(0, thick, 3 - Line)).Transform);
        });
    }
}
