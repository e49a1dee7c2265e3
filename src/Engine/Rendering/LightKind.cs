namespace Skeinvale.Engine;

public enum LightKind { Sun, Point, Spot }
