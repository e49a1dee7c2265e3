namespace Skeinvale.Engine;

/// <summary>Ties one control to an action. A player can put another control in its place.</summary>
public sealed class Binding
{
    DeviceKind device;
    int control;
    string? replaced;
    bool isSilent;
    Vector2 place;

    internal Binding(InputAction action, string text)
    {
        Action = action;
        int colon = text.IndexOf(':');
        if (colon > 0) Part = Enum.Parse<ActionPart>(text.AsSpan(0, colon), ignoreCase: true);
        Original = text[(colon + 1)..];
        if (!Controls.TryParse(Original, out device, out control))
            throw new ArgumentException($"The action {action.Name} asks for \"{Original}\", which no device has.");
        OriginalKind = Kind;
        Scheme = Engine.Scheme.Of(device);
    }

    public InputAction Action { get; }
    public ActionPart Part { get; }
    public string Scheme { get; }

    /// <summary>The control it has when no player changed it, as "&lt;Keyboard&gt;/space".</summary>
    public string Original { get; }

    /// <summary>The control now; empty when it has none.</summary>
    public string Path => replaced ?? Original;

    public bool IsReplaced => replaced != null;

    /// <summary>The one that players see and change. Others of the same scheme only do the same.</summary>
    public bool IsShown => Action.Find(Scheme, Part) == this;

    /// <summary>Puts another control here; empty unbinds it, null brings the original back.</summary>
    public void Replace(string? path)
    {
        if (path == Original) path = null;
        if (path == replaced) return;
        if (string.IsNullOrEmpty(path ?? Original)) control = -1;
        else if (!Controls.TryParse(path ?? Original, out device, out control))
            throw new ArgumentException($"No device has a control \"{path}\".");
        replaced = path;
        Silence();
        Action.Set.Changed();
    }

    internal DeviceKind Device => device;
    internal int Control => control;
    internal ControlKind OriginalKind { get; }
    internal ControlKind Kind => control < 0 ? ControlKind.Button : Controls.KindOf(device, control);

    /// <summary>What is held now was not meant for this: it counts only after it was let go.</summary>
    internal void Silence()
    {
        isSilent = false;
        isSilent = Kind is ControlKind.Button or ControlKind.Stick
            && Read(Action.Set.Listened, out _).LengthSquared() >= Controls.PressedSquared;
    }

    /// <summary>Whether a pointer moved since the last call.</summary>
    internal bool Points(Vector2 now)
    {
        bool hasMoved = now != place;
        place = now;
        return hasMoved;
    }

    /// <summary>The strongest this control stands on any of these devices.</summary>
    internal Vector2 Read(IReadOnlyList<Device> devices, out Device? source)
    {
        source = null;
        Vector2 strongest = default;
        if (control < 0) return strongest;
        for (int i = 0; i < devices.Count; i++)
        {
            if (devices[i].Kind != device || !devices[i].IsConnected) continue;
            var value = devices[i].Read(control);
            if (source != null && value.LengthSquared() <= strongest.LengthSquared()) continue;
            strongest = value;
            source = devices[i];
        }
        if (!isSilent) return strongest;
        if (strongest.LengthSquared() < Controls.PressedSquared) isSilent = false;
        return default;
    }
}
