namespace Skeinvale.Engine.Tests;

public class ThinnerTests
{
    const float Blur = 0.1f;
    const uint Lagoon = 0x1f9e9b;

    public static TheoryData<string, Mesh> Shapes()
    {
        var kit = new MeshKit(1);
        return new()
        {
            { "ball", kit.Ball(3).Paint(Lagoon) },
            { "box", kit.Box(6, 3, 4, 0.8f).Paint(Lagoon) },
            { "bowl", kit.Lathe((0, 0), (2, 0.3f), (4, 3), (3.8f, 3), (1.9f, 0.6f), (0, 0.4f)).Paint(Lagoon) },
            { "handle", kit.Sweep(0.4f, new(0, 0, 0), new(2, 3, 0), new(5, 3, 1), new(6, 0, 0)).Paint(Lagoon) },
            { "two materials", new Mesh()
                .Add(kit.Ball(2).Paint(Lagoon)).NextSlot()
                .Add(kit.Box(3, 3, 3, 0.5f).Paint(0xff0000), new(5, 0, 0))
            },
        };
    }

    [Theory, MemberData(nameof(Shapes))]
    public void Fewer_triangles_show_the_same_shape(string name, Mesh mesh)
    {
        var thin = new Thinner().Thin(mesh, 1, Blur);
        Assert.True(thin.TriangleCount < 0.8f * mesh.TriangleCount,
            $"{name}: {thin.TriangleCount} of {mesh.TriangleCount} triangles are left");
        Assert.Equal(mesh.Slots.Count, thin.Slots.Count);
        Assert.All(mesh.Vertices, corner => Assert.InRange(Distance(thin, corner.Position), 0, 3 * Blur));
    }

    [Fact]
    public void A_label_stays_before_the_tin_it_is_on()
    {
        var kit = new MeshKit(1);
        uint label = 0xff0000;
        var tin = new Mesh()
            .Add(kit.Turned((0, 0), (3.1f, 0), (3.1f, 8), (0, 8)).Paint(0x808080))
            .Add(kit.Turned((3.14f, 1), (3.14f, 7)).Paint(label));
        var thin = new Thinner().Thin(tin, 2, 0.2f);
        for (float angle = 0.01f; angle < MathF.Tau; angle += 0.05f)
        {
            var towards = new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
            Assert.True(FirstHit(thin, towards * 10 + new Vector3(0, 4, 0), -towards) == Color.Hex(label).Linear,
                $"the tin shows through at {angle}; {thin.TriangleCount} of {tin.TriangleCount}");
        }
    }

    [Fact]
    public void Stripes_that_are_dyed_apart_keep_their_edges()
    {
        var whole = new MeshKit(1).Turned((3, 0), (2.6f, 2), (2.2f, 4), (1.8f, 6)).Paint(0xffffff);
        var sock = new Mesh().Add(Stripe(isMiddle: false)).NextSlot().Add(Stripe(isMiddle: true));
        var thin = new Thinner().Thin(sock, 2, 0.5f);
        var heights = thin.Triangles[thin.Slots[1]..].ConvertAll(corner => thin.Vertices[corner].Position.Y);
        Assert.Equal((2f, 4f), (heights.Min(), heights.Max()));

        Mesh Stripe(bool isMiddle)
        {
            var stripe = new Mesh();
            stripe.Vertices.AddRange(whole.Vertices);
            for (int i = 0; i < whole.Triangles.Count; i += 3)
                if ((whole.Corner(i).Position + whole.Corner(i + 1).Position + whole.Corner(i + 2).Position).Y / 3 is > 2 and < 4
                    == isMiddle)
                    stripe.Triangles.AddRange(whole.Triangles[i..(i + 3)]);
            return stripe;
        }
    }

    static Vector3 FirstHit(Mesh mesh, Vector3 from, Vector3 along)
    {
        float nearest = float.MaxValue;
        var color = Vector3.Zero;
        for (int i = 0; i < mesh.Triangles.Count; i += 3)
        {
            Vector3 a = mesh.Corner(i).Position - from, b = mesh.Corner(i + 1).Position - from, c = mesh.Corner(i + 2).Position - from,
                face = Vector3.Cross(b - a, c - a);
            float far = Vector3.Dot(a, face) / Vector3.Dot(along, face);
            var hit = along * far;
            if (!(far > 0 && far < nearest) || Vector3.Dot(Vector3.Cross(b - a, hit - a), face) < 0
                || Vector3.Dot(Vector3.Cross(c - b, hit - b), face) < 0 || Vector3.Dot(Vector3.Cross(a - c, hit - c), face) < 0)
                continue;
            (nearest, color) = (far, mesh.Corner(i).Color);
        }
        return color;
    }

    /// <summary>How far a point is from the surface.</summary>
    static float Distance(Mesh mesh, Vector3 point)
    {
        float nearest = float.MaxValue;
        for (int i = 0; i < mesh.Triangles.Count; i += 3)
        {
            Vector3 a = mesh.Corner(i).Position, b = mesh.Corner(i + 1).Position, c = mesh.Corner(i + 2).Position;
            var face = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            var foot = point - face * Vector3.Dot(point - a, face);
            bool isInside = Vector3.Dot(Vector3.Cross(b - a, foot - a), face) >= 0
                && Vector3.Dot(Vector3.Cross(c - b, foot - b), face) >= 0 && Vector3.Dot(Vector3.Cross(a - c, foot - c), face) >= 0;
            nearest = MathF.Min(nearest,
                isInside ? Vector3.Distance(point, foot) : MathF.Min(ToLine(a, b), MathF.Min(ToLine(b, c), ToLine(c, a))));
        }
        return nearest;

        float ToLine(Vector3 from, Vector3 to) =>
            Vector3.Distance(point,
                Vector3.Lerp(from, to, Math.Clamp(Vector3.Dot(point - from, to - from) / Vector3.DistanceSquared(from, to), 0, 1)));
    }
}
