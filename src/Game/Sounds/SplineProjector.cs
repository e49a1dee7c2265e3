namespace Skeinvale;

/// <summary>Keeps an object on a path, at the place nearest to somebody.</summary>
public sealed class SplineProjector : Component, ILateFrame
{
    public Spline? spline;
    public Transform? projectTarget;
    public SceneObject? targetObject;

    public void LateFrame()
    {
        if (spline != null && projectTarget.IsAlive() && targetObject.IsAlive())
            targetObject.Transform.Position = Project(projectTarget.Position);
    }

    /// <summary>The place on the path that is nearest to another.</summary>
    public Vector3 Project(Vector3 place) => spline!.At(spline.Nearest(place)).Position;
}
