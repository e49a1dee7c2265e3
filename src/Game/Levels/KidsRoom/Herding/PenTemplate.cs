using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Where shmoops are driven together.</summary>
public static class PenTemplate
{
    /// <summary>A fence with a gate: whoever is herded shall stay. One goes in from +z.</summary>
    public static Template<EnvironmentMaterial> In(float width = 34, float depth = 24, uint color = Palette.Thread) =>
        new($"pen {width} {depth} {color:x6}", it =>
        {
            const float high = 7, gate = 16;
            (Vector3 From, Vector3 To)[] sides =
            [
                (new(-width / 2, 0, -depth / 2), new(width / 2, 0, -depth / 2)),
                (new(-width / 2, 0, -depth / 2), new(-width / 2, 0, depth / 2)),
                (new(width / 2, 0, -depth / 2), new(width / 2, 0, depth / 2)),
                (new(-width / 2, 0, depth / 2), new(-gate / 2 - 0.8f, 0, depth / 2)),
                (new(gate / 2 + 0.8f, 0, depth / 2), new(width / 2, 0, depth / 2)),
            ];
            it.Layer = GameLayers.Ground;
            it.MadeOf(Wood);
            // Each side by itself: where one hides a spider, the others stay.
            for (int number = 0; number < sides.Length; number++)
            {
                var (from, to) = sides[number];
                var side = it.Add($"fence {number + 1}");
                side.Layer = GameLayers.Ground;
                side.Look($"fence {from} {to} {color:x6}", kit =>
                {
                    var fence = new Mesh();
                    int pickets = Math.Max(2, (int)(Vector3.Distance(from, to) / 3));
                    foreach (float y in (float[])[2, 5])
                        fence.Add(kit.Rod(0.4f, from + new Vector3(0, y, 0), to + new Vector3(0, y, 0)).Paint(color, Finish.Gloss));
                    for (int i = 0; i <= pickets; i++)
                        fence.Add(kit.Lathe((0.75f, 0), (0.75f, high - 1), (0, high + 0.4f)).Paint(color, Finish.Gloss),
                            Vector3.Lerp(from, to, i / (float)pickets));
                    return fence;
                }).MadeOf(Wood)
                    .SolidBox(Vector3.Abs(to - from) + new Vector3(1, high, 1), (from + to) / 2 + new Vector3(0, high / 2, 0));
            }
            it.Add(OfficeFurniture.SwingGate(gate, 6, Palette.Tomato, isOneWay: true), "gate", new(0, 0, depth / 2));
            var inside = it.Add("inside", new(0, high / 2, 0));
            inside.Layer = GameLayers.Trigger;
            inside.Add<BoxCollider>(box => (box.IsTrigger, box.Size) = (true, new(width - 1, high + 4, depth - 2.4f)));
            inside.Add<ShmoopPenTrigger>();
            return it.Get<EnvironmentMaterial>()!;
        });
}
