using System.Reflection.Metadata;

[assembly: MetadataUpdateHandler(typeof(Skeinvale.Engine.CodeEdits))]

namespace Skeinvale.Engine;

/// <summary>Under "dotnet watch" the code of a running game changes; that is true for every game in the process.</summary>
static class CodeEdits
{
    static int count;

    /// <summary>Grows with every edit.</summary>
    public static int Count => Volatile.Read(ref count);

    /// <summary>Called by the runtime, on a thread of its own.</summary>
    internal static void UpdateApplication(Type[]? _) => Interlocked.Increment(ref count);
}
