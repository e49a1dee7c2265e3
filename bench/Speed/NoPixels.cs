using System.Runtime.InteropServices;

namespace Skeinvale.Bench;

/// <summary>Has the driver draw nothing where it can be told so: without a graphics card the pixels would take longer than all the rest, which is ours.</summary>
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

    [DllImport("libc", EntryPoint = "setenv")]
    static extern int SetVariable([MarshalAs(UnmanagedType.LPUTF8Str)] string name, [MarshalAs(UnmanagedType.LPUTF8Str)] string value, int replaces);
}
