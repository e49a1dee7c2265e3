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
}
