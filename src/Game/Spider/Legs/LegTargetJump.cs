namespace Skeinvale;

/// <summary>Lets a foot dangle and fidget while the spider flies.</summary>
public sealed class LegTargetJump : Component
{
    public float radius = 0.2f;
    public float minTime = 0.5f, maxTime = 1;

    Vector3 restPosition;
    Tween? jumpTween;
    bool jitterRequested;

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

    void Begin()
    {
        if (jumpTween != null) return;
        restPosition = Transform.LocalPosition;
        Move();
    }

    void Move()
    {
        var place = restPosition + Utils.RandomVector3() * radius;
        jumpTween = Tween.MoveLocal(Transform, place, Chance.Range(minTime, maxTime)).Then(Move);
    }

    void End()
    {
        if (jumpTween == null) return;
        jumpTween.Stop();
        jumpTween = null;
        Transform.LocalPosition = restPosition;
    }
}
