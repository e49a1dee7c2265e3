namespace Skeinvale;

/// <summary>
/// Somebody else's work that the game is built on. The words of each licence lie beside the game, in the folder "licences".
/// </summary>
/// <param name="Home">Where one reads more about it.</param>
/// <param name="Packages">In which it comes.</param>
public sealed record Helper(string Name, string By, string Licence, string Home, params string[] Packages)
{
    /// <summary>In every copy of the game.</summary>
    public static readonly Helper[] InTheGame =
    [
        new(".NET", "Microsoft, the .NET Foundation and contributors", "MIT", "https://dotnet.microsoft.com"),
        new("SDL", "Sam Lantinga and contributors", "zlib", "https://www.libsdl.org", "ppy.SDL3-CS"),
        new("SDL3-CS", "ppy Pty Ltd", "MIT", "https://github.com/ppy/SDL3-CS", "ppy.SDL3-CS"),
        new("Silk.NET",
            "Ultz Limited, the .NET Foundation and contributors",
            "MIT", "https://dotnet.github.io/Silk.NET", "Silk.NET.OpenGL"),
        new("Jitter Physics 2", "Thorben Linneweber and contributors", "MIT", "https://jitterphysics.com", "Jitter2"),
        new("SkiaSharp, HarfBuzzSharp", "Microsoft, Xamarin and contributors", "MIT", "https://github.com/mono/SkiaSharp", "SkiaSharp",
            "HarfBuzzSharp", "SkiaSharp.NativeAssets.Linux.NoDependencies", "HarfBuzzSharp.NativeAssets.Linux"),
        new("Skia", "Google and the Skia authors", "BSD 3-Clause", "https://skia.org", "SkiaSharp"),
        new("HarfBuzz", "the HarfBuzz authors", "Old MIT", "https://harfbuzz.github.io", "HarfBuzzSharp"),
        new("Inter",
            "Rasmus Andersson and the Inter Project Authors",
            "SIL Open Font License 1.1", "https://rsms.me/inter", "Avalonia.Fonts.Inter"),
        new("Avalonia.Fonts.Inter", "the AvaloniaUI Project", "MIT", "https://avaloniaui.net", "Avalonia.Fonts.Inter"),
    ];

    /// <summary>They saw to it that it works.</summary>
    public static readonly Helper[] InTheWorkshop =
    [
        new("xUnit.net", "the .NET Foundation and contributors", "Apache 2.0", "https://xunit.net", "xunit.v3"),
        new("CsCheck", "Anthony Lloyd", "Apache 2.0", "https://github.com/AnthonyLloyd/CsCheck", "CsCheck"),
        new("BenchmarkDotNet", "the .NET Foundation and contributors", "MIT", "https://benchmarkdotnet.org", "BenchmarkDotNet"),
        new("Roslyn", "the .NET Foundation and contributors", "MIT", "https://github.com/dotnet/roslyn",
            "Microsoft.CodeAnalysis.CSharp.Scripting"),
    ];
}
