namespace Skeinvale;

/// <summary>How a new thread looks.</summary>
public readonly record struct WebLoadout(Color Color, float Thickness, Template<WebThread> ThreadPrefab);
