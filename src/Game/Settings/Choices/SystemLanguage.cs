namespace Skeinvale;

/// <summary>A language by the number under which it is saved.</summary>
public enum SystemLanguage
{
    Chinese = 6, Dutch = 9, English = 10, French = 14, German = 15, Italian = 21, Japanese = 22, Polish = 27,
    Portuguese = 28, Russian = 30, Spanish = 34, Turkish = 37, ChineseSimplified = 40,
}
