using System.Buffers.Binary;
using System.Globalization;
using System.IO.Compression;
using System.Numerics;
using System.Text;

namespace Skeinvale.Engine;

/// <summary>Brings a save file to disk and back so that there is always a whole one: written beside the old, flushed, swapped, the last good one kept.</summary>
internal sealed class SaveStore(string path, bool compressed = true)
{
    /// <summary>Grows when older games could no longer read the files.</summary>
    const int Format = 1;
    const string Mark = "skeinvale-save";
    const int LongestHeader = 60;

    const string New = ".new", Kept = ".kept", Damaged = ".damaged";

    /// <summary>What stands in the main place; it decides what a write does with it.</summary>
    enum Found { Nothing, Good, Bad }

    public bool Exists => File.Exists(path) || File.Exists(path + Kept) || Load(path + New, out _) == Found.Good;

    /// <summary>Reading changes nothing on disk; an interrupted swap or a damaged file is mended by the next write.</summary>
    public SaveContent Read() => Guarded(() =>
    {
        var main = Load(path, out var content);
        if (main == Found.Good) return content;
        // The moment between the two moves of a swap: the new one is whole, and there is no main one.
        if (main == Found.Nothing && Load(path + New, out var next) == Found.Good) return next;
        if (Load(path + Kept, out var kept) == Found.Good)
        {
            if (main == Found.Bad) Log.Warn($"{Path.GetFileName(path)} was damaged: the one saved before it is used.");
            return kept;
        }
        if (main == Found.Bad) Log.Warn($"{Path.GetFileName(path)} was damaged: what can be read of it is used.");
        return content;
    });

    public void Write(SaveContent content) => Guarded(() =>
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var main = Load(path, out _);
        if (main == Found.Nothing && Load(path + New, out _) == Found.Good) File.Move(path + New, path);
        using (var file = new FileStream(path + New, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            file.Write(Pack(content.ToText()));
            file.Flush(flushToDisk: true);
        }
        if (File.Exists(path)) File.Move(path, path + (main == Found.Bad ? Damaged : Kept), overwrite: true);
        File.Move(path + New, path);
        return true;
    });

    /// <summary>The main one goes last: until then the file is simply still there.</summary>
    public void Delete() => Guarded(() =>
    {
        if (!Directory.Exists(Path.GetDirectoryName(path))) return false;
        File.Delete(path + New);
        File.Delete(path + Kept);
        File.Delete(path);
        return true;
    });

    public static void DeleteFolder(string folder) => Guarded(() =>
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        return true;
    });

    public void MoveTo(string to) => Guarded(() =>
    {
        if (!File.Exists(path)) Write(Read());
        File.Delete(path + New);
        File.Delete(path + Kept);
        File.Move(path, to);
        return true;
    });

    public static IReadOnlyList<string> List(string folder, string extension)
    {
        var names = new SortedSet<string>(StringComparer.Ordinal);
        if (!Directory.Exists(folder)) return [];
        foreach (var file in Directory.EnumerateFiles(folder))
        {
            var name = Path.GetFileName(file);
            foreach (var ending in (ReadOnlySpan<string>)[New, Kept])
                if (name.EndsWith(ending, StringComparison.Ordinal)) name = name[..^ending.Length];
            if (!name.EndsWith(extension, StringComparison.Ordinal)) continue;
            if (new SaveStore(Path.Combine(folder, name)).Exists) names.Add(name[..^extension.Length]);
        }
        return [.. names];
    }

    byte[] Pack(string text)
    {
        var body = Encoding.UTF8.GetBytes(text);
        if (compressed)
        {
            using var packed = new MemoryStream();
            using (var packer = new BrotliStream(packed, CompressionLevel.Fastest)) packer.Write(body);
            body = packed.ToArray();
        }
        string header = $"{Mark} {Format.ToString(CultureInfo.InvariantCulture)} {(compressed ? "packed" : "plain")}";
        return [.. Encoding.ASCII.GetBytes($"{header} {Check(header, body):x8}\n"), .. body];
    }

    /// <summary>Reads one of the files. Of a bad one the content is what could still be made out.</summary>
    static Found Load(string path, out SaveContent content)
    {
        content = new SaveContent();
        byte[] bytes;
        try { bytes = File.ReadAllBytes(path); }
        catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException) { return Found.Nothing; }

        int headerEnd = bytes.AsSpan(0, Math.Min(bytes.Length, LongestHeader)).IndexOf((byte)'\n');
        var header = Encoding.ASCII.GetString(bytes, 0, Math.Max(headerEnd, 0));
        var body = bytes.AsSpan(headerEnd + 1);
        int checkAt = header.LastIndexOf(' ');
        bool isWhole = checkAt > 0 && header[(checkAt + 1)..] == Check(header[..checkAt], body).ToString("x8", CultureInfo.InvariantCulture);
        var words = header.Split(' ');
        // The first two words and the check hold for every format to come, so a damaged number is not taken for a newer game's.
        if (isWhole && words[0] == Mark && int.Parse(words[1], CultureInfo.InvariantCulture) > Format)
            throw new IOException($"{Path.GetFileName(path)} was saved by a newer version of the game. It stays as it is.");
        content = SaveContent.Parse(Encoding.UTF8.GetString(header.Contains("packed") ? Unpack(body) : body));
        return isWhole ? Found.Good : Found.Bad;
    }

    /// <summary>As far as it goes.</summary>
    static ReadOnlySpan<byte> Unpack(ReadOnlySpan<byte> packed)
    {
        using var unpacker = new BrotliStream(new MemoryStream(packed.ToArray()), CompressionMode.Decompress);
        using var body = new MemoryStream();
        try { unpacker.CopyTo(body); }
        catch (Exception error) when (error is InvalidDataException or InvalidOperationException) { }
        return body.GetBuffer().AsSpan(0, (int)body.Length);
    }

    static uint Check(string header, ReadOnlySpan<byte> body)
    {
        uint check = uint.MaxValue;
        foreach (char letter in header) check = BitOperations.Crc32C(check, (byte)letter);
        for (; body.Length >= 8; body = body[8..]) check = BitOperations.Crc32C(check, BinaryPrimitives.ReadUInt64LittleEndian(body));
        foreach (byte left in body) check = BitOperations.Crc32C(check, left);
        return ~check;
    }

    /// <summary>A folder that may not be touched is one more kind of <see cref="IOException"/>, so that callers have one to expect.</summary>
    static T Guarded<T>(Func<T> work)
    {
        try { return work(); }
        catch (UnauthorizedAccessException error) { throw new IOException(error.Message, error); }
    }
}
