namespace Skeinvale;

/// <summary>A marked place to look at a room from: start the game with its name as the view.</summary>
public sealed class Viewpoint : Component
{
    /// <summary>Whence the picture of a level for menus is taken, with the spider and without.</summary>
    public const string Picture = "picture", CalmPicture = "calm picture";

    /// <summary>Only furniture is wanted then: no players, neighbours and runs.</summary>
    public static bool IsPicture => App.View is Picture or CalmPicture;

    protected override void Created() => Object.Get<Camera>()!.IsEnabled = App.View == Object.Name;

    protected override void FirstFrame()
    {
        if (App.View != Object.Name) return;
        foreach (var other in Scenes.FindAll<Camera>())
            if (other.Object != Object && other.Target == null) other.IsEnabled = false;
    }

    /// <summary>Somebody asked for a view that the scene doesn't have.</summary>
    public static void Check(string scene)
    {
        var known = Scenes.FindAll<Viewpoint>().ConvertAll(static place => place.Object.Name);
        if (known.Count > 0 && App.View != "" && !known.Contains(App.View))
            Log.Error($"{scene} has no view \"{App.View}\". It has: {string.Join(", ", known)}.");
    }

    /// <summary>Marks the place of both pictures for menus.</summary>
    public static void MarkPictures(Stage stage, Vector3 from, Vector3 to, float fieldOfView)
    {
        Mark(stage, Picture, from, to, fieldOfView);
        Mark(stage, CalmPicture, from, to, fieldOfView);
        if (IsPicture) stage.Root.Add("webs").Add<WebGraphManager>();     // cobwebs are there without players, too
    }

    /// <summary>Marks a place and what to look at from there.</summary>
    public static void Mark(Stage stage, string name, Vector3 from, Vector3 to, float fieldOfView = 60)
    {
        var place = stage.Part("views").Root.Add(name, from);
        place.Transform.LocalRotation = Turn.Look(to - from, Vector3.UnitY);
        place.Add<Camera>(camera => camera.FieldOfView = fieldOfView);
        place.Add<Viewpoint>();
    }
}
