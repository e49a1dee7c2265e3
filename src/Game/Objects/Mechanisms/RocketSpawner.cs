namespace Skeinvale;

/// <summary>Sends up little rockets, at uneven times and never quite straight.</summary>
public sealed class RocketSpawner : Component
{
    public Template<RigidBody> RocketPrefab = null!;
    /// <summary>Where they start, in its own space.</summary>
    public Vector3 mouth;
    public float spawnIntervalMin = 4, spawnIntervalMax = 10;       // seconds
    public float angleMin = -15, angleMax = 15;                     // degrees about its forward axis

    protected override void FirstFrame() => Run(SpawnRockets());

    IEnumerator<Wait> SpawnRockets()
    {
        while (true)
        {
            RocketPrefab.Spawn(at: Transform.ToWorld(mouth),
                turned: Transform.Rotation * Turn.About(Vector3.UnitZ, Chance.Range(angleMin, angleMax)));
            yield return Wait.Seconds(Chance.Range(spawnIntervalMin, spawnIntervalMax));
        }
    }
}
