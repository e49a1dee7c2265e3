namespace Skeinvale.Engine.Tests;

public class CastTests
{
    static Mesh Grid(int size, Func<int, int, float> height)
    {
        var mesh = new Mesh();
        for (int z = 0; z <= size; z++)
            for (int x = 0; x <= size; x++) mesh.Vertices.Add(new Vertex { Position = new(x - size / 2f, height(x, z), z - size / 2f) });
        for (int z = 0; z < size; z++)
        {
            for (int x = 0; x < size; x++)
            {
                int a = z * (size + 1) + x, b = a + 1, c = a + size + 1, d = c + 1;
                mesh.Triangles.AddRange([a, c, b, b, c, d]);
            }
        }
        return mesh;
    }

    public static TheoryData<string> Shapes => ["box", "turned box", "ball", "capsule", "hull", "mesh"];

    static Collider Make(string shape, SceneObject it) => shape switch
    {
        "box" => it.Add<BoxCollider>(box => box.Size = new(4, 4, 4)),
        "turned box" => Turned(it).Add<BoxCollider>(box => box.Size = new(4, 4, 4)),
        "ball" => it.Add<SphereCollider>(ball => ball.Radius = 2),
        "capsule" => it.Add<CapsuleCollider>(capsule => (capsule.Radius, capsule.Height) = (2, 8)),
        "hull" => it.Add<MeshCollider>(mesh => (mesh.Mesh, mesh.IsConvex) = (Cube(), true)),
        _ => it.Add<MeshCollider>(mesh => mesh.Mesh = Cube()),
    };

    static SceneObject Turned(SceneObject it)
    {
        it.Transform.LocalAngles = new(0, 90, 0);
        return it;
    }

    static Mesh Cube()
    {
        var mesh = new Mesh();
        for (int i = 0; i < 8; i++)
            mesh.Vertices.Add(new Vertex { Position = new((i & 1) * 4 - 2, (i >> 1 & 1) * 4 - 2, (i >> 2) * 4 - 2) });
        mesh.Triangles.AddRange([
            0, 2, 1, 1, 2, 3, 5, 7, 4, 4, 7, 6, 4, 6, 0, 0, 6, 2, 1, 3, 5, 5, 3, 7, 2, 6, 3, 3, 6, 7, 4, 0, 5, 5, 0, 1
        ]);
        return mesh;
    }

    [Theory]
    [MemberData(nameof(Shapes))]
    public void Rays_and_balls_find_each_shape_from_above_and_miss_beside_it(string shape)
    {
        Collider target = null!;
        using var game = PhysicsRoom.Start(stage => target = Make(shape, stage.Root.Add("target", new(10, 10, 10))));
        foreach (float radius in (float[])[0, 0.3f])
        {
            Assert.True(Physics.CastSphere(new(10, 20, 10), radius, new(0, -3, 0), 30, LayerMask.All, out var hit));
            Assert.Same(target, hit.Collider);
            Assert.InRange(hit.Distance, 7.99f - radius, 8.01f - radius);
            Assert.InRange(hit.Normal.Y, 0.999f, 1.001f);
            Assert.InRange(Vector3.Distance(hit.Point, new(10, 12, 10)), 0, 0.01f);
            Assert.False(Physics.CastSphere(new(10, 20, 10), radius, -Vector3.UnitY, 7.9f - radius, LayerMask.All, out _));
            Assert.False(Physics.CastSphere(new(12.1f + radius, 20, 10), radius, -Vector3.UnitY, 15, LayerMask.All, out _));
        }
        Assert.InRange(Vector3.Distance(target.ClosestPoint(new(10, 15, 10)), new(10, 12, 10)), 0, 0.01f);
        var found = new Collider[4];
        Assert.Equal(1, Physics.OverlapSphere(new(10, 12.9f, 10), 1, LayerMask.All, found));
        Assert.Equal(0, Physics.OverlapSphere(new(10, 13.1f, 10), 1, LayerMask.All, found));
        Assert.Equal(1, Physics.OverlapCapsule(new(5, 12.9f, 10), new(15, 12.9f, 10), 1, LayerMask.All, found));
    }

    [Fact]
    public void A_cast_meets_what_its_mask_and_the_triggers_allow_and_can_list_all()
    {
        BoxCollider water = null!;
        using var game = PhysicsRoom.Start(stage =>
        {
            for (int i = 0; i < 3; i++) stage.Root.Wall($"shelf {i}", new(0, 5 + i * 5, 0), new(4, 1, 4)).Object.Layer = i;
            water = stage.Root.Wall("water", new(0, 18, 0), new(4, 1, 4));
            water.IsTrigger = true;
        });
        Vector3 sky = new(0, 30, 0), down = -Vector3.UnitY;
        Assert.True(Physics.CastRay(sky, down, 50, LayerMask.All, out var hit));
        Assert.Equal("shelf 2", hit.Object.Name);
        Assert.True(Physics.CastRay(sky, down, 50, new LayerMask(2), out hit));
        Assert.Equal("shelf 1", hit.Object.Name);
        water.StopsCasts = true;
        var hits = new Hit[8];
        int count = Physics.CastSphere(sky, 0.5f, down, 50, LayerMask.All, hits);
        Assert.Equal(["floor", "shelf 0", "shelf 1", "shelf 2", "water"], hits[..count].Select(it => it.Object.Name).Order());
    }

    [Fact]
    public void Rays_through_the_corners_of_a_standing_mesh_find_no_crack_and_boxes_slide_over_its_seams()
    {
        RigidBody sled = null!;
        using var game = PhysicsRoom.Start(stage =>
        {
            stage.Root.Add("ground").Add<MeshCollider>(mesh => mesh.Mesh = Grid(40, (x, z) => x % 7 == 3 && z % 10 == 5 ? 1 : 0));
            var it = stage.Root.Add("sled", new(-10, 0.5f, 0.2f));
            it.Add<BoxCollider>(box => box.Material = new PhysicsMaterial(Friction: 0, FrictionCombine: Combine.Minimum));
            sled = it.Add<RigidBody>();
        }, hasFloor: false);
        for (int z = -19; z < 20; z++)
            for (int x = -19; x < 20; x++)
                Assert.True(Physics.CastRay(new(x, 5, z), -Vector3.UnitY, 10, LayerMask.All, out _), $"a hole at {x}, {z}");
        sled.Velocity = new(6, 0, 0);
        game.Step(4);
        Assert.InRange(sled.Position.X, 13, 15);
        Assert.InRange(sled.Position.Y, 0.45f, 0.55f);
        Assert.InRange(sled.AngularVelocity.Length(), 0, 0.3f);
    }

    [Fact]
    public void A_thing_is_set_on_top_of_what_it_stands_on()
    {
        var cup = new Template<BoxCollider>("cup", it => it.Add<BoxCollider>());
        var table = new Template<BoxCollider>("table", it =>
        {
            it.Add("leg", new(0, 2, 0)).Add<BoxCollider>(box => box.Size = new(1, 4, 1));
            return it.Add<BoxCollider>(box => (box.Center, box.Size) = (new(0, 4.5f, 0), new(10, 1, 10)));
        });
        BoxCollider placed = null!;
        using var game = PhysicsRoom.Start(stage =>
            placed = stage.AddOn(stage.Add(table, "table", new(20, 0, 0), turn: 30), cup, "cup", x: 3));
        Assert.InRange(placed.Transform.LocalPosition.Y, 4.99f, 5.01f);
    }
}
