namespace Skeinvale.Engine.Tests;

public sealed class MeshKitTests
{
    static readonly Dictionary<string, Func<MeshKit, Mesh>> shapes = new()
    {
        ["rounded box"] = kit => kit.Box(4, 3, 2, 0.5f),
        ["thin board"] = kit => kit.Box(20, 0.08f, 9),
        ["bent box"] = kit => kit.Box(8, 8, 2, 0.9f, (6, 1, 2)).Bend(p => p + Vector3.UnitZ * 0.05f * p.X * p.X),
        ["bent over to the other side"] = kit => kit.Box(8, 2, 5, 0.5f, (6, 1, 1))
            .Bend(p => p with { X = -p.X, Y = p.Y + 0.05f * p.X * p.X }),
        ["pressed onto a ball"] = kit => kit.Box(3, 3, 3, 0.5f).Bend(p => 2 * Vector3.Normalize(p)),
        ["ball"] = kit => kit.Ball(2),
        ["pot turned on the lathe"] = kit => kit.Lathe((0, 0), (2, 0), (2.4f, 3), (2, 3.2f), (1.8f, 0.4f), (0, 0.3f)),
        ["disc"] = kit => kit.Turned((0, 0), (3, 0), (3, 0.5f), (0, 0.5f)),
        ["handle"] = kit => kit.Sweep(t => 0.3f + 0.2f * t, new(0, 0, 0), new(0, 3, 0), new(2, 4, 0)),
        ["star"] = kit => kit.Plate(Outline.Star, 2, 0.6f),
        ["heart"] = kit => kit.Plate(Outline.Heart, 2, 0.6f),
        ["mirrored and turned"] = kit => new Mesh().Add(kit.Box(4, 3, 2, 0.5f).Mirror(), new(1, 2, 3), new(30, 40, 50), 0.5f),
    };

    public static TheoryData<string, float> All()
    {
        var all = new TheoryData<string, float>();
        foreach (var name in shapes.Keys)
            foreach (float roundness in new[] { 1, 0.5f, 0.25f }) all.Add(name, roundness);
        return all;
    }

    [Theory, MemberData(nameof(All))]
    public void Every_shape_is_closed_and_faces_outward_at_every_detail(string name, float roundness)
    {
        var mesh = shapes[name](new MeshKit(roundness));
        var edges = new Dictionary<(Vector3, Vector3), int>();
        float volume = 0;
        for (int i = 0; i < mesh.Triangles.Count; i += 3)
        {
            Vector3 a = Place(i), b = Place(i + 1), c = Place(i + 2);
            volume += Vector3.Dot(a, Vector3.Cross(b, c)) / 6;
            Count(a, b);
            Count(b, c);
            Count(c, a);
            var face = Vector3.Cross(b - a, c - a);
            var light = mesh.Vertices[mesh.Triangles[i]].Normal;
            Assert.InRange(light.Length(), 0.99f, 1.01f);
            Assert.True(Vector3.Dot(face, light) >= -0.3f * face.Length(), "a corner is lit from behind");
        }
        Assert.True(volume > 0, "the shape is inside out");
        Assert.DoesNotContain(edges, edge => edge.Value != 0);

        Vector3 Place(int corner)
        {
            var p = mesh.Vertices[mesh.Triangles[corner]].Position;
            return new Vector3(MathF.Round(p.X, 3), MathF.Round(p.Y, 3), MathF.Round(p.Z, 3)) + Vector3.Zero;
        }

        // Each edge must be walked as often in one direction as in the other.
        void Count(Vector3 from, Vector3 to)
        {
            if (from == to) return;
            bool forward = from.X != to.X ? from.X < to.X : from.Y != to.Y ? from.Y < to.Y : from.Z < to.Z;
            var edge = forward ? (from, to) : (to, from);
            edges[edge] = edges.GetValueOrDefault(edge) + (forward ? 1 : -1);
        }
    }
}
