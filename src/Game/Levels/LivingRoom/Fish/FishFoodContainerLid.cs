using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>Whether a saved room's lid was off, and else on which cup it sat.</summary>
public struct FishFoodContainerLidSaveData : IHasId
{
    public string id;
    public bool isOpen;
    public string connectedRigidbodyId;

    [JsonIgnore] public readonly string Id => id;
}

/// <summary>
/// Sits tight on its cup until somebody pulls it off: then it hops away, and whoever pulled means the food next. It never sits tight again.
/// </summary>
public sealed class FishFoodContainerLid : Component, IHasSaveData<FishFoodContainerLidSaveData>,
    IInitializable<FishFoodContainerLidSaveData>
{
    public FixedJoint? lidFixedJoint;

    protected override void Created()
    {
        var thing = Object.Get<MovableObject>()!;
        Listen(thing.OnJointBreakEvent, thing.LetGo);
    }

    public bool IsOpen => !lidFixedJoint.IsAlive();

    public FishFoodContainerLidSaveData GetSaveData() => new()
    {
        id = UniqueID.Of(this), isOpen = IsOpen,
        connectedRigidbodyId = lidFixedJoint.OrNull()?.Connected.OrNull()?.Object.Get<UniqueID>()?.ID ?? "",
    };

    public void Initialize(FishFoodContainerLidSaveData saved)
    {
        if (!lidFixedJoint.IsAlive()) return;
        if (saved.isOpen) lidFixedJoint.Destroy();
        else if (LevelSavingController.TryGetUniqueObjectById(saved.connectedRigidbodyId ?? "", out var cup)
            && cup.Get<RigidBody>() is { } body)
            lidFixedJoint.Connected = body;
    }
}
