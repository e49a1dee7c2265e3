namespace Skeinvale.Engine.Tests;

public class BodiesInsideTests
{
    [Fact]
    public void A_thing_of_two_solids_is_inside_until_the_last_one_leaves_or_is_destroyed()
    {
        BodiesInside inside = null!;
        RigidBody bar = null!, ball = null!;
        Collider far = null!;
        var news = new List<string>();
        using var game = PhysicsRoom.Start(stage =>
        {
            var pool = stage.Root.Wall("pool", new(0, 5, 0), new(6, 2, 6));
            pool.IsTrigger = true;
            inside = BodiesInside.Of(pool);
            Assert.Same(inside, BodiesInside.Of(pool));
            inside.onEntered.Add(body => news.Add($"+{body.Object.Name}"));
            inside.onLeft.Add(body => news.Add($"-{body.Object.Name}"));
            bar = stage.Root.Box("bar", new(0, 5, 0), Vector3.One, set: static it => it.UseGravity = false);
            far = bar.Object.Wall("far end", new(4, 0, 0), Vector3.One);
            ball = stage.Root.Box("ball", new(0, 5, 2), Vector3.One, set: static it => it.UseGravity = false);
            // Senses reach further than the thing itself.
            ball.Object.Add<SphereCollider>(static it => (it.IsTrigger, it.Radius) = (true, 20));
        });
        void Place(RigidBody body, float x)
        {
            body.Transform.Position = new(x, 5, body.Transform.Position.Z);
            game.Step(0.1f);
        }
        string Inside() => string.Join(' ', inside.Bodies.ToArray().Select(static body => body.Object.Name));

        game.Step(0.1f);
        Place(ball, 12);
        Assert.Equal("bar", Inside());
        foreach (float x in (float[])[-2, -5, -12, -5]) Place(bar, x);     // both ends, the far one, none, the far one
        Assert.Equal("+bar +ball -ball -bar +bar", string.Join(' ', news));
        far.Object.Destroy();
        Assert.Equal("", Inside());
        Place(ball, 0);
        Assert.Equal("ball", Inside());
        ball.Object.Destroy();
        Assert.Equal("", Inside());
    }

    sealed class Lift : Component, IPhysicsStep
    {
        public float force = 20;
        public void PhysicsStep() => Object.Get<RigidBody>()!.Push(new(0, force, 0));
    }

    [Fact]
    public void Who_wakes_inside_never_left()
    {
        RigidBody sleeper = null!;
        Lift lift = null!;
        var news = new List<string>();
        using var game = PhysicsRoom.Start(stage =>
        {
            var pool = stage.Root.Wall("pool", new(0, 5, 0), new(20, 10, 20));
            pool.IsTrigger = true;
            BodiesInside.Of(pool).onLeft.Add(body => news.Add(body.Object.Name));
            sleeper = stage.Root.Box("sleeper", new(0, 0.5f, 0), Vector3.One);
            lift = sleeper.Object.Add<Lift>();
        });
        foreach (var wake in (Action[])[
            sleeper.Wake,
            () => lift.force = 0,
            () => lift.force = 30,
            () => sleeper.Velocity = new(0, 1, 0),
            () => sleeper.Transform.Position += new Vector3(0.5f, 0, 0)
        ])
        {
            game.StepUntil(() => sleeper.IsAsleep, within: 4);
            wake();
            game.Step(0.2f);
            Assert.False(sleeper.IsAsleep);
        }
        Assert.Empty(news);
    }

    [Fact]
    public void What_is_laid_inside_asleep_is_in()
    {
        var sleepers = new RigidBody[2];
        BodiesInside inside = null!;
        using var game = PhysicsRoom.Start(stage =>
        {
            var pool = stage.Root.Wall("pool", new(20, 5, 0), new(10, 10, 10));
            pool.IsTrigger = true;
            inside = BodiesInside.Of(pool);
            for (int i = 0; i < 2; i++) sleepers[i] = stage.Root.Box($"sleeper {i}", new(0, 0.5f, i * 5), Vector3.One);
        });
        game.Step(3);       // until the solver looks no more at what stands there
        foreach (float x in (float[])[20, 0, 20])
        {
            for (int i = 0; i < 2; i++)
            {
                sleepers[i].Teleport(new(x, i + 0.5f, 0), Quaternion.Identity);
                sleepers[i].Sleep();
            }
            game.Step(0.1f);
            Assert.Equal((true, x > 0 ? 2 : 0), (sleepers[1].IsAsleep, inside.Bodies.Length));
        }
    }
}
