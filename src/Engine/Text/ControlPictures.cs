using System.Globalization;

namespace Skeinvale.Engine;

/// <summary>How a key, a mouse button or a gamepad's button looks within a text: a cap with what is printed on it, or an icon.</summary>
internal static class ControlPictures
{
    /// <param name="sprite">As texts name it: "key/space", "mouse/left", "pad/a".</param>
    public static (TextPiece Piece, string Text) Find(string sprite)
    {
        int middle = sprite.IndexOf('/');
        if (middle < 0) return (TextPiece.Icon, sprite);
        string device = sprite[..middle], control = sprite[(middle + 1)..];
        if (device == "mouse" || device == "pad" && control is "cross" or "circle" or "square" or "triangle" or "dpad")
            return (TextPiece.CapIcon, $"{device}-{control.Split('/')[0]}");
        return (TextPiece.Cap, device == "key" ? OnKey(control) : OnPad(control));
    }

    static string OnKey(string key) => key switch
    {
        "escape" => "Esc",
        "leftArrow" => "←",
        "rightArrow" => "→",
        "upArrow" => "↑",
        "downArrow" => "↓",
        "leftBracket" => "[",
        "rightBracket" => "]",
        "minus" => "-",
        "equals" => "=",
        "backslash" => "\\",
        "hash" => "#",
        "semicolon" => ";",
        "quote" => "'",
        "backquote" => "`",
        "comma" => ",",
        "period" => ".",
        "slash" => "/",
        "besideShift" => "<",
        _ when key.StartsWith("numpad", StringComparison.Ordinal) => "Num " + Words(key[6..]),
        _ when key.StartsWith("left", StringComparison.Ordinal) && key.Length > 4 => Words(key[4..]),
        _ => Words(key),
    };

    static string OnPad(string button) => button switch
    {
        "leftShoulder" => "LB",
        "rightShoulder" => "RB",
        "leftTrigger" => "LT",
        "rightTrigger" => "RT",
        "leftStickPress" => "L3",
        "rightStickPress" => "R3",
        _ when button.StartsWith("leftStick", StringComparison.Ordinal) => "L" + Arrow(button),
        _ when button.StartsWith("rightStick", StringComparison.Ordinal) => "R" + Arrow(button),
        _ when button.StartsWith("dpad/", StringComparison.Ordinal) => Arrow(button),
        _ => Words(button),
    };

    static string Arrow(string button) =>
        button[(button.LastIndexOf('/') + 1)..] switch { "up" => "↑", "down" => "↓", "left" => "←", "right" => "→", _ => "" };

    /// <summary>"pageUp" becomes "Page Up".</summary>
    static string Words(string name)
    {
        var text = new System.Text.StringBuilder(name.Length + 2);
        foreach (char letter in name)
        {
            if (char.IsUpper(letter) && text.Length > 0) text.Append(' ');
            text.Append(text.Length == 0 ? char.ToUpper(letter, CultureInfo.InvariantCulture) : letter);
        }
        return text.ToString();
    }

    public static void AddIcons(Dictionary<string, IconShape> to)
    {
        const string mouse = "M12 2 Q20 2 20 9 V15 Q20 22 12 22 Q4 22 4 15 V9 Q4 2 12 2 Z";
        // Mirrored alone they would look alike: each button also sends out its click on its own side.
        Put("mouse-left",
            "M16 5.2 Q21.9 5.8 21.9 11 V16 Q21.9 22.8 14.2 22.8 Q7.2 22.8 6.6 16.4 M1.4 11.4 L4 11.9 M2.6 4.6 L5 6.3 M7.6 0.9 L8.8 3.4",
            "M13.8 5 V13.8 H6.4 V11 Q6.4 5 13.8 5 Z");
        Put("mouse-right",
            "M8 5.2 Q2.1 5.8 2.1 11 V16 Q2.1 22.8 9.8 22.8 Q16.8 22.8 17.4 16.4 M22.6 11.4 L20 11.9 M21.4 4.6 L19 6.3 M16.4 0.9 L15.2 3.4",
            "M10.2 5 V13.8 H17.6 V11 Q17.6 5 10.2 5 Z");
        foreach (string middle in (ReadOnlySpan<string>)["mouse-middle", "mouse-wheel"]) Put(middle, mouse, "M10.4 5 H13.6 V12 H10.4 Z");
        foreach (string plain in (ReadOnlySpan<string>)["mouse-back", "mouse-forward", "mouse-position", "mouse-delta"]) Put(plain, mouse);
        Put("pad-cross", "M7 7 L17 17 M17 7 L7 17");
        Put("pad-circle", "M18 12 A6 6 0 1 1 6 12 A6 6 0 1 1 18 12");
        Put("pad-square", "M7 7 H17 V17 H7 Z");
        Put("pad-triangle", "M12 5.5 L18.5 16.5 H5.5 Z");
        Put("pad-dpad", "M9 2 H15 V9 H22 V15 H15 V22 H9 V15 H2 V9 H9 Z");

        void Put(string name, string lines, string filled = "") => to[name] = new IconShape(filled, lines, 2);
    }
}
