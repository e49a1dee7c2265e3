namespace Skeinvale;

/// <summary>The parts of screens that lie over the game: a pause card, tasks, news, a player's corner and prompts.</summary>
public sealed class GalleryInPlay : SceneScript
{
    static Theme Theme => Theme.Current;

    public override void Build(Stage stage)
    {
        var screen = stage.Root.AddCanvas("in play").Area;
        var backdrop = screen.AddArea("backdrop").Object.Add<Image>();
        (backdrop.Tint, backdrop.GradientTo, backdrop.GradientAngle) = (Color.Hex(Palette.Coral), Color.Hex(Palette.Honey), 60);
        AddPause(screen);
        AddTasks(screen);
        AddNews(screen);
        AddCorner(screen);
        var prompts = screen.AddPrompts("Gallery_Prompts");
        prompts.Area.Place(Corner.BottomRight, 40, 40, 900, 60);
        prompts.Across = Align.End;
    }

    static void AddPause(Area screen)
    {
        var card = screen.AddCard("pause", 572, 720, Theme.CardStyle with { Stitch = MenuLook.PlayerColor(0) })
            .Place(Corner.Left, 88, -4, 572, 720);
        card.AddWeb(Corner.TopRight, 118, MenuLook.PlayerColor(0) with { A = 0.45f });
        card.AddBadge(0, 62).Place(Corner.TopLeft, 40, 46, 62, 62);
        card.AddText("Gallery_Title", 44, FontWeight.Heavy).Area.Place(Corner.TopLeft, 118, 46, 330, 62);
        var rows = card.AddColumn("rows");
        rows.Stretch(40, 142, 40, 30);
        foreach (var (key, icon) in new[]
        {
            ("Gallery_Play", "play"), ("Gallery_Task", "book"), ("Gallery_Wardrobe", "hat"), ("Gallery_Language", "map"),
            ("Gallery_Music", "gear"), ("Gallery_Mute", "door")
        })
            rows.AddButton(key, icon);
        screen.Object.Add<GalleryPlayer>(static it => it.isAlone = true);
    }

    static void AddTasks(Area screen)
    {
        var card = screen.AddCard("tasks", 414, 270, Theme.SmallCardStyle).Place(Corner.TopRight, 40, 40, 414, 270);
        card.AddWeb(Corner.TopRight, 96);
        card.AddText("Gallery_Wardrobe", 32, FontWeight.Heavy).Area.Place(Corner.TopLeft, 36, 28, 300, 50);
        for (int i = 0; i < 3; i++)
        {
            bool isDone = i == 0;
            var row = card.AddArea($"task {i}").Place(Corner.TopLeft, 20, 86 + i * 54, 374, 50);
            if (isDone) row.Object.Add<Image>(static mark => (mark.Tint, mark.Radius) = (Color.Hex(Palette.Leaf) with { A = 0.28f }, 25));
            row.AddIcon("circle", 42, Color.Hex(isDone ? 0x4C7F2Bu : 0xB08A62u)).Area.Place(Corner.Left, 8, 0, 42, 42);
            row.AddIcon(isDone ? "check" : "circle", isDone ? 26 : 32, isDone ? Theme.Light : Theme.Card).Area
                .Place(Corner.Left, isDone ? 16 : 13, 0, isDone ? 26 : 32, isDone ? 26 : 32);
            var text = row.AddText("Gallery_Task", 27, FontWeight.Bold);
            text.Area.Stretch(left: 60);
            (text.IsStruck, text.Color) = (isDone, Theme.Ink with { A = isDone ? 0.82f : 1 });
        }
    }

    static void AddNews(Area screen)
    {
        var banner = screen.AddCard("news", 700, 132, Theme.BannerStyle).Place(Corner.Top, 0, 44, 700, 132);
        banner.AddIcon("circle", 100, Theme.Selected).Area.Place(Corner.Left, 24, 0, 100, 100);
        banner.AddIcon("star", 52).Area.Place(Corner.Left, 48, 0, 52, 52);
        var title = banner.AddText("Gallery_Title", 36, FontWeight.Heavy);
        title.Area.Place(Corner.TopLeft, 142, 24, 520, 50);
        title.Color = Theme.Light;
        var what = banner.AddText("Gallery_Line", 25);
        what.Area.Place(Corner.TopLeft, 142, 72, 520, 36);
        what.Color = Theme.Light;
    }

    static void AddCorner(Area screen)
    {
        screen.AddBadge(0, 72).Place(Corner.BottomLeft, 40, 60, 72, 72);
        var thread = screen.AddArea("thread").Place(Corner.BottomLeft, 122, 74, 330, 44);
        thread.Object.Add<Image>().Box = Theme.TagStyle;
        for (int i = 0; i < 12; i++)
            thread.AddIcon("circle", 22, Theme.Light with { A = i < 9 ? 1 : 0.25f }).Area.Place(Corner.Left, 15 + i * 25.4f, 0, 22, 22);
    }
}
