namespace Skeinvale.Engine;

/// <summary>
/// Names the pictures of controls for rich text, each player seeing those of the device in hand.
/// A text writes &lt;style=Spider/jump&gt;; the picture's own tag reads &lt;sprite name="key/space"&gt;.
/// </summary>
public static class Glyphs
{
    static readonly PerRun<GlyphBook> book = new(static () => new GlyphBook());

    /// <summary>Pictures may differ now: another device, or another control.</summary>
    public static Signal OnChanged => book.Value.OnChanged;

    /// <summary>The set whose actions texts name. It gets the controls that players chose in earlier games.</summary>
    public static ActionSet? Actions
    {
        get => book.Value.Actions;
        set => book.Value.Actions = value;
    }

    /// <summary>Keeps the controls that players chose for the next game.</summary>
    public static void SaveBindings() => book.Value.Save();

    /// <summary>The device whose controls a player (0 to 3) is shown.</summary>
    public static void Assign(int player, Device? device, string scheme = "") => book.Value.Assign(player, device, scheme);

    /// <summary>The tag that stands for an action in any text, whatever its control.</summary>
    public static string Style(InputAction action, ActionPart part = ActionPart.Whole) =>
        part == ActionPart.Whole ? $"<style={action}>" : $"<style={action}/{part.ToString().ToLowerInvariant()}>";

    /// <summary>The picture of the control that does this now; empty when it has none.</summary>
    public static string For(InputAction action, PlayerInput? player = null, ActionPart part = ActionPart.Whole) => player == null
        ? book.Value.For(action, 0, part)
        : GlyphBook.Draw(player.HasActions ? player.Actions.Mine(action) ?? action : action,
            player.Scheme, GlyphBook.LabelsOf(player.Devices), part);

    /// <summary>The pictures for a style's name, as "Spider/jump" or "Spider/move/up"; empty when there are none.</summary>
    public static string For(string style, int player = 0) => book.Value.For(style, player);
}
