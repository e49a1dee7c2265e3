namespace Skeinvale.Engine;

/// <summary>What is printed on a gamepad's four buttons, from south by east and west to north.</summary>
public enum GamepadLabels { Abxy, Baxy, Shapes }
