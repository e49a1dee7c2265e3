namespace Skeinvale.Engine.Tests;

public sealed class ShardsTests
{
    static readonly Dictionary<string, Func<MeshKit, Mesh>> shapes = new()
    {
        ["box"] = kit => kit.Box(4, 3, 2, 0.5f),
        ["ball"] = kit => kit.Ball(2),
        ["cup"] = kit => kit.Lathe((0, 0), (2, 0), (2.4f, 3), (2, 3.2f), (1.8f, 0.4f), (0, 0.3f)),
        ["plate and ball"] = kit => kit.Box(6, 0.3f, 6).Add(kit.Ball(1), new(0, 3, 0)),
    };

    public static TheoryData<string, int> All()
    {
        var all = new TheoryData<string, int>();
        foreach (var name in shapes.Keys)
            foreach (int count in new[] { 2, 5, 9 }) all.Add(name, count);
        return all;
    }

    [Theory, MemberData(nameof(All))]
    public void Shards_are_closed_and_together_make_the_whole(string name, int count)
    {
        var whole = new Model($"{name} to break", shapes[name]);
        var pieces = new Shards(whole, count).Pieces;
        Assert.Equal(count, pieces.Length);
        for (int detail = 0; detail < Model.Details; detail++)
        {
            float volume = 0, wanted = Measure(whole.At(detail)).Volume;
            foreach (var piece in pieces)
            {
                var (own, open) = Measure(piece.At(detail));
                Assert.True(own > 0, "a shard is empty or inside out");
                Assert.InRange(open, 0, 0.01f);
                volume += own;
            }
            Assert.InRange(volume / wanted, 0.998f, 1.002f);
        }
    }

    /// <summary>The faces of a closed shape look in all directions alike: together they point nowhere.</summary>
    static (float Volume, float Open) Measure(Mesh mesh)
    {
        float volume = 0;
        var faces = Vector3.Zero;
        for (int i = 0; i < mesh.Triangles.Count; i += 3)
        {
            Vector3 a = mesh.Vertices[mesh.Triangles[i]].Position,
                b = mesh.Vertices[mesh.Triangles[i + 1]].Position,
                c = mesh.Vertices[mesh.Triangles[i + 2]].Position;
            volume += Vector3.Dot(a, Vector3.Cross(b, c)) / 6;
            faces += Vector3.Cross(b - a, c - a) / 2;
        }
        return (volume, faces.Length());
    }
}
