namespace Skeinvale;

/// <summary>Many like things, set out by somebody who had the time. Their names count from 1.</summary>
public static class SetOut
{
    public static void AddRow(this Stage stage, string name, int count, Vector3 from, Vector3 step, Func<int, Template<RigidBody>> what,
        float turn = 0, float turnEach = 0)
    {
        for (int i = 0; i < count; i++) stage.Add(what(i), $"{name} {i + 1}", from + step * i, turn + turnEach * i);
    }

    /// <summary>Around something, all with their backs to the outside.</summary>
    public static void AddRing(this Stage stage, string name, int count, Vector3 middle, float radius,
        Func<int, Template<RigidBody>> what, float turn = 0)
    {
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / count);
            stage.Add(what(i), $"{name} {i + 1}", middle + new Vector3(sin, 0, cos) * radius, i * 360f / count + turn);
        }
    }

    /// <summary>A wall that ends in a point: each row has one less than the row below.</summary>
    public static void AddPyramid(this Stage stage, string name, int lowest, Vector3 across, float high,
        Func<int, Template<RigidBody>> what)
    {
        int count = 0;
        for (int row = 0; row < lowest; row++)
            for (int i = 0; i < lowest - row; i++)
                stage.Add(what(count), $"{name} {++count}", across * (i - (lowest - row - 1) / 2f) + new Vector3(0, row * high, 0));
    }
}
