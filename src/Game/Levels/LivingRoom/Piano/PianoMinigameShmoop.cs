namespace Skeinvale;

/// <summary>A ball of wool that walks along a string as the music goes, until it is struck or falls off the end.</summary>
public sealed class PianoMinigameShmoop : Component
{
    public float jumpForce = 14, jumpTorque = 3, maxJumpAngle = 35;     // degrees from straight up
    public float fallForce = 5;
    public float shrinkDuration = 2;    // seconds

    Vector3 start;
    float speed, setOut;

    /// <param name="setOut">Second of the music.</param>
    public void SetOut(float setOut, float speed) =>
        (this.setOut, this.speed, start) = (setOut, speed * Transform.WorldScale.X, Transform.Position);

    /// <summary>To where it is at this second of the music. Counted from its first step, no slow frame can part the two.</summary>
    public void Walk(float second) => Transform.Position = start + Transform.Forward * ((second - setOut) * speed);

    public void Jump()
    {
        var way = Vector3.Transform(Vector3.UnitY,
            Turn.About(Vector3.UnitY, Chance.Range(0, 360f)) * Turn.About(Vector3.UnitX, Chance.Range(0.1f, maxJumpAngle)));
        Leave(way * jumpForce, way);
    }

    public void FallDown() => Leave(-Vector3.UnitY * fallForce, Transform.Forward);

    void Leave(Vector3 push, Vector3 way)
    {
        var body = Object.Add<RigidBody>();
        body.Push(push, PushKind.Impulse);
        body.Twist(Vector3.Cross(Vector3.UnitY, way) * jumpTorque, PushKind.Impulse);
        Tween.Scale(Transform, Vector3.Zero, shrinkDuration).Then(Object.Destroy);
    }

    public static Template<PianoMinigameShmoop> Woolly(uint color) => new($"note shmoop {color:x6}", it =>
    {
        it.LookFurry($"note shmoop {color:x6}", kit =>
        {
            var wool = new Mesh().Add(kit.Ball(1.3f).Fur(color, 0.45f), new(0, 1.7f, 0));
            foreach (int s in (int[])[-1, 1])
                wool.Add(kit.Ball(0.34f).Paint(Palette.Thread, Finish.Gloss), new(s * 0.5f, 2.1f, 1.45f))
                    .Add(kit.Ball(0.18f).Paint(Palette.Plum, Finish.Gloss), new(s * 0.5f, 2.12f, 1.72f))
                    .Add(kit.Rod(0.16f, new(s * 0.6f, 0.1f, 0.3f), new(s * 0.6f, 0.9f, 0.2f)).Paint(Palette.Plum))
                    .Add(kit.Rod(0.16f, new(s * 0.6f, 0.1f, -0.5f), new(s * 0.6f, 0.9f, -0.4f)).Paint(Palette.Plum));
            return wool;
        });
        return it.Add<PianoMinigameShmoop>();
    });
}
