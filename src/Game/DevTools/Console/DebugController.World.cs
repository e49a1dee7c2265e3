namespace Skeinvale;

// What falls, swims, snows and runs about.
public sealed partial class DebugController
{
    const float ShmoopHeight = 5, EyeHeight = 3;        // units over the spider
    const float BetweenShmoops = 0.2f;                  // seconds
    const float MostGravity = 10 * Measures.Gravity;    // units per second squared: with more, things fly through walls
    const float Dusk = 2;                               // seconds
    const int MostMade = 200;                           // of a kind: then the oldest go, as soon as nobody looks

    // What is left of the sun's light, and of all other.
    static readonly Vector3 moon = new(0.12f, 0.2f, 0.7f), dark = new(0.25f, 0.25f, 0.45f);

    RoomLight? day;

    [Command("SetGravityY [value]")]
    public void SetGravityY(float value) => SetGravity(0, value, 0);

    [Command("SetGravity [x] [y] [z]")]
    public void SetGravity(float x, float y, float z)
    {
        var (wish, most) = (new Vector3(x, y, z), new Vector3(MostGravity));
        Physics.Gravity = Vector3.Clamp(wish, -most, most);
        if (Physics.Gravity != wish) Write("Console_MostGravity", MostGravity);
        foreach (var sleeper in Scenes.FindAll<RigidBody>()) sleeper.Wake();
    }

    [Command("Shmoop")]
    public void SpawnShmoop() => Make(SpawnableObjectType.Shmoop, ShmoopHeight);

    [Command("Shmoops [value]")]
    public void SpawnShmoops(int value) => Run(RainingShmoops(Math.Clamp(value, 1, 100)));

    IEnumerator<Wait> RainingShmoops(int count)
    {
        for (int i = 0; i < count; i++)
        {
            SpawnShmoop();
            yield return Wait.Seconds(BetweenShmoops);
        }
    }

    [Command("SpawnGooglyEye [size]")]
    public void SpawnGooglyEye(int size = 100)
    {
        size = Math.Clamp(size, LooseEye.Smallest, LooseEye.Largest);
        Make(SpawnableObjectType.GooglyEye, (size / 100f + 1) * EyeHeight)?.Get<LooseEye>()!.Grow(size);
    }

    /// <summary>A saved room keeps what comes from here, as it keeps everything that came into being in it.</summary>
    static SceneObject? Make(SpawnableObjectType kind, float height)
    {
        if (PlayerManager.MainPlayer?.Transform is not { } spider
            || SpawnableObjects.Spawn(kind, spider.Position + spider.Up * height, spider.Rotation) is not { } made)
            return null;
        Leftover.Mark(made, $"typed {kind}", MostMade);
        return made;
    }

    /// <summary>Takes away all shmoops and eyes that came into being here, also those of a saved room.</summary>
    [Command("ClearSpawned")]
    public void ClearSpawned()
    {
        foreach (var made in Scenes.FindAll<SpawnableObject>())
            if (made.spawnableObjectType is SpawnableObjectType.Shmoop or SpawnableObjectType.GooglyEye)
                made.Object.Get<MovableObject>()?.DestroySafely();
    }

    [Command("SetWaterLevel [value]"), CommandLevel(LevelMusic.Kitchen)]
    public void SetWaterLevel(float value)
    {
        if (IsInKitchen("Console_OnlyKitchenYet")) Scenes.Find<WaterKitchen>()?.SetWaterLevel(value);
    }

    [Command("StartHalloween"), CommandLevel(LevelMusic.Kitchen)]
    public void StartHalloween()
    {
        if (IsInKitchen("Console_OnlyKitchen")) KitchenHalloweenController.Instance?.StartHalloween();
    }

    [Command("StopHalloween"), CommandLevel(LevelMusic.Kitchen)]
    public void StopHalloween()
    {
        if (IsInKitchen("Console_OnlyKitchen")) KitchenHalloweenController.Instance?.StopHalloween();
    }

    [Command("StartChristmas"), CommandLevel(LevelMusic.Kitchen)]
    public void StartChristmas()
    {
        if (IsInKitchen("Console_OnlyKitchen")) KitchenChristmasController.Instance?.StartChristmas();
    }

    [Command("ResetSnow"), CommandLevel(LevelMusic.Kitchen)]
    public void ResetSnow()
    {
        if (IsInKitchen("Console_OnlyChristmas")) Scenes.Find<SnowController>()?.ResetSnow();
    }

    /// <summary>The sun sets, and the lamps stay. Once more, and it is day.</summary>
    [Command("SetNight")]
    public void SetNight()
    {
        var now = Graphics.Mood;
        var then = day
            ?? now with
            {
                Sun = now.Sun * moon, Above = now.Above * dark, Below = now.Below * dark, Window = now.Window * dark,
                Fog = now.Fog * dark
            };
        day = day == null ? now : null;
        Tween.Value(this, 0, 1, Dusk, share => Graphics.Mood = RoomLight.Mix(now, then, share));
    }
}
