using System.Text;

namespace Skeinvale.Engine;

/// <summary>Decides which names typed by players can name a file, on every system alike: saves travel.</summary>
internal static class SaveName
{
    /// <summary>File systems allow 255 bytes; the rest is for our endings.</summary>
    const int MostBytes = 200;
    const string Forbidden = "/\\:*?\"<>|";

    static readonly string[] devices = ["CON", "PRN", "AUX", "NUL", "CONIN$", "CONOUT$", "COM", "LPT"];

    public static bool TryName(string typed, out string name)
    {
        name = typed.Trim();
        if (name.Length == 0 || name[0] == '.' || name[^1] == '.' || Encoding.UTF8.GetByteCount(name) > MostBytes) return false;
        for (int i = 0; i < name.Length; i++)
        {
            if (char.IsControl(name[i]) || Forbidden.Contains(name[i])) return false;
            // Half a character has no bytes of its own: two such names would meet in one file.
            if (char.IsHighSurrogate(name[i]) && i + 1 < name.Length && char.IsLowSurrogate(name[i + 1])) i++;
            else if (char.IsSurrogate(name[i])) return false;
        }
        return !IsDevice(name.AsSpan());
    }

    /// <summary>Some systems take these for devices, also with an extension behind and a number.</summary>
    static bool IsDevice(ReadOnlySpan<char> name)
    {
        int dot = name.IndexOf('.');
        var stem = (dot < 0 ? name : name[..dot]).TrimEnd();
        foreach (var device in devices)
        {
            if (!stem.StartsWith(device, StringComparison.OrdinalIgnoreCase)) continue;
            bool isNumbered = device is "COM" or "LPT";
            if (isNumbered ? stem.Length == 4 && "0123456789¹²³".Contains(stem[3]) : stem.Length == device.Length) return true;
        }
        return false;
    }
}
