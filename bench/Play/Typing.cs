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

/// <summary>
/// Plays as somebody types, a line of C# at a time: "H.Go("sofa")", "T.Read()". Each file "ask" in the folder is played and answered in
/// "answer".
/// </summary>
static class Typing
{
    public static void Run(string scene, string folder, int players, string size)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Directory.CreateDirectory(folder);
        string ask = Path.Combine(folder, "ask"), answer = Path.Combine(folder, "answer");
        int[] pixels = Array.ConvertAll(size.Split('x'), int.Parse);
        using var table = new Table(scene, folder, players, pixels[0], pixels[1]);
        var options = ScriptOptions.Default.AddReferences(typeof(Table).Assembly, typeof(SkeinvaleGame).Assembly, typeof(Session).Assembly)
            .AddImports("System", "System.Linq", "System.Numerics", "System.Collections.Generic", "Skeinvale", "Skeinvale.Engine",
                "Skeinvale.Bench");
        var script = CSharpScript.RunAsync("", options, new Typed(table)).GetAwaiter().GetResult();
        Write("ready");
        while (true)
        {
            if (!File.Exists(ask)) { Thread.Sleep(30); continue; }
            string typed = File.ReadAllText(ask);
            File.Delete(ask);
            if (typed.Trim() == "quit") break;
            table.Step(0.02f);
            string said;
            try
            {
                script = script.ContinueWithAsync(typed).GetAwaiter().GetResult();
                said = script.ReturnValue is { } value ? value.ToString()! : "";
            }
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
