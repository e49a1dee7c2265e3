namespace Skeinvale;

/// <summary>Makes the pieces of a broken thing: loose things of their own, which share its weight and lie where they were in it.</summary>
public static class Shattering
{
    const int Count = 6;
    /// <summary>Hollow shards are solid without their hollows. A little smaller, neighbours don't begin inside each other.</summary>
    const float Tightness = 0.8f;
    const float Lightest = 0.05f;

    public static List<SceneObject> PiecesOf(SceneObject whole)
    {
        var pieces = new List<SceneObject>();
        if (whole.Get<MeshRenderer>()?.Model is not { } shape || whole.Get<RigidBody>() is not { } body) return pieces;
        var shards = Shards.Of(shape, Count).Pieces;
        var place = whole.Transform;
        for (int i = 0; i < shards.Length; i++)
        {
            // Its name makes its id, so a saved room finds the same piece again.
            var piece = Piece($"piece {i + 1} of {UniqueID.Of(body)}", shards[i], MathF.Max(Lightest, body.Mass / shards.Length),
                whole.Get<EnvironmentMaterial>()?.Mat ?? default);
            pieces.Add(
                piece.Spawn(at: place.Position, turned: place.Rotation, prepare: it => it.Transform.LocalScale = place.WorldScale).Object);
        }
        return pieces;
    }

    /// <summary>
    /// Leaves and spouts aren't solid, and may reach into the floor or through a wall: what they become would leave the house there. What
    /// finds no room at all is dust.
    /// </summary>
    public static bool FindRoom(RigidBody piece, Vector3 middle)
    {
        if (piece.ComeOut(middle)) return true;
        piece.Object.Get<MovableObject>()!.DestroySafely();
        return false;
    }

    /// <summary>What is too small to be a piece.</summary>
    public static readonly Puff Dust = new("dust",
        new(PerSecond: 0, Burst: 18, Life: 0.7f, Speed: 28, Size: 1.2f, Gravity: -3, Spread: 88)
            { Radius = 0.5f, Grows = 2.4f, Drag = 0.98f },
        new Color(1, 0.98f, 0.94f, 0.6f));

    /// <summary>Has the pieces ready before anything breaks: a plant's would take longer than a frame.</summary>
    public static void Prepare(SceneObject whole)
    {
        if (whole.Get<MeshRenderer>()?.Model is { } shape)
            Shards.Prepare(shape, Count, static piece => MeshCollider.PrepareSkin(Solid(piece)));
    }

    static Model Solid(Model shard) => Models.Get($"solid {shard.Name}", _ => Tight(shard.At(Model.Details - 1)));

    static Template<RigidBody> Piece(string name, Model shard, float mass, EnvironmentMaterial.EnvironmentMat madeOf) => new(name, it =>
    {
        it.Add<MeshRenderer>(renderer => renderer.Model = shard);
        it.MadeOf(madeOf).Add<MeshCollider>(solid => (solid.Model, solid.IsConvex) = (Solid(shard), true));
        return it.MakeMovable(mass);
    });

    static Mesh Tight(Mesh shard)
    {
        var middle = shard.Bounds.Center;
        var tight = new Mesh();
        tight.Vertices.AddRange(shard.Vertices);
        tight.Triangles.AddRange(shard.Triangles);
        foreach (ref var corner in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(tight.Vertices))
            corner.Position = Vector3.Lerp(middle, corner.Position, Tightness);
        return tight;
    }
}
