namespace Skeinvale.Bench;

/// <summary>
/// What each marked place of a room asks of the graphics card on a wide screen, and which models take the most triangles.
/// </summary>
static class RoomTriangles
{
    const float Aspect = 16 / 9f;
    const int Heaviest = 25;
    const int Settling = 60;    // frames until the shadows of what stands still are kept

    /// <param name="only">Looks at places whose names have this in them.</param>
    public static void Print(string scene, string only = "")
    {
        // What is drawn and how finely does not depend on the pixels, only on the picture's shape.
        var options = new LaunchOptions { Offscreen = true, Scene = scene, Width = 320, Height = 180 };
        using var window = Window.Open("triangles", options, out var problem);
        if (window == null)
        {
            Console.Error.WriteLine(problem);
            return;
        }
        using var session = new Session(new SkeinvaleGame(), new SessionOptions(Draws: true, Window: window, Launch: options));
        session.Start(null);
        for (int i = 0; i < Settling; i++) session.Frame(1 / 60.0);
        foreach (var camera in Scenes.FindAll<Camera>()) camera.IsEnabled = false;
        var places = Scenes.FindAll<Viewpoint>();
        var renderers = Scenes.FindAll<MeshRenderer>();
        renderers.RemoveAll(static it => it.Model == null || it.Shadows == ShadowMode.Only);

        var models = new Dictionary<string, (int Most, int Times, int Each)>();
        foreach (var place in places.Where(place => place.Object.Name.Contains(only)))
        {
            var here = new Dictionary<string, (int Sum, int Times, int Each)>();
            foreach (var renderer in renderers)
            {
                int each = Seen(renderer, place.Object.Get<Camera>()!);
                if (each == 0) continue;
                var so = here.GetValueOrDefault(renderer.Model!.Name);
                here[renderer.Model.Name] = (so.Sum + each, so.Times + 1, Math.Max(so.Each, each));
            }
            foreach (var (name, sum) in here)
                if (sum.Sum > models.GetValueOrDefault(name).Most) models[name] = sum;
            var eye = place.Object.Get<Camera>()!;
            eye.IsEnabled = true;
            for (int i = 0; i < 3; i++) session.Frame(1 / 60.0);
            eye.IsEnabled = false;
            var tally = Picture.Current.Tally!;
            Console.WriteLine($"{place.Object.Name,-20} {tally.Calls,5} calls {tally.Triangles,9:N0} triangles   {tally}");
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
        if (at.Z < -radius || MathF.Abs(at.X) > at.Z * wide + radius * MathF.Sqrt(1 + wide * wide)
            || MathF.Abs(at.Y) > at.Z * high + radius * MathF.Sqrt(1 + high * high))
            return 0;
        float size = 2 * radius * 1080 / (2 * high) / MathF.Max(at.Length(), 0.1f);
        return renderer.Model!.OnCard[size > Model.Fine ? 0 : size > Model.Middle ? 1 : 2]?.Slots.Sum(
            static slot => slot.Solid.Count + slot.Glass.Count) / 3
            ?? 0;
    }
}
