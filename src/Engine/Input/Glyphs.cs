using System.Text;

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

    /// <summary>The set whose actions texts name.</summary>
    public static ActionSet? Actions
    {
        get => book.Value.Actions;
        set => book.Value.Actions = value;
    }

    /// <summary>The device whose controls a player (0 to 3) is shown.</summary>
    public static void Assign(int player, Device? device, string scheme = "") => book.Value.Assign(player, device, scheme);

    /// <summary>The tag that stands for an action in any text, whatever its control.</summary>
    public static string Style(InputAction action, ActionPart part = ActionPart.Whole) =>
        part == ActionPart.Whole ? $"<style={action}>" : $"<style={action}/{part.ToString().ToLowerInvariant()}>";

    /// <summary>The picture of the control that does this now; empty when it has none.</summary>
    public static string For(InputAction action, PlayerInput? player = null, ActionPart part = ActionPart.Whole) => player == null
        ? book.Value.For(action, 0, part)
        : GlyphBook.Draw(player.HasActions ? player.Actions.Mine(action) ?? action : action, player.Scheme, GlyphBook.LabelsOf(player.Devices), part);

    /// <summary>The pictures for a style's name, as "Spider/jump" or "Spider/move/up"; empty when there are none.</summary>
    public static string For(string style, int player = 0) => book.Value.For(style, player);
}

/// <summary>Which player holds which device, for the pictures of their controls.</summary>
internal sealed class GlyphBook
{
    readonly (Device? Device, string Scheme)[] players = new (Device?, string)[4];
    ActionSet? actions;

    public Signal OnChanged { get; } = new();

    public ActionSet? Actions
    {
        get => actions;
        set
        {
            if (actions == value) return;
            actions?.OnBindingsChanged.Remove(OnChanged.Raise);
            actions = value;
            actions?.OnBindingsChanged.Add(OnChanged.Raise);
            OnChanged.Raise();
        }
    }

    public void Assign(int player, Device? device, string scheme)
    {
        if (scheme == "" && device != null) scheme = Scheme.Of(device);
        if (players[player] == (device, scheme)) return;
        players[player] = (device, scheme);
        OnChanged.Raise();
    }

    public string For(string style, int player)
    {
        var names = style.Split('/');
        var action = names.Length < 2 ? null : actions?.FindMap(names[0])?.Find(names[1]);
        if (action == null) return "";
        var part = ActionPart.Whole;
        if (names.Length > 2 && !Enum.TryParse(names[2], ignoreCase: true, out part)) return "";
        return For(action, player, part);
    }

    public string For(InputAction action, int player, ActionPart part)
    {
        var (device, scheme) = players[player];
        if (string.IsNullOrEmpty(scheme)) scheme = Scheme.KeyboardAndMouse;
        return Draw(action, scheme, (device as Gamepad)?.Labels ?? GamepadLabels.Abxy, part);
    }

    public static string Draw(InputAction action, string scheme, GamepadLabels labels, ActionPart part)
    {
        if (action.Find(scheme, part) is { } binding) return Picture(binding, labels);
        if (part != ActionPart.Whole) return "";
        var all = new StringBuilder();
        foreach (var way in (ReadOnlySpan<ActionPart>)[ActionPart.Up, ActionPart.Left, ActionPart.Down, ActionPart.Right])
            if (action.Find(scheme, way) is { } one) all.Append(Picture(one, labels));
        return all.ToString();
    }

    public static GamepadLabels LabelsOf(IReadOnlyList<Device> devices)
    {
        foreach (var device in devices)
            if (device is Gamepad pad) return pad.Labels;
        return GamepadLabels.Abxy;
    }

    static string Picture(Binding binding, GamepadLabels labels)
    {
        if (binding.Control < 0) return "";
        var name = Controls.Name(binding.Device, binding.Control);
        return binding.Device switch
        {
            DeviceKind.Keyboard => $"<sprite name=\"key/{binding.Action.Set.Keyboard.Printed?.Invoke(binding.Control) ?? name}\">",
            DeviceKind.Mouse => $"<sprite name=\"mouse/{name}\">",
            DeviceKind.Gamepad => $"<sprite name=\"pad/{(binding.Control < 4 ? Printed(binding.Control, labels) : name)}\">",
            _ => "",
        };
    }

    static string Printed(int button, GamepadLabels labels) => labels switch
    {
        GamepadLabels.Shapes => button switch { 0 => "cross", 1 => "circle", 2 => "square", _ => "triangle" },
        GamepadLabels.Baxy => button switch { 0 => "b", 1 => "a", 2 => "y", _ => "x" },
        _ => button switch { 0 => "a", 1 => "b", 2 => "x", _ => "y" },
    };
}
