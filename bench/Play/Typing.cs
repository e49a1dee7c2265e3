using System.Globalization;
using Microsoft.CodeAnalysis.CSharp.Scripting;
using Microsoft.CodeAnalysis.Scripting;

namespace Skeinvale.Bench;

/// <summary>What typed lines may speak of.</summary>
public sealed class Typed(Table table)
{
    public Table T => table;
    public Hands H => table[0];
    public Hands K => table.Keys;
    public Hands P(int player) => table[player - 1];
}

/// <summary>Plays on while somebody types: each file "ask" in the folder is played, and "answer" says how that went.</summary>
static class Typing
{
    /// <summary>A line of C# at a time: "H.Go("sofa")", "T.Read()".</summary>
    public static void Run(string scene, string folder, int players, string size)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        using var table = Sit(scene, folder, players, size);
        var options = ScriptOptions.Default.AddReferences(typeof(Table).Assembly, typeof(SkeinvaleGame).Assembly, typeof(Session).Assembly)
            .AddImports("System", "System.Linq", "System.Numerics", "System.Collections.Generic", "Skeinvale", "Skeinvale.Engine",
                "Skeinvale.Bench");
        var script = CSharpScript.RunAsync("", options, new Typed(table)).GetAwaiter().GetResult();
        Answer(table, folder, typed =>
        {
            script = script.ContinueWithAsync(typed).GetAwaiter().GetResult();
            return script.ReturnValue is { } value ? value.ToString()! : "";
        });
    }

    /// <summary>Fingers on a gamepad, and pictures: "go 0 1 2; tap south".</summary>
    public static void RunBlind(string scene, string folder, int players, string size)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        using var table = Sit(scene, folder, players, size);
        var fingers = new Fingers(table, folder);
        string places = Path.Combine(folder, "places.txt");
        Answer(table, folder, typed =>
        {
            string said = fingers.Play(typed);
            File.AppendAllLines(places, [$"{said}: {Place()}"]);
            return said;
        });
    }

    /// <summary>Whoever wants to see again what a player saw finds the spider there: not for the player's eyes.</summary>
    static string Place() => PlayerManager.MainPlayer is { } spider && PlayerManager.MainCameraRig is { } rig
        ? $"{Scenes.Current} at {spider.Transform.Position}, up {spider.Transform.Up}, ahead {spider.Transform.Forward}, "
            + $"view {rig.FollowCameraMouseLook.View}"
        : "";

    static Table Sit(string scene, string folder, int players, string size)
    {
        Directory.CreateDirectory(folder);
        int[] pixels = Array.ConvertAll(size.Split('x'), int.Parse);
        return new Table(scene, folder, players, pixels[0], pixels[1]);
    }

    static void Answer(Table table, string folder, Func<string, string> play)
    {
        string ask = Path.Combine(folder, "ask"), answer = Path.Combine(folder, "answer");
        Write("ready");
        while (true)
        {
            if (!File.Exists(ask)) { Thread.Sleep(30); continue; }
            string typed = File.ReadAllText(ask);
            File.Delete(ask);
            if (typed.Trim() == "quit") break;
            table.Step(0.02f);
            string said;
            try { said = play(typed); }
            catch (Exception problem)       // whatever was typed, the game goes on
            {
                said = $"{problem.GetType().Name}: {problem.Message}";
            }
            Write(said + "\n" + table.TakeErrors());
        }

        void Write(string text)
        {
            File.WriteAllText(answer + ".new", text);
            File.Move(answer + ".new", answer, overwrite: true);
        }
    }
}
