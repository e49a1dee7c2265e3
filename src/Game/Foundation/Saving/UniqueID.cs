using System.Security.Cryptography;
using System.Text;

namespace Skeinvale;

/// <summary>
/// By this a saved room knows a thing again. What a room is built with has its id from the names on the way to it;
/// what comes into being while playing gets a new one, or the one it was saved with.
/// </summary>
public sealed class UniqueID : Component
{
    string? uniqueId;
    bool forcedID;

    public string ID => uniqueId ??= new Guid(MD5.HashData(Encoding.UTF8.GetBytes(Object.SavedPath))).ToString();

    public void GenerateNewID()
    {
        if (!forcedID) uniqueId = Guid.NewGuid().ToString();
    }

    /// <summary>It keeps this one, whatever sets it up later.</summary>
    public void ForceID(string id) => (uniqueId, forcedID) = (id, true);

    /// <summary>Empty, and an error, for a thing without one: it cannot come back.</summary>
    public static string Of(Component thing)
    {
        if (thing.Object.Get<UniqueID>() is { } own) return own.ID;
        Log.Error($"{thing.GetType().Name} {thing.Object.Name} has no uniqueID", thing);
        return "";
    }
}
