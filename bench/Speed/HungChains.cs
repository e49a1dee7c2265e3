using Jitter2;
using Jitter2.Dynamics.Constraints;

namespace Skeinvale.Bench;

/// <summary>Chains that hang side by side and are whipped about, once in the game's physics and once in the bare library.</summary>
sealed class HungChains : SceneScript, IDisposable
{
    const int Links = 20;
    const int Whip = 60;    // steps from one push to the next

    readonly int count;
    readonly List<Engine.RigidBody> ours = [];
    readonly List<Jitter2.Dynamics.RigidBody> theirs = [];
    readonly HeadlessGame game;
    readonly PhysicsWorld physics;
    readonly World bare = BareWorld.New();
    int step;

    public HungChains(int count)
    {
        this.count = count;
        game = new HeadlessGame(new NoGame(), this);
        physics = PhysicsWorld.Current;
        // As many rounds as the game takes for chains: few of them are solved more finely.
        if (!IsCrowd) bare.SolverIterations = (6, 2);
        for (int chain = 0; chain < count; chain++) Hang(chain);
    }

    public bool IsCrowd => count * Links >= BareWorld.Crowd;

    public override void Build(Stage stage)
    {
        for (int chain = 0; chain < count; chain++)
        {
            Engine.RigidBody? above = null;
            for (int i = 0; i < Links; i++)
            {
                var link = stage.Root.Add($"link {chain} {i}", new(i + 0.5f, 50, chain * 3));
                link.Add<BoxCollider>(static box => box.Size = new(0.9f, 0.3f, 0.3f));
                ours.Add(link.Add<Engine.RigidBody>(body => body.Mass = MassOf(i)));
                link.Add<ConfigurableJoint>(joint =>
                {
                    (joint.Connected, joint.Anchor) = (above, new(-0.5f, 0, 0));
                    joint.TurnX = joint.TurnY = joint.TurnZ = AxisLimit.Free;
                });
                above = ours[^1];
            }
        }
    }

    void Hang(int chain)
    {
        var above = bare.NullBody;
        for (int i = 0; i < Links; i++)
        {
            var link = bare.CreateRigidBody();
            link.AddShape(new Jitter2.Collision.Shapes.BoxShape(0.9f, 0.3f, 0.3f));
            link.Position = new(i + 0.5f, 50, chain * 3);
            link.Damping = (0, 0);
            link.SetMassInertia(MassOf(i));
            bare.CreateConstraint<BallSocket>(above, link).Initialize(new(i, 50, chain * 3));
            theirs.Add(above = link);
        }
    }

    static float MassOf(int link) => link == Links - 1 ? 0.5f : 0.1f;

    public void Step(SideBySide times)
    {
        bool isPushed = step++ % Whip == 0;
        for (int i = 0; i < ours.Count; i++)
        {
            ours[i].Wake();
            theirs[i].SetActivationState(true);
            if (!isPushed) continue;
            ours[i].Push(new(0, 0, 5), PushKind.VelocityChange);
            theirs[i].Velocity += new Jitter2.LinearMath.JVector(0, 0, 5);
        }
        times.Run(physics.Solve, () => BareWorld.Step(bare));
    }

    public void Dispose()
    {
        game.Dispose();
        bare.Dispose();
    }
}
