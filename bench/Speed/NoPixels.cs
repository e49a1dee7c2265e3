using System.Runtime.InteropServices;

namespace Skeinvale.Bench;

/// <summary>
/// Has the driver draw nothing where it can be told so: without a graphics card the pixels would take longer than all the rest, which is
/// ours.
/// </summary>
static class NoPixels
{
    /// <summary>Before the first window opens: the driver looks only then.</summary>
    public static void Wanted()
    {
        if (!OperatingSystem.IsLinux()) return;
        // What .NET sets stays within .NET.
        SetVariable("GALLIUM_NOOP", "1", 1);
        SetVariable("GALLIUM_THREAD", "0", 1);
    }

    /// <summary>Bytes in memory that are the code of a driver which draws without a card. Players don't have it.</summary>
    public static long DriverCode()
    {
        if (!File.Exists("/proc/self/smaps")) return 0;
        long all = 0;
        bool isDriver = false;
        foreach (var line in File.ReadLines("/proc/self/smaps"))
            if (line.Contains('-') && line.IndexOf('-') < line.IndexOf(' '))
                isDriver = line.Contains("LLVM") || line.Contains("_dri.so") || line.Contains("gallium");
            else if (isDriver && line.StartsWith("Rss:")) all += long.Parse(line[4..^2]) * 1024;
        return all;
    }

    [DllImport("libc", EntryPoint = "setenv")]
    static extern int SetVariable(
        [MarshalAs(UnmanagedType.LPUTF8Str)] string name,
        [MarshalAs(UnmanagedType.LPUTF8Str)] string value,
        int replaces);
}
