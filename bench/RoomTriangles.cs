namespace Skeinvale.Bench;

/// <summary>How many triangles each marked place of a room shows on a wide screen, fur aside, and which models take the most.</summary>
static class RoomTriangles
{
    const float Aspect = 16 / 9f;
    const int Heaviest = 25;

    /// <param name="only">Looks at places whose names have this in them.</param>
    public static void Print(string scene, string only = "")
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new NamedRoom(scene));
        game.StepFrames(2);
        var places = Scenes.FindAll<Viewpoint>();
        var renderers = Scenes.FindAll<MeshRenderer>();
        renderers.RemoveAll(static it => it.Model == null || it.Shadows == ShadowMode.Only);

        var models = new Dictionary<string, (int Most, int Times, int Each)>();
        foreach (var place in places.Where(place => place.Object.Name.Contains(only)))
        {
            int triangles = 0;
            var here = new Dictionary<string, (int Sum, int Times, int Each)>();
            foreach (var renderer in renderers)
            {
                int each = Seen(renderer, place.Object.Get<Camera>()!);
                if (each == 0) continue;
                triangles += each;
                var so = here.GetValueOrDefault(renderer.Model!.Name);
                here[renderer.Model.Name] = (so.Sum + each, so.Times + 1, Math.Max(so.Each, each));
            }
            foreach (var (name, sum) in here)
                if (sum.Sum > models.GetValueOrDefault(name).Most) models[name] = sum;
            Console.WriteLine($"{place.Object.Name,-20} {triangles,9:N0}");
        }
        Console.WriteLine("the heaviest models, in the place that shows most of them:");
        foreach (var (name, (most, times, each)) in models.OrderByDescending(static it => it.Value.Most).Take(Heaviest))
            Console.WriteLine($"{most,9:N0}   {times,3} x {each,7:N0}   {name}");
    }

    /// <summary>As the renderer decides it: by what the camera covers, and by how large a thing is on the screen.</summary>
    static int Seen(MeshRenderer renderer, Camera camera)
    {
        var box = renderer.Bounds;
        float radius = box.Size.Length() / 2, high = MathF.Tan(camera.FieldOfView * MathF.PI / 360), wide = high * Aspect;
        var at = Vector3.Transform(box.Center - camera.Transform.Position, Quaternion.Inverse(camera.Transform.Rotation));
        if (at.Z < -radius || MathF.Abs(at.X) > at.Z * wide + radius * MathF.Sqrt(1 + wide * wide) || MathF.Abs(at.Y) > at.Z * high + radius * MathF.Sqrt(1 + high * high)) return 0;
        float size = 2 * radius * 1080 / (2 * high) / MathF.Max(at.Length(), 0.1f);
        return renderer.Model!.At(size > DrawPlan.Fine ? 0 : size > DrawPlan.Middle ? 1 : 2).TriangleCount;
    }
}
