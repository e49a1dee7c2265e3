using System.Runtime.InteropServices;

namespace Skeinvale;

/// <summary>Takes part in a beam: turns it, swallows it, or lets it through.</summary>
public interface ILaserComponent
{
    /// <returns>Where the light goes on. Nothing: it ends here. The same way: it passes, and needs no new segment.</returns>
    Vector3 OnBeamEnter(int segment, Vector3 direction);
    void OnBeamExit();
    /// <summary>Light that comes near its middle is drawn into it.</summary>
    Transform GetTransform();
}

/// <summary>
/// Light that goes straight on until something turns it or stands in its way, and chars what burns. It looks anew in every step.
/// </summary>
public sealed class LaserBeam : Component, IPhysicsStep
{
    /// <summary>A stretch between two places, and what shows it.</summary>
    public readonly record struct BeamSegment(ILaserComponent? SourceComponent, ILaserComponent? HitComponent, Transform? Cylinder,
        Vector3 StartPoint, Vector3 EndPoint);

    /// <summary>Rods two units tall, one for each segment.</summary>
    public List<Transform> cylinderPool = [];
    public float autoAimTolerance = 0.3f;       // units from the middle of what it hits
    public float burnRatePerSecond = 5;         // of heat: wool is black after four seconds
    public int maxSegments = 10;
    public float maxSegmentLength = 50;
    public float beamRadius = 0.05f;
    public LayerMask beamLayerMask = LayerMask.Of("Default", "Ground", "Movable", "WebbedObject", "WebbedObjectWithCameraCollision",
        "AttachedToPlayer", "Spider");
    // Spiders only get warm: there is no water here to wash in.
    public LayerMask burnAndCookLayerMask = LayerMask.Of("Movable", "WebbedObject", "WebbedObjectWithCameraCollision", "AttachedToPlayer");

    readonly Hit[] met = new Hit[24];
    readonly Collider[] touched = new Collider[32];
    readonly List<BeamSegment> activeSegments = [];
    readonly List<ILaserComponent> passed = [];
    Vector3 originPosition, originDirection;

    public bool IsActive { get; private set; }
    public ReadOnlySpan<BeamSegment> Segments => CollectionsMarshal.AsSpan(activeSegments);

    /// <summary>Light comes out here, towards its front.</summary>
    public Transform lens = null!;

    protected override void Created() => HideFrom(0);

    protected override void FirstFrame() => SwitchOn(true);

    public void SwitchOn(bool isOn)
    {
        SetOrigin(lens.Position, lens.Forward);
        if (isOn) RecalculateAll();
        else DeactivateAll();
    }

    public void SetOrigin(Vector3 position, Vector3 direction) => (originPosition, originDirection) = (position, Turn.Unit(direction));

    public void RecalculateAll()
    {
        LeaveAll();
        IsActive = true;
        Cast();
        HideFrom(activeSegments.Count);
    }

    public void DeactivateAll()
    {
        LeaveAll();
        HideFrom(0);
        IsActive = false;
    }

    public void PhysicsStep()
    {
        if (!IsActive) return;
        RecalculateAll();
        Burn();
    }

    void LeaveAll()
    {
        foreach (var segment in activeSegments) segment.HitComponent?.OnBeamExit();
        foreach (var glass in passed) glass.OnBeamExit();
        activeSegments.Clear();
        passed.Clear();
    }

    void Cast()
    {
        var (start, way) = (originPosition, originDirection);
        ILaserComponent? source = null;
        while (activeSegments.Count < maxSegments)
        {
            var (end, hit, next) = Follow(start, way);
            Show(source, hit, start, end);
            if (hit == null || next.LengthSquared() < 1e-10f) return;
            (source, start, way) = (hit, end + next * 0.01f, next);
        }
    }

    /// <summary>
    /// As far as it goes without being turned; each glass sends it on as if it had begun there. What it begins inside does not stop it.
    /// </summary>
    (Vector3 End, ILaserComponent? Hit, Vector3 Next) Follow(Vector3 start, Vector3 way)
    {
        float reach = maxSegmentLength;
        int count = Physics.CastRay(start, way, 2 * reach, beamLayerMask, met);
        for (int i = 0; i < count && met[i].Distance <= reach; i++)
        {
            ref readonly var hit = ref met[i];
            if (hit.Collider.Object.GetAbove<ILaserComponent>() is not { } it) return (hit.Point, null, default);
            var next = it.OnBeamEnter(activeSegments.Count, way);
            if (Vector3.Dot(next, way) > 0.9999f)
            {
                passed.Add(it);
                reach = hit.Distance + maxSegmentLength;
                continue;
            }
            var middle = it.GetTransform().Position;
            return (Vector3.Distance(middle, hit.Point) <= autoAimTolerance ? middle : hit.Point, it, next);
        }
        return (start + way * reach, null, default);
    }

    void Show(ILaserComponent? source, ILaserComponent? hit, Vector3 start, Vector3 end)
    {
        var rod = activeSegments.Count < cylinderPool.Count ? cylinderPool[activeSegments.Count] : null;
        activeSegments.Add(new BeamSegment(source, hit, rod, start, end));
        if (rod == null) return;
        rod.Object.IsActive = true;
        rod.SetWorld((start + end) / 2, Turn.FromTo(Vector3.UnitY, end - start));
        rod.LocalScale = rod.LocalScale with { Y = Vector3.Distance(start, end) / 2 };
    }

    void HideFrom(int segment)
    {
        for (int i = segment; i < cylinderPool.Count; i++) cylinderPool[i].Object.IsActive = false;
    }

    void Burn()
    {
        foreach (var segment in activeSegments)
        {
            int count = Physics.OverlapCapsule(segment.StartPoint, segment.EndPoint, beamRadius, burnAndCookLayerMask, touched);
            for (int i = 0; i < count; i++) touched[i].Object.GetAbove<BurnableBase>()?.AddBurnAmount(burnRatePerSecond * Time.Step);
        }
    }
}
