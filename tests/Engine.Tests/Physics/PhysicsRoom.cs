namespace Skeinvale.Engine.Tests;

/// <summary>A floor whose top is at height 0, and quick ways to put things on it.</summary>
static class PhysicsRoom
{
    public static HeadlessGame Start(Action<Stage> build, float framesPerSecond = 60, bool hasFloor = true) =>
        new(new EmptyGame(), new ScriptedScene(stage =>
        {
            if (hasFloor) stage.Root.Wall("floor", new(0, -1, 0), new(200, 2, 200));
            build(stage);
        }), framesPerSecond: framesPerSecond);

    public static BoxCollider Wall(this SceneObject parent, string name, Vector3 at, Vector3 size) =>
        parent.Add(name, at).Add<BoxCollider>(box => box.Size = size);

    public static RigidBody Box(this SceneObject parent, string name, Vector3 at, Vector3 size, float mass = 1,
        Action<RigidBody>? set = null)
    {
        var it = parent.Add(name, at);
        it.Add<BoxCollider>(box => box.Size = size);
        return it.Add<RigidBody>(body =>
        {
            body.Mass = mass;
            set?.Invoke(body);
        });
    }
}
