namespace Skeinvale.Engine;

/// <summary>Small one-coloured pictures by name, drawn on a square of 24 units. The game adds its own.</summary>
public static class Icons
{
    static readonly PerRun<Dictionary<string, IconShape>> All = new(static () =>
    {
        var all = new Dictionary<string, IconShape>();
        ControlPictures.AddIcons(all);
        return all;
    });

    /// <summary>Shapes as path data: "M" moves, "L" draws a line, "C" a curve; y counts downwards.</summary>
    /// <param name="filled">Areas to fill.</param>
    /// <param name="lines">Lines to draw with a round pen.</param>
    public static void Add(string name, string filled = "", string lines = "", float pen = 3) =>
        All.Value[name] = new IconShape(filled, lines, pen);

    internal static IconShape? Find(string name) => All.Value.GetValueOrDefault(name);
}

internal sealed record IconShape(string Filled, string Lines, float Pen);
