using System.Text;

namespace Skeinvale;

/// <summary>The finished cases in a file of comma-separated values, two rows each.</summary>
sealed class MappingResults(string folder)
{
    const string Header = "mapping,tuning,caseIndex,input,surfaceTilt,cameraYaw,cameraPitch,upX,upY,upZ,camFwdX,camFwdY,camFwdZ,camUpX,"
        + "camUpY,camUpZ,camRightX,camRightY,camRightZ,"
        + "dotCamUpUp,dotCamFwdUp,dotCamRightUp,rawX,rawY,rawZ,expectedX,expectedY,expectedZ,correction,expectedAngle,reference";

    readonly string file = Path.Combine(folder, "calibration.csv");

    string[] Lines => File.Exists(file) ? File.ReadAllLines(file) : [];

    /// <summary>Each once, in the file's order.</summary>
    public List<MappingCase> Load() => [.. Lines.Select(MappingCase.Read).OfType<MappingCase>().DistinctBy(static it => it.Key)];

    /// <summary>Takes the place of what the file said of this case. Killed on the way, it leaves the old file as it was.</summary>
    /// <returns>Why it could not be written; null when it was.</returns>
    public string? Save(MappingCase done, params ReadOnlySpan<string> rows)
    {
        try
        {
            Directory.CreateDirectory(folder);
            string[] kept = Lines is { Length: > 0 } known
                ? Array.FindAll(known, line => MappingCase.Read(line)?.Key != done.Key)
                : [Header];
            string fresh = file + ".new";
            using (var stream = File.Create(fresh))
            {
                stream.Write(Encoding.UTF8.GetBytes(string.Join('\n', [.. kept, .. rows, ""])));
                stream.Flush(flushToDisk: true);
            }
            File.Move(fresh, file, overwrite: true);
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return error.Message;
        }
    }
}
