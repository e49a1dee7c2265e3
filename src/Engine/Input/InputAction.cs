namespace Skeinvale.Engine;

/// <summary>Something a player can do, whatever the device.</summary>
public sealed class InputAction
{
    // A trigger that trembles around the middle is one press, not many.
    const float LetGoSquared = 0.4f * 0.4f;

    readonly InputService input;
    readonly Binding[] bindings;
    Binding? pointing;
    int pressedIn = -1;
    int releasedIn = -1;

    internal InputAction(ActionMap map, string name, InputService input, ReadOnlySpan<string> controls)
    {
        this.input = input;
        Map = map;
        Name = name;
        bindings = new Binding[controls.Length];
        for (int i = 0; i < controls.Length; i++) bindings[i] = new Binding(this, controls[i]);
    }

    public string Name { get; }
    public ActionMap Map { get; }
    public ActionSet Set => Map.Set;
    public IReadOnlyList<Binding> Bindings => bindings;

    /// <summary>
    /// For walking and steering: what is held while the map goes on counts at once, so a spider walks on after a menu.
    /// All others wait until it was let go.
    /// </summary>
    public bool Resumes { get; init; }

    /// <summary>Off while its control is being chosen.</summary>
    public bool IsOn
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value) Silence();
            else Rest();
        }
    } = true;

    /// <summary>Two directions: a stick, four keys, a mouse's movement in this frame.</summary>
    public Vector2 Stick { get; private set; }

    /// <summary>One number: a button or trigger from 0 to 1, or left to right from -1 to 1.</summary>
    public float Value => Stick.X;

    /// <summary>What moved it last.</summary>
    public Device? Device { get; private set; }
    public string Control { get; private set; } = "";

    public bool IsHeld { get; private set; }
    /// <summary>The stick as it was pressed last. A tap within one frame is over before anyone looks at <see cref="Stick"/>.</summary>
    public Vector2 Pushed { get; private set; }
    /// <summary>In this frame.</summary>
    public bool WasPressed => pressedIn == input.Frame;
    public bool WasReleased => releasedIn == input.Frame;

    /// <summary>Every change, the return to rest included; movements in every frame they last.</summary>
    public Signal<InputAction> OnChanged { get; } = new();
    public Signal<InputAction> OnPressed { get; } = new();
    public Signal<InputAction> OnReleased { get; } = new();

    /// <summary>The binding a player sees in a scheme; null when there is none.</summary>
    public Binding? Find(string scheme, ActionPart part = ActionPart.Whole)
    {
        foreach (var binding in bindings)
            if (binding.Part == part && binding.Scheme == scheme) return binding;
        return null;
    }

    /// <summary>Brings back the controls this action had before any player changed them.</summary>
    public void Restore()
    {
        foreach (var binding in bindings) binding.Replace(null);
    }

    public override string ToString() => $"{Map.Name}/{Name}";

    internal void Silence()
    {
        if (Resumes) return;
        pressedIn = -1;     // the press that let a friend join works nobody else's menu
        foreach (var binding in bindings) binding.Silence();
    }

    internal void Update(IReadOnlyList<Device> devices, bool isWholeFrame)
    {
        Vector2 value = default, place = default;
        Binding? by = null, towards = null;
        Device? source = null, keys = null, pointer = null;
        float up = 0, down = 0, left = 0, right = 0;
        foreach (var binding in bindings)
        {
            var now = binding.Read(devices, out var device);
            if (binding.Kind == ControlKind.Place)
            {
                if (binding.Points(now)) pointing = binding;
                if (pointing == binding) (place, pointer) = (now, device);
                continue;
            }
            if (now == default) continue;
            if (binding.Part == ActionPart.Whole)
            {
                if (now.LengthSquared() <= value.LengthSquared()) continue;
                (value, by, source) = (now, binding, device);
                continue;
            }
            switch (binding.Part)
            {
                case ActionPart.Up: up = Math.Max(up, now.X); break;
                case ActionPart.Down: down = Math.Max(down, now.X); break;
                case ActionPart.Left: left = Math.Max(left, now.X); break;
                default: right = Math.Max(right, now.X); break;
            }
            (towards, keys) = (binding, device);
        }
        var ways = new Vector2(right - left, up - down);
        if (ways.LengthSquared() > 1) ways = Vector2.Normalize(ways);
        if (ways.LengthSquared() > value.LengthSquared()) (value, by, source) = (ways, towards, keys);
        // A pointer stands somewhere even when it is not in use: it counts until a stick or key is.
        if (by != null) pointing = null;
        else if (pointing != null) (value, by, source) = (place, pointing, pointer);
        Take(value, by, source, isWholeFrame);
    }

    internal void Rest() => Take(default, null, null, isWholeFrame: false);

    void Take(Vector2 value, Binding? by, Device? source, bool isWholeFrame)
    {
        bool isMovement = by is { Kind: ControlKind.Movement };
        if (isMovement && !isWholeFrame) return;   // it is summed up to the frame's end
        bool hasChanged = value != Stick || isMovement;
        if (by != null && (hasChanged || Device == null))
        {
            Device = source;
            Control = by.Path;
        }
        if (!hasChanged) return;
        Stick = value;
        float strength = value.LengthSquared();
        bool isHeld = strength >= (IsHeld ? LetGoSquared : Controls.PressedSquared);
        bool isNews = isHeld != IsHeld || isMovement && isHeld;   // each turn of the wheel is a press of its own
        IsHeld = isHeld;
        if (isNews && isHeld) (pressedIn, Pushed) = (input.Frame, value);
        if (isNews && !isHeld) releasedIn = input.Frame;
        OnChanged.Raise(this);
        if (isNews) (isHeld ? OnPressed : OnReleased).Raise(this);
    }
}
