/*
 * Moves its object about a rest position, from one random point to the next, for as long as jitter
 * is requested and the component is enabled. StartJitter and StopJitter set the request, which
 * outlasts being disabled, so Enabled can take the fidgeting up again. Begin notes the rest
 * position and End puts the object back there.
 */
namespace Skeinvale;

/// <summary>Lets a foot dangle and fidget while the spider flies.</summary>
public sealed class LegTargetJump : Component, IFrame
{
    public float radius = 0.2f;
    public float minTime = 0.5f, maxTime = 1;

    Vector3 restPosition, from, to;
    float elapsed, duration;
    bool jitterRequested, isFidgeting;

    protected override void Enabled()
    {
        if (jitterRequested) Begin();
    }

    protected override void Disabled() => End();

    public void StartJitter()
    {
        jitterRequested = true;
        if (IsEnabled && Object.IsActiveInScene) Begin();
    }

    public void StopJitter()
    {
        jitterRequested = false;
        End();
    }

    // No tweens: 32 feet would leave a new one behind every half second.
    public void Frame()
    {
        if (!isFidgeting) return;
        elapsed += Time.Delta;
        float left = MathF.Max(0, 1 - elapsed / duration);
        // Quick at first, then slowing: at half the duration left is 0.5, its square 0.25, and
        // three quarters of the way are done.
        Transform.LocalPosition = Vector3.Lerp(to, from, left * left);
        if (elapsed >= duration) Move();
    }

    void Begin()
    {
        // A second start must not take a point in mid-fidget for the rest position.
        if (isFidgeting) return;
        isFidgeting = true;
        restPosition = Transform.LocalPosition;
        Move();
    }

    void Move()
    {
        (from, to) = (Transform.LocalPosition, restPosition + Utils.RandomVector3() * radius);
        (elapsed, duration) = (0, Chance.Range(minTime, maxTime));
    }

    void End()
    {
        if (!isFidgeting) return;
        isFidgeting = false;
        Transform.LocalPosition = restPosition;
    }
}
