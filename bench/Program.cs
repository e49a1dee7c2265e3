using BenchmarkDotNet.Running;

namespace Skeinvale.Bench;

static class Start
{
    /// <summary>With <c>--quick</c> the figures come in seconds, less exact.</summary>
    static void Main(string[] arguments)
    {
        if (arguments is ["sounds", var folder, ..]) SoundSheet.Write(folder, arguments.ElementAtOrDefault(2) ?? "");
        else if (arguments.Contains("--quick")) PhysicsBench.Quick();
        else if (arguments is ["parts"]) PartSheet.Write();
        else if (arguments is ["speaker"]) SpeakerCheck.Run();
        else if (arguments is ["wander", var scene, ..])
            Wander.Run(scene, Number(arguments, 2, 0.2f), Number(arguments, 3, 0), (int)Number(arguments, 4, 1));
        else if (arguments is ["rest", var script, ..]) RoomRest.Print(script);
        else if (arguments is ["spider"]) SpiderFigures.Print();
        else if (arguments is ["arrival", var room, ..]) ArrivalFigures.Print(room);
        else if (arguments is ["smooth"]) SpiderFigures.PrintEvenness();
        else if (arguments is ["triangles", var place, ..]) RoomTriangles.Print(place, arguments.ElementAtOrDefault(2) ?? "");
        else if (arguments is ["frame", ..]) FrameFigures.Print(arguments.ElementAtOrDefault(1));
        else BenchmarkSwitcher.FromAssembly(typeof(Start).Assembly).Run([.. arguments, "--inProcess"]);
    }

    static float Number(string[] arguments, int index, float otherwise) =>
        index < arguments.Length ? float.Parse(arguments[index], System.Globalization.CultureInfo.InvariantCulture) : otherwise;
}
