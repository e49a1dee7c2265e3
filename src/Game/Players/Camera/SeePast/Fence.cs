namespace Skeinvale;

/// <summary>
/// On what one sees past anyway, between its posts. Only the small hole is cut into it, or whoever stands beside it would walk into
/// nothing.
/// </summary>
public sealed class Fence : Component;
