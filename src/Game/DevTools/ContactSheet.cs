namespace Skeinvale;

/// <summary>
/// Every model of the house on one picture: start this scene with a picture to save, and look at it after each change.
/// A view such as "mug,table" shows only those whose names have that in them.
/// </summary>
public sealed partial class ContactSheet : SceneScript
{
    const float Cell = 12, Largest = 8.6f;   // units

    static readonly RoomLight studio = RoomLight.Noon with
    {
        Sun = new(2.3f, 2.05f, 1.7f), TowardsSun = new(-0.42f, 0.62f, -0.66f), TowardsWindow = new(-0.6f, 0.4f, -0.7f), FogMost = 0,
        Bloom = 0.05f,
    };

    public override void Build(Stage stage)
    {
        var shown = App.View.Split(',');
        (string Name, Action<SceneObject> Show)[] things =
            [.. Things.Select(static thing => (thing.Name, (Action<SceneObject>)(place => Show(place, thing.Add))))
                .Concat(Clothes)
                .Where(thing => Array.Exists(shown, thing.Name.Contains))
            ];
        int columns = (int)MathF.Ceiling(MathF.Sqrt(things.Length * 1.7f)), rows = (things.Length + columns - 1) / columns;
        stage.Root.Add("light").Add<RoomMood>(mood => mood.light = studio);
        float half = MathF.Max(rows + 0.4f, columns * 9 / 16f) * Cell / 2;     // the last row has its names below it
        stage.Root.Add("camera", new(0, 0, -200)).Add<Camera>(camera => camera.OrthographicSize = half);
        var names = stage.Root.AddCanvas("names").Area;
        stage.Root.Add("backdrop", new(0, 0, 30))
            .Look("backdrop", kit => new Mesh().Add(kit.Box(2000, 2000, 1, 0).Glow(Palette.Cream, 0.4f)));
        for (int i = 0; i < things.Length; i++)
        {
            var at = new Vector3((i % columns - (columns - 1) / 2f) * Cell, ((rows - 1) / 2f - i / columns) * Cell, 0);
            things[i].Show(stage.Root.Add(things[i].Name, at, new(-16, 0, 0)));
            Write(names, things[i].Name, new Vector2(at.X * 9 / 16, at.Y - Cell * 0.43f) / half / 2 + new Vector2(0.5f), Cell / half);
        }
    }

    static void Write(Area on, string name, Vector2 place, float size)
    {
        var label = on.AddText(name, 90 * size);
        (label.Text, label.Across) = (name, Align.Middle);
        (label.Area.AnchorMin, label.Area.AnchorMax) = (place, place);
        (label.Area.Position, label.Area.Size) = (Vector2.Zero, new Vector2(540 * size, 120 * size));
    }

    /// <summary>Turned a little, in the middle of its cell, and as large as the cell allows.</summary>
    static void Show(SceneObject place, Action<SceneObject> add)
    {
        var scaled = place.Add("scaled", turn: new(0, 152, 0));
        add(scaled);
        var renderers = place.GetAllBelow<MeshRenderer>(inactive: true);
        var box = renderers[0].Bounds;
        foreach (var renderer in renderers) box = box.With(renderer.Bounds);
        float scale = Largest / MathF.Max(box.Size.Y, box.Size.X);
        scaled.Transform.LocalScale = new Vector3(scale);
        scaled.Transform.Position += (place.Transform.Position - box.Center) * scale;

        foreach (var body in place.GetAllBelow<RigidBody>(inactive: true)) body.IsKinematic = true;
    }

    /// <summary>What lost buttons look like by choice.</summary>
    static (string Name, Action<SceneObject> Add) Lost(CollectibleStyleType style) =>
        ($"lost {style}", place => place.Add("button").Look($"lost {style}", kit => CoinShapes.Shape(kit, style, Palette.Raspberry)!));

    /// <summary>For what has no foot to stand on.</summary>
    static (string Name, Action<SceneObject> Add) Hung(string name, Template<RigidBody> template) =>
        (name, place => WallThings.Hang(place, template, name, default, default));

    static (string Name, Action<SceneObject> Add) Thing<T>(string name, Template<T> template) where T : Component =>
        (name, place => place.Add(template, name));
}
