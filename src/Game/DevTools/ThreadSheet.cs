namespace Skeinvale;

/// <summary>Every kind of thread, near and far, in sun and shade, beside things whose size is known.</summary>
public sealed class ThreadSheet : SceneScript
{
    public override void Build(Stage stage)
    {
        stage.Root.Add("light").Add<RoomMood>(static mood => mood.light = RoomLight.Noon);
        stage.Add(Shell.Floor(120, 120), "floor");
        stage.Add(Shell.Wall(120, 60), "wall", new(0, 0, 20));
        stage.Add(Crockery.Mug(), "mug", new(-8, 0, 4));
        stage.Root.Add("webs").Add<WebGraphManager>();
        for (int i = 0; i < WebStyles.All.Count; i++)
        {
            float x = i * 9 - 9;
            Vector3[][] lines = [[new(x, 0, 6), new(x - 2, 16, 8)], [new(x, 0, 6), new(x + 6, 12, 12), new(x + 2, 20, 16)], [new(x + 1, 0, 0), new(x + 5, 9, 2)], [new(x - 2, 3 + i, -3), new(x + 7, 3.5f + i, -2)]];
            Hang(WebStyles.All[i], lines, WebConfigSo.Instance.DefaultWebThickness);
            Hang(WebStyles.All[i], [.. lines.Select(line => line.Select(static at => at * new Vector3(0.5f, 1.3f, 1) + new Vector3(-30, 0, 0)).ToArray())], 0.25f);
        }
        Viewpoint.Mark(stage, "near", new(-2, 6, -12), new(0, 5, 4), 50);
        Viewpoint.Mark(stage, "closest", new(0.5f, 5, -6), new(0, 4, -2), 50);
        Viewpoint.Mark(stage, "far", new(-8, 16, -70), new(-8, 8, 4), 50);

        void Hang(CosmeticItemWebSo style, Vector3[][] lines, float thickness) => stage.Root.Add($"{style.Name} {thickness}").Add<DefaultWeb>(web =>
            (web.lines, web.cosmeticItemWebSo, web.webColor, web.webThickness) = (lines, style, style.webSo.webColor, thickness));
    }
}
