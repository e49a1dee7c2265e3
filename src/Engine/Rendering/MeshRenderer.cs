namespace Skeinvale.Engine;

/// <summary>Shows a model, as finely as its size on the screen asks for.</summary>
public class MeshRenderer : Renderer
{
    Model? model;

    public Model? Model
    {
        get => model;
        set
        {
            model = value;
            Changes++;
            Place.Forget();
        }
    }

    /// <summary>The one camera that does not show it: a hat would fill its wearer's own view. Its shadow stays.</summary>
    public Camera? HiddenFrom { get; set; }

    /// <summary>
    /// For what nothing bumps into, so that nobody notices when it is in the way: it is always glass before a spider.
    /// </summary>
    public void LetCamerasPast() => Opened = new Veil { Thing = this, Share = 0 };

    /// <summary>How cameras show it that see past it.</summary>
    internal Veil? Opened { get; private set; }

    public override Box Bounds => Model == null
        ? new Box(Transform.Position, Vector3.Zero)
        : Model.Bounds.At(Transform.Position, Transform.Rotation, Transform.WorldScale);

    /// <summary>
    /// Looks for the place next to a point at which the thing is drawn: what it collides as has corners where it is round. False until its
    /// shape is known.
    /// </summary>
    /// <param name="there">The point itself when nothing is drawn within so many units.</param>
    public bool FindSurface(Vector3 point, float within, out Vector3 there)
    {
        there = point;
        if (Model is not { } model || LookAt(0).Shader.Pass != MeshPass.Solid) return true;
        if (model.Silhouette is not { } shape) return false;
        if (shape.Nearest(Transform.ToLocal(point), within / Transform.WorldScale.X) is { } place) there = Transform.ToWorld(place);
        return true;
    }

    /// <summary>Kept between frames: most things stand still.</summary>
    internal PlaceCache Place;

    internal Figures Figures;

    /// <summary>It stands still, and its shadow stays in the room's map.</summary>
    internal bool HasStillShadow;

    /// <summary>Which of the frame's views showed it when they last looked whether something hides it, a bit for each.</summary>
    internal uint SeenBy;

    /// <summary>The finest shape that any view asked for, in this frame and the one before.</summary>
    internal int Detail = Model.Details - 1, LastDetail;

    protected override void Enabled() => Stock.Add(Picture.Current.Stock.Meshes, this);
    protected override void Disabled() => Stock.Remove(Picture.Current.Stock.Meshes, this);
}
