namespace Skeinvale;

/// <summary>Tumbles slowly about the middle of what is seen of it.</summary>
public sealed class RotateMe : Component, IFrame
{
    const float AboutUp = 10, AboutForward = 15;        // degrees a second

    Vector3 center_to_ratate;

    protected override void FirstFrame()
    {
        var seen = Object.GetAllBelow<Renderer>();
        foreach (var part in seen) center_to_ratate += part.Bounds.Center / seen.Count;
        if (seen.Count == 0) center_to_ratate = Transform.Position;
    }

    public void Frame()
    {
        var turn = Turn.About(Vector3.UnitZ, AboutForward * Time.Delta) * Turn.About(Vector3.UnitY, AboutUp * Time.Delta);
        Transform.SetWorld(center_to_ratate + Vector3.Transform(Transform.Position - center_to_ratate, turn),
            Quaternion.Normalize(turn * Transform.Rotation));
    }
}
