using System.Globalization;

namespace Skeinvale;

/// <summary>How a surface is tilted, and from where one looks at it. In degrees.</summary>
readonly record struct MappingCase(float SurfaceTilt, float CameraYaw, float CameraPitch)
{
    /// <summary>A surface that the camera hardly sees from above tells nothing.</summary>
    const float LeastSeen = -0.15f;

    public string Key => string.Create(CultureInfo.InvariantCulture, $"{SurfaceTilt:F1}|{CameraYaw:F1}|{CameraPitch:F1}");
    public string Describe() =>
        string.Create(CultureInfo.InvariantCulture, $"tilt {SurfaceTilt:F0}   camYaw {CameraYaw:F0}   camPitch {CameraPitch:F0}");

    public Quaternion Surface => Turn.Angles(SurfaceTilt, 0, 0);
    public Quaternion Camera => Turn.Angles(CameraPitch, CameraYaw, 0);

    /// <summary>The same for the same seed.</summary>
    public static List<MappingCase> Draw(int count, int seed)
    {
        var dice = new Random(seed);
        var cases = new List<MappingCase>();
        while (cases.Count < count)
        {
            var drawn = new MappingCase(180 * dice.NextSingle(), 360 * dice.NextSingle(), 140 * dice.NextSingle() - 70);
            if (Vector3.Dot(Vector3.Transform(Vector3.UnitY, drawn.Surface), Vector3.Transform(Vector3.UnitZ, drawn.Camera)) < LeastSeen)
                cases.Add(drawn);
        }
        return cases;
    }

    /// <summary>Null for the header, and for a line that somebody damaged.</summary>
    public static MappingCase? Read(string line)
    {
        var fields = line.Split(',');
        return fields.Length > 6 && Number(fields[4], out float tilt) && Number(fields[5], out float yaw)
            && Number(fields[6], out float pitch)
            ? new(tilt, yaw, pitch)
            : null;

        static bool Number(string text, out float number) =>
            float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
    }
}
