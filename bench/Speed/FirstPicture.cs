using System.Diagnostics;
using System.Globalization;

namespace Skeinvale.Bench;

/// <summary>
/// How long somebody waits who starts the game, until its name is there and until the menu is. Each start is a process of its own, with
/// window, sound and saves as for players; only the pixels are left out where that can be asked for.
/// </summary>
/// <remarks>
/// A release is compiled ahead and there in two thirds of the time. To measure one: dotnet publish bench -r linux-x64 --self-contained
/// -p:PublishReadyToRun=true, and start what that makes.
/// </remarks>
static class FirstPicture
{
    const int Starts = 7;

    /// <summary>Milliseconds, the middle of some starts; the first time of all, and with a story that has begun.</summary>
    public static IEnumerable<(string When, double Name, double Menu)> Measure()
    {
        var (fresh, again) = (new List<double[]>(), new List<double[]>());
        for (int i = 0; i < Starts; i++)
        {
            var folder = Directory.CreateTempSubdirectory("skeinvale-start-");
            fresh.Add(Start(folder.FullName));
            again.Add(Start(folder.FullName));
            folder.Delete(recursive: true);
        }
        foreach (var (when, times) in ((string, List<double[]>)[])[("first start", fresh), ("start with a saved story", again)])
            yield return (when, Middle(times, 0), Middle(times, 1));
    }

    static double Middle(List<double[]> times, int column) => times.Select(it => it[column]).Order().ElementAt(Starts / 2);

    static double[] Start(string folder)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
        if (OperatingSystem.IsLinux())
            foreach (var (name, value) in ((string, string)[])[
                ("SDL_VIDEO_DRIVER", "offscreen"), ("SDL_AUDIO_DRIVER", "dummy"), ("GALLIUM_NOOP", "1"), ("GALLIUM_THREAD", "0")
            ])
                start.Environment[name] = value;
        // This clock runs the same in all processes.
        foreach (string word in (string[])["speed", "start", folder, Stopwatch.GetTimestamp().ToString(CultureInfo.InvariantCulture)])
            start.ArgumentList.Add(word);
        using var game = Process.Start(start)!;
        string said = game.StandardOutput.ReadToEnd();
        return Array.ConvertAll(said.TrimEnd().Split('\n')[^1].Split(' '), static word => double.Parse(word, CultureInfo.InvariantCulture));
    }

    /// <summary>In the process of its own: starts the game, says when its name and its menu were shown, and leaves.</summary>
    public static void Play(string folder, long start)
    {
        double name = 0;
        string drawn = "";
        var host = new Host(new SkeinvaleGame(), "Skeinvale", new LaunchOptions { Saves = folder })
        {
            Icon = "pictures/items/Item_NoHat.webp",
            Shown = session =>
            {
                double now = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                if (name == 0) name = now;
                // A scene changes after the frame's picture.
                if (drawn == LevelList.MainMenu.SceneName)
                {
                    ProfileController.Instance!.UnlockKitchen();
                    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name} {now}"));
                    session.IsQuitting = true;
                }
                drawn = Scenes.Current;
                // Here no monitor sets the pace.
                Thread.Sleep(16);
            }
        };
        host.Run();
    }
}
