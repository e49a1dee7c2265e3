using Jitter2;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Skeinvale.Bench;

/// <summary>What a heap is made of: its solids, each a box or, without a size, a ball of one unit.</summary>
readonly record struct Piece(Vector3 At, Vector3 Size);

/// <summary>Things in a tray, once in the game's physics and once in the bare library, to be treated alike.</summary>
sealed class Heap : SceneScript, IDisposable
{
    static readonly Piece[] tray =
    [
        new(new(0, -1, 0), new(24, 2, 24)), new(new(12, 15, 0), new(1, 30, 24)), new(new(-12, 15, 0), new(1, 30, 24)),
        new(new(0, 15, 12), new(24, 30, 1)), new(new(0, 15, -12), new(24, 30, 1)),
    ];

    readonly int count;
    readonly Func<int, Piece[]> thing;
    readonly List<Engine.RigidBody> ours = [];
    readonly List<Jitter2.Dynamics.RigidBody> theirs = [];
    readonly HeadlessGame game;
    readonly PhysicsWorld physics;
    readonly World bare;
    int step;

    /// <param name="thing">The pieces of the thing of this number.</param>
    public Heap(int count, Func<int, Piece[]> thing)
    {
        (this.count, this.thing) = (count, thing);
        game = new HeadlessGame(new NoGame(), this);
        physics = PhysicsWorld.Current;
        bare = BareWorld.New();
        foreach (var wall in tray) Add(wall.At, [wall with { At = default }]).MotionType = MotionType.Static;
        for (int i = 0; i < count; i++) theirs.Add(Add(PlaceOf(i), thing(i)));
    }

    public override void Build(Stage stage)
    {
        foreach (var wall in tray) stage.Root.Add($"wall {wall.At}", wall.At).Add<BoxCollider>(box => box.Size = wall.Size);
        for (int i = 0; i < count; i++)
        {
            var it = stage.Root.Add($"thing {i}", PlaceOf(i));
            foreach (var piece in thing(i))
            {
                if (piece.Size == default) it.Add<SphereCollider>(ball => (ball.Center, ball.Radius) = (piece.At, 0.5f));
                else it.Add<BoxCollider>(box => (box.Center, box.Size) = (piece.At, piece.Size));
            }
            ours.Add(it.Add<Engine.RigidBody>());
        }
    }

    static Vector3 PlaceOf(int i) => new(i % 10 * 2 - 9 + i % 7 * 0.05f, 1 + i / 100 * 2, i / 10 % 10 * 2 - 9);

    Jitter2.Dynamics.RigidBody Add(Vector3 at, Piece[] pieces)
    {
        var body = bare.CreateRigidBody();
        foreach (var piece in pieces)
        {
            RigidBodyShape shape = piece.Size == default ? new SphereShape(0.5f) : new BoxShape(piece.Size.X, piece.Size.Y, piece.Size.Z);
            body.AddShape(piece.At == default ? shape : new TransformedShape(shape, new JVector(piece.At.X, piece.At.Y, piece.At.Z)));
        }
        body.Position = new JVector(at.X, at.Y, at.Z);
        body.SetMassInertia(1);
        (body.Friction, body.Damping) = (0.6f, (0, 0));
        return body;
    }

    /// <summary>One physics step of both, in turns, so that a busy machine slows both alike. Nothing sleeps.</summary>
    /// <param name="isStirred">Twice a second every thing is thrown up again.</param>
    public void Step(bool isStirred, SideBySide times)
    {
        step++;
        for (int i = 0; i < count; i++)
        {
            ours[i].Wake();
            theirs[i].SetActivationState(true);
            if (!isStirred || (step + i) % 15 != 0) continue;
            var throws = new Vector3(i % 7 - 3, 8, i % 5 - 2);
            ours[i].Push(throws, PushKind.VelocityChange);
            theirs[i].Velocity += new JVector(throws.X, throws.Y, throws.Z);
        }
        times.Run(physics.Solve, () => BareWorld.Step(bare));
    }

    public void Dispose()
    {
        game.Dispose();
        bare.Dispose();
    }
}
