namespace Skeinvale;

/// <summary>Goes where something else goes, at once or a little behind.</summary>
public sealed class TransformFollower : Component, IFrame, IPhysicsStep, ILateFrame
{
    public enum FollowUpdateMode { Frame = 0, PhysicsStep = 1, LateFrame = 2 }

    public Transform? target;
    public FollowUpdateMode updateMode = FollowUpdateMode.PhysicsStep;
    public bool followPosition = true, followRotation = true;
    public Vector3 offset;              // in the room, not turned with the target
    public bool smooth;
    public float smoothSpeed = 10;      // a second

    public void Frame() => Follow(FollowUpdateMode.Frame);
    public void PhysicsStep() => Follow(FollowUpdateMode.PhysicsStep);
    public void LateFrame() => Follow(FollowUpdateMode.LateFrame);

    void Follow(FollowUpdateMode now)
    {
        if (now != updateMode || !target.IsAlive()) return;
        float share = smooth ? 1 - MathF.Exp(-smoothSpeed * Time.Delta) : 1;
        if (followPosition) Transform.Position = Vector3.Lerp(Transform.Position, target.Position + offset, share);
        if (followRotation) Transform.Rotation = Quaternion.Slerp(Transform.Rotation, target.Rotation, share);
    }
}
