namespace Skeinvale;

// What a spider carries rides just where its player looks ahead: the more of the picture it would take, the less of it is left.
public sealed partial class ClearView
{
    public float small = 0.35f, large = 0.55f;       // its breadth, as a share of the picture's height: a mug on one's head is to be seen
    public float leftOfLarge = 0.18f;                // enough to see what it is

    void SeePastLoad(Vector3 eye)
    {
        if (rig.OwnerPlayer?.OwnerBuilder is not { } tool) return;
        float whole = 2 * MathF.Tan(float.DegreesToRadians(rig.MainCamera.FieldOfView / 2));
        foreach (var load in tool.Load)
        {
            if (!load.IsHeld) continue;
            foreach (var collider in load.Thing.colliders)
            {
                if (!collider.IsAlive() || collider.Body != load.Body || Obstacle.ThingOf(collider) is not { Model: { } model } thing)
                    continue;
                float size = Breadth(
                    model.Bounds.Size * thing.Transform.WorldScale) / MathF.Max(1, Vector3.Distance(eye, thing.Bounds.Center)) / whole;
                float tooLarge = Math.Clamp((size - small) / (large - small), 0, 1);
                if (tooLarge > 0) CoverOf(thing).Most = float.Lerp(1, leftOfLarge, tooLarge);
            }
        }

        // Neither its longest side nor its shortest: sticks hide nothing.
        static float Breadth(Vector3 size) =>
            size.X + size.Y + size.Z - MathF.Max(size.X, MathF.Max(size.Y, size.Z)) - MathF.Min(size.X, MathF.Min(size.Y, size.Z));
    }
}
