using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Loader;

namespace Skeinvale.Engine;

/// <summary>
/// Compiles the game's code on a thread of its own while the first menu is looked at. Left to itself the runtime would compile each method
/// as it is first needed, and the loading picture would stand still for it.
/// </summary>
static class EarlyCompiler
{
    /// <summary>The engine comes on a thread of its own.</summary>
    public static void Start(Assembly game) => Aside(() =>
    {
        // The notes end here: else the next start would compile all of this, too, and the menu would wait for it.
        AssemblyLoadContext.Default.StartProfileOptimization(null);
        Aside(() => Compile(game));
        Compile(typeof(Session).Assembly);
        Compile(typeof(Jitter2.World).Assembly);
    });

    static void Aside(Action work) =>
        new Thread(work.Invoke) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "early compiler" }.Start();

    /// <summary>
    /// The runtime notes in this folder what a start needs, and the next time compiles it just before, on a thread of its own. It takes no
    /// notes that are damaged or about another version of the game.
    /// </summary>
    public static void LearnFrom(string folder)
    {
        AssemblyLoadContext.Default.SetProfileOptimizationRoot(folder);
        AssemblyLoadContext.Default.StartProfileOptimization(".start");
    }

    const string Trimmed = "Code that was trimmed away needs no compiling.";

    [UnconditionalSuppressMessage("Trimming", "IL2026", Justification = Trimmed)]
    [UnconditionalSuppressMessage("Trimming", "IL2065", Justification = Trimmed)]
    [UnconditionalSuppressMessage("Trimming", "IL2075", Justification = Trimmed)]
    static void Compile(Assembly part)
    {
        const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public
            | BindingFlags.NonPublic;
        foreach (var type in part.GetTypes())
            foreach (var method in type.GetMethods(Own))
                if (HasCode(method) && !method.ContainsGenericParameters) RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }

    /// <summary>What is abstract has none, and what a delegate does is the runtime's own.</summary>
    static bool HasCode(MethodInfo method) =>
        !method.IsAbstract && (method.MethodImplementationFlags & MethodImplAttributes.CodeTypeMask) == MethodImplAttributes.IL;
}
