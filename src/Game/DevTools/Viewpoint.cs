namespace Skeinvale;

/// <summary>A marked place to look at a room from: start the game with its name as the view.</summary>
public sealed class Viewpoint : Component
{
    protected override void Created() => Object.Get<Camera>()!.IsEnabled = App.View == Object.Name;

    /// <summary>Marks a place and what to look at from there.</summary>
    public static void Mark(Stage stage, string name, Vector3 from, Vector3 to, float fieldOfView = 60)
    {
        var place = stage.Root.Add(name, from);
        place.Transform.LocalRotation = Turn.Look(to - from, Vector3.UnitY);
        place.Add<Camera>(camera => (camera.FieldOfView, camera.Depth) = (fieldOfView, 100));      // over every player's picture
        place.Add<Viewpoint>();
    }
}
