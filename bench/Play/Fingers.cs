using SkiaSharp;

namespace Skeinvale.Bench;

/// <summary>
/// Somebody with a gamepad who knows only what they see: nothing here tells a name or a place. What is typed is a row of movements, and
/// the answer is a picture of how it ended, with smaller ones below of the way there.
/// </summary>
sealed class Fingers(Table table, string folder)
{
    const float Step = 1 / 60f;
    const int MostOnTheWay = 4;     // drawing takes far longer than playing

    static readonly Dictionary<string, string> names = new()
    {
        ["a"] = "south", ["b"] = "east", ["x"] = "west", ["y"] = "north", ["lb"] = "leftShoulder", ["rb"] = "rightShoulder",
        ["lt"] = "leftTrigger", ["rt"] = "rightTrigger", ["l3"] = "leftStickPress", ["r3"] = "rightStickPress",
        ["up"] = "dpad/up", ["down"] = "dpad/down", ["left"] = "dpad/left", ["right"] = "dpad/right",
    };

    readonly Vector2[] walks = new Vector2[MultiplayerRegistry.MaxPlayers], looks = new Vector2[MultiplayerRegistry.MaxPlayers];
    readonly List<SKBitmap> seen = [];
    int player, pictures;
    float untilPicture, betweenPictures;

    /// <summary>
    /// "go X Y [SECONDS]" and "look X Y [SECONDS]" push a stick, for so long or until further notice; "tap", "hold" and "let" BUTTON;
    /// "wait SECONDS"; "pad NUMBER" for a friend's; "pull" and "plug" for its cable.
    /// </summary>
    public string Play(string typed)
    {
        var movements = typed.Split([';', '\n'], StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(static it => it.Split(' ', StringSplitOptions.RemoveEmptyEntries)).ToList();
        betweenPictures = untilPicture = MathF.Max(0.8f, movements.Sum(SecondsOf) / (MostOnTheWay + 0.5f));
        float begun = table.Now;
        foreach (var words in movements) Do(words);
        // Its picture is looked at for long: what only flits by would seem to stay.
        Wait(0.3f);
        return $"{Show()}  {table.Now - begun:0.0} s, {table.Now / 60:0.0} minutes played";
    }

    void Do(string[] words)
    {
        var pad = table[player];
        switch (words)
        {
            case ["go", var x, var y, ..]: Push(walks, x, y, words); break;
            case ["look", var x, var y, ..]: Push(looks, x, y, words); break;
            case ["tap", var button]:
                pad.Press(Name(button));
                Wait(SecondsOf(words));
                pad.Release(Name(button));
                Wait(0.1f);
                break;
            case ["hold", var button]: pad.Press(Name(button)); break;
            case ["let", var button]: pad.Release(Name(button)); break;
            case ["wait", _]: Wait(SecondsOf(words)); break;
            case ["pad", var number]: player = int.Parse(number) - 1; break;
            case ["pull"]: pad.Unplug(); break;
            case ["plug"]: pad.PlugIn(); break;
            default: throw new ArgumentException($"No hand does \"{string.Join(' ', words)}\".");
        }
    }

    void Push(Vector2[] sticks, string x, string y, string[] words)
    {
        sticks[player] = new Vector2(float.Parse(x), float.Parse(y));
        Hold();
        if (words.Length < 4) return;
        Wait(SecondsOf(words));
        sticks[player] = default;
        Hold();
    }

    void Hold() => table[player].Hold(walks[player].X, walks[player].Y, looks[player].X, looks[player].Y);

    static string Name(string button) => names.GetValueOrDefault(button, button);

    static float SecondsOf(string[] words) => words switch
    {
        ["wait", var seconds] => float.Parse(seconds),
        ["go" or "look", _, _, var seconds] => float.Parse(seconds),
        ["tap", _] => 0.08f,
        _ => 0,
    };

    void Wait(float seconds)
    {
        for (float left = seconds; left > Step / 2; left -= Step)
        {
            table.Step(Step);
            if ((untilPicture -= Step) > 0 || seen.Count == MostOnTheWay) continue;
            untilPicture = betweenPictures;
            seen.Add(Look());
        }
    }

    SKBitmap Look()
    {
        string file = table.Picture("seen");
        var picture = SKBitmap.Decode(file);
        File.Delete(file);
        return picture;
    }

    string Show()
    {
        using var last = Look();
        int wide = last.Width / MostOnTheWay, high = last.Height / MostOnTheWay;
        using var sheet = new SKBitmap(last.Width, last.Height + (seen.Count > 0 ? high : 0));
        using (var canvas = new SKCanvas(sheet))
        {
            canvas.DrawBitmap(last, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
            for (int i = 0; i < seen.Count; i++)
            {
                var at = SKRect.Create(i * wide, last.Height, wide - 2, high - 2);
                canvas.DrawBitmap(seen[i], at, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
                seen[i].Dispose();
            }
        }
        seen.Clear();
        string file = Path.Combine(folder, $"{++pictures:000}.png");
        using var stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 100);
        return file;
    }
}
