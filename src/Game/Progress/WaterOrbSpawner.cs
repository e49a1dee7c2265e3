namespace Skeinvale.Level2;

/// <summary>A dripping tap: a drop hangs from it, and when somebody has taken it the next one forms.</summary>
public sealed class WaterOrbSpawner : Component, IFrame
{
    const int MostDrops = 4;        // a floor full of them would be no puzzle

    public Template<WaterOrb> template = null!;
    public float spawnDelay = 5;    // seconds
    public float reach = 2;         // units: further off it is taken

    readonly Queue<WaterOrb> taken = new();
    WaterOrb? currentWaterOrb;
    bool isSpawning;

    protected override void FirstFrame()
    {
        if (SceneController.ShowsStory) Spawn();
        else IsEnabled = false;     // nobody asks for it there
    }

    public void Frame()
    {
        if (isSpawning || currentWaterOrb.IsAlive() && Vector3.DistanceSquared(currentWaterOrb.Transform.Position, Transform.Position) < reach * reach) return;
        if (currentWaterOrb.IsAlive()) taken.Enqueue(currentWaterOrb);
        isSpawning = true;
        After(spawnDelay, Spawn);
    }

    void Spawn()
    {
        isSpawning = false;
        currentWaterOrb = template.Spawn(Transform, Transform.Position);
        currentWaterOrb.Object.Get<MovableObject>()!.Park();     // it hangs there until a thread pulls at it
        while (taken.Count >= MostDrops)
            if (taken.Dequeue() is var old && old.IsAlive()) old.Splash();
    }
}
