namespace Skeinvale;

/// <summary>A drawer of something that grows comes out further, and one of something that shrinks less far.</summary>
public sealed class ConfigurableJointScaler : Component
{
    ConfigurableJoint joint = null!;
    AxisLimit originalLimit;
    float size = 1;

    protected override void Created()
    {
        joint = Object.Get<ConfigurableJoint>()!;
        originalLimit = joint.Z;
    }

    protected override void FirstFrame() => AdjustJointLimit();

    /// <summary>To be called when its thing has another size.</summary>
    public void AdjustJointLimit()
    {
        if (!joint.IsAlive() || size == Transform.WorldScale.X) return;
        size = Transform.WorldScale.X;
        joint.Z = new AxisLimit(originalLimit.Min * size, originalLimit.Max * size);
    }
}
