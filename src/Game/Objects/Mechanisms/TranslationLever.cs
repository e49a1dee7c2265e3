namespace Skeinvale;

/// <summary>A slide that is pushed along a rail, its own z axis: on at the far end, off again when it has left that.</summary>
public sealed class TranslationLever : Lever
{
    public float activationThreshold = 5.8f, deactivationThreshold = 5.5f;      // units along the rail

    ConfigurableJoint joint = null!;

    protected override void Created()
    {
        base.Created();
        joint = lever.Object.Get<ConfigurableJoint>()!;
    }

    protected override void FirstFrame() => SetActivated(false);

    protected override bool IsOver => lever.LocalPosition.Z > (Activated ? deactivationThreshold : activationThreshold);

    protected override void HoldAtNearerEnd()
    {
        float end = lever.LocalPosition.Z * 2 > joint.Z.Max ? joint.Z.Max : 0;
        if (joint.SlideDrive.Spring > 0 && joint.SlideDrive.Target != end) joint.SlideDrive = joint.SlideDrive with { Target = end };
    }
}
