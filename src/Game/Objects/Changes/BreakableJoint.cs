using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>Whether a thing of a saved room had come off what held it.</summary>
public struct BreakableJointSaveData : IHasId
{
    public string id, name;
    public bool jointIsBroken;

    [JsonIgnore] public readonly string Id => id;
}

/// <summary>Remembers that a door or a drawer came off: in a saved room it stays off.</summary>
public sealed class BreakableJoint : Component, IHasSaveData<BreakableJointSaveData>, IInitializable<BreakableJointSaveData>
{
    public readonly Signal onJointDestroyed = new();

    public bool JointIsBroken => Object.Get<Joint>() == null;

    public BreakableJointSaveData GetSaveData() => new() { id = UniqueID.Of(this), name = Object.Name, jointIsBroken = JointIsBroken };

    public void Initialize(BreakableJointSaveData saved)
    {
        if (!saved.jointIsBroken) return;
        while (Object.Get<Joint>() is { } joint)
        {
            Log.Info($"Destroying joint {joint.GetType().Name} on {Object.Name}", this);
            joint.Destroy();
            onJointDestroyed.Raise();
        }
    }
}
