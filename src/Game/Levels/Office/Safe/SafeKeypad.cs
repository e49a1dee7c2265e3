using System.Globalization;

namespace Skeinvale;

/// <summary>Ten large keys and what was typed with them. Its colour says how the safe likes it, and so does a sign.</summary>
public sealed class SafeKeypad : Component
{
    const float Wide = 920, High = 620, Key = 172, KeyHigh = 206, Place = 124;
    const float Written = 220, Typed = 170;     // as large as fits: one reads them from the floor, and on a quarter of a screen

    /// <summary>Each digit above a line of its own, as on the notes: so one sees how many are still to come.</summary>
    readonly Label[] codeInputText = new Label[OfficeSafe.Digits];

    Image background = null!, sign = null!;

    public static SafeKeypad Add(SceneObject door, Vector3 at, float wide, OfficeSafe safe)
    {
        var screen = DeviceScreen.Add(door, at, new(wide, wide * High / Wide), new(Wide, High));
        return screen.Object.Add<SafeKeypad>(it => it.Fill(screen, safe));
    }

    void Fill(DeviceScreen screen, OfficeSafe safe)
    {
        screen.Area.AddArea("face").Object.Add<Image>(static image => image.Tint = Color.Hex(Palette.Iron));
        background = screen.Area.AddArea("display").Place(Corner.Top, 0, 12, Wide - 24, 150).Object
            .Add<Image>(static image => image.Radius = 24);
        for (int i = 0; i < codeInputText.Length; i++)
        {
            var place = background.Area.AddArea($"place {i}").Place(Corner.Left, 18 + i * Place, 0, Place, 150);
            place.AddArea("line").Place(Corner.Bottom, 0, 12, Place - 22, 10).Object
                .Add<Image>(static line => line.Tint = Color.Hex(Palette.Thread));
            var digit = codeInputText[i] = place.AddText("", Typed, FontWeight.Heavy);
            digit.Area.Stretch(0, 0, 0, 12);
            (digit.Color, digit.Across, digit.Down) = (Color.Hex(Palette.Thread), Align.Middle, Align.Middle);
        }
        sign = background.Area.AddIcon("check", 110, Color.Hex(Palette.Thread));
        sign.Area.Place(Corner.Right, 24, 0, 110, 110);
        screen.AddKey(sign.Area, safe.TakeBack);
        for (int i = 0; i < 10; i++)
        {
            int digit = (i + 1) % 10;
            var key = screen.Area.AddArea($"key {digit}")
                .Place(Corner.TopLeft, 12 + i % 5 * (Key + 9), 178 + i / 5 * (KeyHigh + 12), Key, KeyHigh);
            key.Object.Add<Image>(static image => (image.Radius, image.Tint) = (28, Color.Hex(Palette.Cream)));
            var number = key.AddText("", Written, FontWeight.Heavy);
            number.Area.Stretch();
            (number.Text, number.Color, number.Across, number.Down) =
                (digit.ToString(CultureInfo.InvariantCulture), Color.Hex(Palette.Plum), Align.Middle, Align.Middle);
            screen.AddKey(key, () => safe.InputCode(digit));
        }
    }

    public void Show(string typed, Color color, OfficeSafe.SafeState state)
    {
        for (int i = 0; i < codeInputText.Length; i++) codeInputText[i].Text = i < typed.Length ? typed[i..(i + 1)] : "";
        background.Tint = color;
        sign.Object.IsActive = typed != "";
        sign.Icon = state switch
        {
            OfficeSafe.SafeState.Locked => "back",      // takes the last digit away
            OfficeSafe.SafeState.WrongCode => "cross",
            _ => "check"
        };
    }
}
