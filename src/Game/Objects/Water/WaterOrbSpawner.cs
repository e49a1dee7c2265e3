namespace Skeinvale;

/// <summary>A spout at which a drop hangs. When somebody has taken it, the next one can form.</summary>
public sealed class WaterOrbSpawner : Component, IFrame
{
    /// <summary>Where there are tasks it drips by itself. Otherwise drops form when somebody turns the tap.</summary>
    public bool dripsInStory;
    public SpawnableObjectType kind = SpawnableObjectType.WaterOrbKitchen;
    public float spawnDelay = 5;    // seconds
    public float reach = 2;         // units: further off it is taken

    /// <summary>What it hangs from: whoever aims at that means the drop.</summary>
    public AimedThrough? tap;

    const float MeantWithin = 4;    // units round a drop: its button hangs so near

    AimedThrough? around;
    WaterOrb? currentWaterOrb;
    RoomSign? hint;
    float spawnTimer;
    bool questActive;

    bool Drips => dripsInStory && SceneController.ShowsStory;

    /// <summary>The one that still hangs there.</summary>
    public WaterOrb? CurrentWaterOrb => currentWaterOrb.OrNull();

    protected override void Created() => tap ??= Object.GetAbove<AimedThrough>();

    protected override void FirstFrame()
    {
        if (!Drips) spawnTimer = spawnDelay;
    }

    public void Frame()
    {
        if (CurrentWaterOrb is { } drop && Vector3.DistanceSquared(drop.Transform.Position, Transform.Position) > reach * reach)
        {
            drop.Object.Get<Leftover>()!.IsEnabled = true;
            currentWaterOrb = null;
            ShowHint();
            if (tap != null) tap.thing = null;
        }
        if (CurrentWaterOrb != null) return;
        spawnTimer -= Time.Delta;
        if (Drips) TrySpawnWaterOrb();
    }

    /// <summary>While a task wants a drop, the one that hangs here shows which button fetches it.</summary>
    public void SetQuestActive(bool isActive)
    {
        if (isActive)
        {
            hint ??= RoomSign.Add(Object, 2.4f, static card => Interactable.DrawButton(card, PlayerActions.Shared.shootWeb));
            around ??= AddAround();
        }
        questActive = isActive;
        ShowHint();
    }

    /// <summary>Whoever aims at the button means the drop, too. Nothing bumps into this.</summary>
    AimedThrough AddAround()
    {
        var it = Object.Add("aimed at");
        it.Layer = GameLayers.Spider;
        it.Add<SphereCollider>(static ball => (ball.Radius, ball.ExcludedLayers) = (MeantWithin, LayerMask.All));
        return it.Add<AimedThrough>();
    }

    void ShowHint()
    {
        var drop = questActive ? CurrentWaterOrb : null;
        hint?.Show(drop != null);
        if (around == null) return;
        around.thing = drop?.Object.Get<MovableObject>();
        around.Object.IsActive = drop != null;
    }

    public void TrySpawnWaterOrb()
    {
        if (spawnTimer > 0 || CurrentWaterOrb != null) return;
        SetCurrentWaterOrb(SpawnableObjects.Spawn(kind, Transform.Position)!.Get<WaterOrb>()!);
        Sounds.Play("event:/game/objects/water_drop", Transform.Position);
    }

    /// <summary>It hangs there until a thread pulls at it.</summary>
    public void SetCurrentWaterOrb(WaterOrb drop)
    {
        currentWaterOrb = drop;
        spawnTimer = spawnDelay;
        drop.Object.Get<Leftover>()!.IsEnabled = false;
        var thing = drop.Object.Get<MovableObject>()!;
        thing.Park();
        if (tap != null) tap.thing = thing;
        ShowHint();
    }
}
