namespace Skeinvale;

/// <summary>An eye whose pupil only knows up and down, and bounces off its rim.</summary>
public sealed class GooglyBody : Component, IFrame
{
    const float Rim = 0.25f;        // units

    public Transform body = null!;
    public float speed = 1, gravityMultiplier = 1, bounciness = 0.4f;

    float velocity;                 // its own up is the only way it moves
    Vector3 lastPosition;

    protected override void FirstFrame() => lastPosition = Transform.Position;

    public void Frame()
    {
        if (Time.Delta <= 0) return;
        velocity += Transform.DirectionToLocal(Physics.Gravity).Y * gravityMultiplier * Time.Delta
            + Transform.DirectionToLocal(lastPosition - Transform.Position).Y / Time.Delta;
        lastPosition = Transform.Position;
        float height = body.LocalPosition.Y + velocity * speed * Time.Delta;
        if (MathF.Abs(height) > Rim) (height, velocity) = (MathF.CopySign(Rim, height), -velocity * bounciness);
        body.LocalPosition = body.LocalPosition with { Y = height };
    }
}
