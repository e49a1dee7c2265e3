namespace Skeinvale;

public sealed partial class OfficePrinter
{
    /// <summary>A sheet from the printer. While it comes out the printer leads it; whoever pulls at it has it.</summary>
    public sealed class Paper : Component
    {
        public RigidBody rb = null!;

        public void SetKinematic(bool isLed) => rb.IsKinematic = isLed;

        /// <summary>Somebody pulls at it, or has tied it to something.</summary>
        public bool IsTaken => Object.Get<MovableObject>() is { } it && (it.MainWebIsAttached || it.HasConnectedWebJoint);
    }

    /// <summary>A job: its pages, in order.</summary>
    public sealed record PrintInstruction(params SpawnableObjectType[] Pages);
}
