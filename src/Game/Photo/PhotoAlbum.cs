using System.Globalization;

namespace Skeinvale;

/// <summary>Puts photos among the player's own pictures, each into a file of its own, and says where.</summary>
public static class PhotoAlbum
{
    public static string Folder => Path.Combine(App.PicturesFolder, "Skeinvale");

    /// <summary>The game goes on meanwhile, and whoever has left the photo by then is told all the same.</summary>
    public static void Keep(Task<byte[]> picture)
    {
        if (Scenes.Find<HouseNotice>() is { } house) house.Run(Keeping(house, Keep(picture, Folder, Time.Date)));
    }

    static IEnumerator<Wait> Keeping(HouseNotice house, Task<string> kept)
    {
        var onItsWay = house.Object.Add("picture").Add<PictureOnItsWay>(it => it.kept = kept);
        yield return kept;
        onItsWay.Object.Destroy();
        if (kept.IsCompletedSuccessfully) house.Tell(string.Format(CultureInfo.InvariantCulture, Texts.Get("Photo_Kept"), kept.Result));
        else
        {
            Log.Warn($"The picture was not kept: {kept.Exception?.GetBaseException().Message}");
            house.Tell(string.Format(CultureInfo.InvariantCulture, Texts.Get("Photo_Not Kept"), Folder));
        }
    }

    /// <summary>Tells where it lies. What goes wrong leaves no half picture.</summary>
    static async Task<string> Keep(Task<byte[]> picture, string folder, DateTime taken)
    {
        var png = await picture.ConfigureAwait(false);
        var name = Path.Combine(folder, taken.ToString("'Skeinvale' yyyy-MM-dd HH.mm.ss", CultureInfo.InvariantCulture));
        Directory.CreateDirectory(folder);
        for (int copy = 1; ; copy++)
        {
            var file = copy == 1 ? $"{name}.png" : $"{name} ({copy}).png";
            if (!File.Exists(file) && TryWrite(file, png)) return file;
        }
    }

    /// <summary>False when another picture of the same second has just taken the name.</summary>
    static bool TryWrite(string file, byte[] png)
    {
        FileStream stream;
        try { stream = new FileStream(file, FileMode.CreateNew, FileAccess.Write); }
        catch (IOException) when (File.Exists(file)) { return false; }
        try
        {
            using (stream) stream.Write(png);
            return true;
        }
        catch (IOException)
        {
            File.Delete(file);
            throw;
        }
    }
}

/// <summary>Whoever leaves the game right after the shutter still finds the whole picture.</summary>
sealed class PictureOnItsWay : Component, IApplicationEvents
{
    const int Longest = 2000;       // milliseconds: a disk that does not answer keeps nobody here

    public Task kept = Task.CompletedTask;

    void IApplicationEvents.Quitting()
    {
        if (!Task.WhenAny(kept, Task.Delay(Longest)).Result.Equals(kept))
            Log.Warn("A picture was not kept: the game ended before the disk was ready.");
    }
}
