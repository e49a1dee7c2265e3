using System.Buffers.Binary;
using System.Globalization;
using System.IO.Compression;
using System.Text;

namespace Skeinvale.Engine;

/// <summary>Brings a save file to disk and back: written beside the old one and put in its place whole. A <see cref="SaveKeeper"/> keeps a second one.</summary>
internal sealed class SaveStore(string path, bool compressed, SaveKeeper keeper)
{
    /// <summary>Grows when older games could no longer read the files.</summary>
    const int Format = 1;
    const string Mark = "skeinvale-save";
    const int LongestHeader = 60;

    enum Found { Nothing, Good, Bad }

    /// <summary>Reading changes nothing on disk; a damaged file is mended by the next write.</summary>
    public SaveContent Read()
    {
        if (Load(path, out var content) != Found.Bad) return content;
        bool hasCopy = Load(path + SaveKeeper.Ending, out var copy) == Found.Good;
        Log.Warn($"{Path.GetFileName(path)} is damaged: {(hasCopy ? "its copy" : "what can be read of it")} is used.");
        return hasCopy ? copy : content;
    }

    public void Write(SaveContent content) => Guarded(() =>
    {
        const string beside = ".new", damaged = ".damaged";
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        if (Load(path, out _) == Found.Bad) File.Copy(path, path + damaged, overwrite: true);
        var bytes = Pack(content.ToText());
        File.WriteAllBytes(path + beside, bytes);
        File.Move(path + beside, path, overwrite: true);
        keeper.Keep(path, bytes);
    });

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
        byte[] bytes = [];
        try { Guarded(() => bytes = File.ReadAllBytes(path)); }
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
    public static void Guarded(Action work)
    {
        try { work(); }
        catch (UnauthorizedAccessException error) { throw new IOException(error.Message, error); }
    }
}
