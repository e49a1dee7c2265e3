namespace Skeinvale;

/// <summary>A head, which may need ears.</summary>
public sealed class PlushieHead : Component
{
    public MagneticLock[] earMagneticLocks = [];

    PlushieBody? attachedBody;

    public bool IsComplete => Array.TrueForAll(earMagneticLocks, PlushieBody.IsPartConnected);

    public void AttachBody(PlushieBody body)
    {
        attachedBody = body;
        body.CheckCompletion();
    }

    public void AttachEar() => attachedBody.OrNull()?.CheckCompletion();

    public bool IsUniformType(PlushieType type) =>
        Object.Get<PlushiePart>()?.PlushieType == type
        && Array.TrueForAll(earMagneticLocks, ear => PlushieBody.PartHasPlushieType(ear, type));
}
