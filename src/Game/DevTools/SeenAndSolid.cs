namespace Skeinvale;

/// <summary>Compares what is seen of a room's things with what is solid: whoever climbs a soft heap must not sink into it.</summary>
public static class SeenAndSolid
{
    const float Deep = 1;           // units; in fur and wool a spider may stand so deep
    const float HardlyDeep = 0.45f; // units; in anything hard. A spider is about 1.5 high
    const float Thick = 0.8f;       // units; whiskers may give way
    const float Large = 14;         // units from corner to corner; nobody climbs what is smaller
    const float Patch = 1;          // square units for each place that is felt
    const int MostPatches = 600;

    static readonly LayerMask solid = GameLayers.Solid;

    /// <summary>Square units of a thing's surface into which a spider would sink, and where, as the thing itself counts.</summary>
    public readonly record struct Soft(MeshRenderer Thing, float Area, float Share, List<Vector3> Places);

    /// <summary>Every large thing that has something solid, each shape once.</summary>
    public static IEnumerable<Soft> Compare()
    {
        var known = new HashSet<Model>();
        foreach (var thing in Scenes.FindAll<MeshRenderer>())
            if (thing.Model is { } model && thing.Bounds.Size.Length() > Large && IsSolid(thing.Object) && known.Add(model))
                yield return Feel(thing, model);
    }

    static bool IsSolid(SceneObject it)
    {
        var colliders = new List<Collider>();
        it.GetAllBelow(colliders);
        return colliders.Exists(static it => !it.IsTrigger && solid.Has(it.Object.Layer));
    }

    static Soft Feel(MeshRenderer thing, Model model)
    {
        var mesh = model.At(1);
        var corners = new Vector3[mesh.Triangles.Count];
        float whole = 0, since = 0;
        for (int i = 0; i < corners.Length; i++) corners[i] = thing.Transform.ToWorld(mesh.Vertices[mesh.Triangles[i]].Position);
        for (int i = 0; i < corners.Length; i += 3) whole += AreaOf(i);
        float patch = MathF.Max(Patch, whole / MostPatches);
        int felt = 0;
        var places = new List<Vector3>();
        for (int i = 0; i < corners.Length; i += 3)
        {
            var finish = (Finish)(int)mesh.Vertices[mesh.Triangles[i]].Finish;
            if (finish == Finish.Leaf) continue;
            since += AreaOf(i);
            var above = Turn.Unit(thing.Transform.DirectionToWorld(mesh.Vertices[mesh.Triangles[i]].Normal));
            float deep = finish is Finish.Cloth or Finish.Fur or Finish.Rug or Finish.Thread ? Deep : HardlyDeep;
            for (; since >= patch; since -= patch)
            {
                // Spread over the triangle as evenly as two numbers that never meet do it.
                float u = ++felt * 0.7548777f % 1, v = felt * 0.5698403f % 1;
                if (u + v > 1) (u, v) = (1 - u, 1 - v);
                var at = corners[i] + u * (corners[i + 1] - corners[i]) + v * (corners[i + 2] - corners[i]);
                if (!IsFirm(at, deep) && Way(at, -above) >= Thick && Way(at, above) >= Thick
                    && !Physics.CastRay(at, above, Thick, solid, out _))       // nobody gets in between a thing and the floor
                    places.Add(thing.Transform.ToLocal(at));
            }
        }
        return new Soft(thing, places.Count * patch, places.Count * patch / whole, places);

        float AreaOf(int first) => Vector3.Cross(corners[first + 1] - corners[first], corners[first + 2] - corners[first]).Length() / 2;

        // To the next surface of the thing itself.
        float Way(Vector3 from, Vector3 way)
        {
            float nearest = float.MaxValue;
            for (int i = 0; i < corners.Length; i += 3)
                if (new Triangle(corners[i], corners[i + 1], corners[i + 2]).Meet(from, way, out _) is var distance and > 0.05f)
                    nearest = MathF.Min(nearest, distance);
            return nearest;
        }
    }

    static bool IsFirm(Vector3 at, float deep)
    {
        Collider touched = null!;
        return Physics.OverlapSphere(at, deep, solid, new(ref touched)) > 0;
    }
}
