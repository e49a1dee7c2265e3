namespace Skeinvale.Engine;

/// <summary>Whether a thing throws a shadow, or is nothing but one.</summary>
public enum ShadowMode { On, Off, Only }
