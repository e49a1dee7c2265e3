namespace Skeinvale;

/// <summary>How the stick's direction becomes a direction on the wall. Save files hold the numbers.</summary>
public enum MovementInputMappingVersion { V1, V2 }
