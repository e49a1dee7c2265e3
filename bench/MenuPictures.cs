namespace Skeinvale.Bench;

/// <summary>Takes the pictures that menus and loading show, of one level or of all, with the spider and without.</summary>
static class MenuPictures
{
    public static int Take(string only)
    {
        foreach (var level in (LevelData[])[.. LevelList.All, LevelList.MainMenu])
        {
            if (!level.SceneName.EndsWith(only, StringComparison.OrdinalIgnoreCase)) continue;
            foreach (var (view, ending) in new[] { (Viewpoint.Picture, ".jpg"), (Viewpoint.CalmPicture, ".calm.jpg") })
            {
                string file = Path.Combine(App.ContentFolder, "pictures", level.SceneName + ending);
                var options = new LaunchOptions { Offscreen = true, Scene = level.SceneName, View = view, Picture = file, Frames = 60 };
                int problem = new Host(new SkeinvaleGame(), "Skeinvale", options).Run();
                if (problem != 0) return problem;
                Console.WriteLine(file);
            }
        }
        return 0;
    }
}
