namespace Skeinvale;

/// <summary>A board that tilts and a marker on it: for tuning by hand where a stick leads on any surface, seen from anywhere.</summary>
public sealed class InputMappingRoom : SceneScript
{
    const float Size = 9, Thickness = 0.3f;     // units

    public override void Build(Stage stage)
    {
        stage.Root.Add("day").Add<RoomMood>();
        var surface = stage.Root.Add("surface");
        surface.Add("board", new(0, -Thickness / 2, 0)).Look("mapping board", static kit =>
        {
            var board = kit.Box(Size, Thickness, Size, 0.1f).Paint(Palette.Honey, Finish.Planks);
            for (int i = -4; i <= 4; i++)
                board.Add(kit.Box(0.05f, 0.02f, Size, 0).Paint(Palette.Cocoa), new(i, Thickness / 2, 0))
                    .Add(kit.Box(Size, 0.02f, 0.05f, 0).Paint(Palette.Cocoa), new(0, Thickness / 2, i));
            return board;
        });
        var marker = stage.Root.Add("marker");
        marker.Look("mapping marker", static kit => new Mesh()
            .Add(kit.Finer(2).Ball(0.35f).Paint(Palette.Lagoon, Finish.Gloss))
            .Add(kit.Finer(2).Ball(0.12f).Paint(Palette.Plum, Finish.Gloss), new(0, 0.1f, 0.32f)));
        var camera = stage.Root.Add("camera");
        camera.Add<Camera>();
        stage.Root.Add("harness")
            .Add<InputMappingHarness>(it =>
                (it.surface, it.character, it.harnessCamera) = (surface.Transform, marker.Transform, camera.Transform));
    }
}
