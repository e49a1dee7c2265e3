namespace Skeinvale.Engine.Tests;

public class RestTests
{
    [Fact]
    public void Boxes_stack_sleep_and_fall_when_their_support_goes()
    {
        RigidBody[] boxes = [];
        BoxCollider shelf = null!;
        using var game = PhysicsRoom.Start(stage =>
        {
            shelf = stage.Root.Wall("shelf", new(0, 10, 0), new(4, 1, 4));
            boxes = [.. Enumerable.Range(0, 5).Select(i => stage.Root.Box($"box {i}", new(0, 11.2f + i * 1.1f, 0), Vector3.One))];
        });
        game.StepUntil(() => boxes.All(box => box.IsAsleep), within: 4);
        for (int i = 0; i < boxes.Length; i++) Assert.InRange(boxes[i].Transform.Position.Y, 10.9f + i, 11.1f + i);

        shelf.Object.Destroy();
        game.Step(3);
        Assert.All(boxes, box => Assert.InRange(box.Transform.Position.Y, 0.4f, 5));
    }

    sealed class Ear : Component, IContacts
    {
        public int heard;
        public void ContactBegan(in Contact contact) => heard++;
    }

    [Fact]
    public void A_room_starts_at_rest_and_silent_and_what_hangs_in_the_air_starts_falling_from_there()
    {
        RigidBody[] stack = [];
        RigidBody falling = null!;
        BoxCollider shelf = null!;
        using var game = PhysicsRoom.Start(stage =>
        {
            shelf = stage.Root.Wall("shelf", new(0, 10, 0), new(4, 1, 4));
            stack = [.. Enumerable.Range(0, 3).Select(i => stage.Root.Box($"box {i}", new(0, 11.01f + i * 1.01f, 0), Vector3.One))];
            falling = stage.Root.Box("falling", new(20, 10, 0), Vector3.One);
            foreach (var box in stack) box.Object.Add<Ear>();
        });
        Assert.All(stack, box => Assert.True(box.IsAsleep));
        Assert.Equal((new Vector3(20, 10, 0), Vector3.Zero), (falling.Position, falling.Velocity));
        game.Step(0.5f);
        Assert.All(stack, box => Assert.Equal((true, 0), (box.IsAsleep, box.Object.Get<Ear>()!.heard)));
        Assert.InRange(falling.Position.Y, 4, 6);
        shelf.IsEnabled = false;
        game.Step(0.5f);
        Assert.All(stack, box => Assert.InRange(box.Position.Y, 0, 9));
    }

    sealed class Grip : Component, IPhysicsStep
    {
        public void PhysicsStep()
        {
            var body = Object.Get<RigidBody>()!;
            body.Hold((new Vector3(0, 10, 0) - body.Position) * 12);
        }
    }

    [Fact]
    public void A_body_that_holds_its_speed_stays_put_however_hard_it_is_pulled()
    {
        RigidBody spider = null!;
        using var game = PhysicsRoom.Start(stage =>
        {
            spider = stage.Root.Box("spider", new(0, 10, 0), Vector3.One, set: body => body.UseGravity = false);
            spider.Object.Add<Grip>();
            var weight = stage.Root.Box("weight", new(0, 5, 0), Vector3.One, mass: 20);
            spider.Object.Add<SpringJoint>(it => (it.Connected, it.Spring, it.Damper, it.MaxDistance) = (weight, 2000, 50, 3));
        });
        game.Step(2);
        Assert.InRange(Vector3.Distance(spider.Position, new(0, 10, 0)), 0, 0.4f);
    }
}
