using Jitter2.Dynamics;
using Jitter2.Unmanaged;

namespace Skeinvale.Engine;

/// <summary>With these fields the state of every constraint begins, as the solver expects.</summary>
internal struct ConstraintHead
{
    internal int Internal;
    public uint DispatchId;
    public ulong ConstraintId;
    public JHandle<RigidBodyData> One, Two;
}
