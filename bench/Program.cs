using BenchmarkDotNet.Running;

namespace Skeinvale.Bench;

static class Start
{
    static void Main(string[] arguments)
    {
        if (arguments is ["sounds", var folder, ..]) SoundSheet.Write(folder, arguments.ElementAtOrDefault(2) ?? "");
        else BenchmarkSwitcher.FromAssembly(typeof(Start).Assembly).Run(arguments);
    }
}
