namespace Skeinvale.Engine;

/// <summary>A gamepad. Its buttons are named by place: "south" is the lowest of the four.</summary>
public sealed class Gamepad : Device
{
    // Sticks rest a little off their centre and rarely reach their corners.
    const float InnerZone = 0.12f;
    const float OuterZone = 0.95f;

    readonly string identity;
    Vector2 leftRaw;
    Vector2 rightRaw;

    internal Gamepad(int id, string name, string identity) : base(id, name, Controls.Count(DeviceKind.Gamepad)) => this.identity = identity;

    /// <summary>What is printed on the four buttons.</summary>
    public GamepadLabels Labels { get; internal set; }

    internal override DeviceKind Kind => DeviceKind.Gamepad;

    internal bool Is(string other) => identity == other;

    /// <summary>Returns whether a button went down or up.</summary>
    internal bool Press(int button, float amount)
    {
        Report();
        bool wasDown = Raw(button).X >= Controls.Pressed;
        Write(button, new Vector2(amount, 0));
        if (button is >= Controls.PadUp and < Controls.PadUp + 4)
            Write(Controls.Pad, new Vector2(
                Raw(Controls.PadUp + 3).X - Raw(Controls.PadUp + 2).X,
                Raw(Controls.PadUp).X - Raw(Controls.PadUp + 1).X));
        return amount >= Controls.Pressed != wasDown;
    }

    /// <summary>Moves one axis of a stick; NaN leaves the other as it is. Returns whether the stick is held out.</summary>
    internal bool Tilt(int stick, float x, float y)
    {
        Report();
        ref var raw = ref stick == Controls.LeftStick ? ref leftRaw : ref rightRaw;
        raw = new Vector2(float.IsNaN(x) ? raw.X : x, float.IsNaN(y) ? raw.Y : y);
        float length = raw.Length();
        var value = length <= InnerZone ? default : raw / length * Math.Min(1, (length - InnerZone) / (OuterZone - InnerZone));
        Write(stick, value);
        Write(stick + 1, new Vector2(Math.Max(0, value.Y), 0));
        Write(stick + 2, new Vector2(Math.Max(0, -value.Y), 0));
        Write(stick + 3, new Vector2(Math.Max(0, -value.X), 0));
        Write(stick + 4, new Vector2(Math.Max(0, value.X), 0));
        Write(stick + 5, new Vector2(value.X, 0));
        Write(stick + 6, new Vector2(value.Y, 0));
        return value.LengthSquared() >= Controls.PressedSquared;
    }

    internal override void Silence(int control)
    {
        int stick = control >= Controls.Pad ? control : control >= Controls.RightStick ? Controls.RightStick : Controls.LeftStick;
        if (control < Controls.LeftStick || control == Controls.Pad) base.Silence(control);
        else
            for (int i = 0; i < Controls.StickControls; i++) base.Silence(stick + i);
        if (control is >= Controls.PadUp and < Controls.PadUp + 4) base.Silence(Controls.Pad);
    }

    internal override void Rest()
    {
        base.Rest();
        leftRaw = rightRaw = default;
    }
}
