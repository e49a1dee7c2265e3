namespace Skeinvale;

/// <summary>How large a spider is. What it stands on may stretch it, but not without end.</summary>
sealed class BodySize(BodyMovement spider)
{
    float before;

    /// <summary>What it goes back to when it leaves the ground.</summary>
    public Vector3 Own { get; private set; } = Vector3.One;

    public void Remember() => Own = spider.Transform.WorldScale;

    public void Keep()
    {
        var body = spider.Transform;
        float scale = body.WorldScale.X;
        float kept = Math.Clamp(scale, spider.minScale, spider.maxScale);
        if (kept != scale) body.LocalScale = new Vector3(kept / (body.Parent?.WorldScale.X ?? 1));
        if (scale != before)
        {
            Remember();
            spider.OnScaleChanged.Raise(scale);
        }
        before = scale;
    }
}
