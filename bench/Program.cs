using BenchmarkDotNet.Running;

namespace Skeinvale.Bench;

static class Start
{
    static void Main(string[] arguments) => BenchmarkSwitcher.FromAssembly(typeof(Start).Assembly).Run(arguments);
}
