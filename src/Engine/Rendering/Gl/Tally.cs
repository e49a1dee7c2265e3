namespace Skeinvale.Engine;

/// <summary>Counts the meshes' draw calls and triangles of one picture, each way of drawing for itself.</summary>
internal sealed class Tally
{
    readonly int[] calls = new int[Ways], triangles = new int[Ways];

    const int Shadows = 0, Ways = (int)MeshPass.CutCarry + 2;

    /// <summary>What is counted now is drawn into the shadow map.</summary>
    public bool IsShadow { get; set; }

    /// <summary>Shaders and meshes made since the game began. None should come in play: each holds up a frame.</summary>
    public int Compiled { get; set; }
    public int Uploaded { get; set; }

    public int Calls => calls.Sum();
    public int Triangles => triangles.Sum();

    public void Clear()
    {
        Array.Clear(calls);
        Array.Clear(triangles);
    }

    public void Add(MeshPass way, int more)
    {
        int index = IsShadow ? Shadows : (int)way + 1;
        calls[index]++;
        triangles[index] += more;
    }

    public override string ToString()
    {
        var parts = new List<string>();
        for (int i = 0; i < Ways; i++)
            if (calls[i] > 0) parts.Add($"{(i == Shadows ? "Shadow" : ((MeshPass)(i - 1)).ToString())} {calls[i]}/{triangles[i] / 1000}k");
        return string.Join(", ", parts);
    }
}
