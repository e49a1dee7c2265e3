namespace Skeinvale;

/// <summary>A knot where threads meet: free in the air, pinned to the house, or tied to a loose thing.</summary>
public sealed class WebJoint : Component;
