namespace Skeinvale.Bench;

/// <summary>
/// Goes through every page of the menus with a gamepad alone, and tells what a player would stumble over: words that do not fit, lie over
/// others or leave the screen, rows that no steering reaches, buttons without an answer, pages without a way back.
/// </summary>
sealed class PageCheck
{
    const float Tiny = 0.65f, Touching = 0.45f;     // of a word's size, and of a line's height
    const float Low = 0.95f;                        // of a fingertip
    static readonly (int Width, int Height) phone = (844, 390);

    /// <summary>Lead out of the menus, or back to the page before.</summary>
    static readonly string[] waysOut =
    [
        "Menu_Continue", "Menu_New Game", "Menu_New Slot", "Menu_Go On", "Menu_Players", "Menu_Back To Start", "Menu_Leave Game",
        "Menu_Leave Room", "Menu_To Title",
        "Menu_Quit", "Menu_Photo", "Menu_Delete", "Menu_Keep", "Menu_Stay", "Menu_Understood", "Menu_Keep Name", "Menu_Rename",
        "Setting_Row_Language", "Setting_Row_FrameMonitor", "Setting_Row_Resolution",
    ];

    readonly HeadlessGame game;
    readonly string view;
    readonly int pad;
    readonly PanelManager panels;
    readonly HashSet<string> seen = [], told = [];

    PageCheck(HeadlessGame game, string view, int pad, PanelManager panels) =>
        (this.game, this.view, this.pad, this.panels) = (game, view, pad, panels);

    public static void Run(string only)
    {
        foreach (string language in only == "" ? Texts.Languages : [only])
        {
            foreach (var (width, height) in ((int, int)[])[(1920, 1080), phone])
            {
                using var game = new HeadlessGame(new SkeinvaleGame(), new MainMenuScene(), language: language);
                game.Resize(width, height);
                var slot = new LevelSaveData
                {
                    sceneName = LevelList.Kitchen.SceneName, fileName = "Tower", date = new DateTime(2026, 5, 20)
                };
                SaveController.SaveLevelData("LevelSaveData", slot, slot);
                game.Pad(0);
                game.Step(1);
                var check = new PageCheck(game, $"{language}, {width} x {height}", 0, Scenes.Find<PanelManager>()!);
                check.Press("south");
                check.Press("south");
                check.Walk();
            }
            foreach (var (players, width, height) in ((int, int, int)[])[
                (1, 1920, 1080), (1, phone.Width, phone.Height), (2, 1920, 1080), (2, 960, 720), (4, 960, 540)
            ])
            {
                using var game = new HeadlessGame(new SkeinvaleGame(), new NamedRoom("TestRoom"), language: language);
                game.Resize(width, height);
                Child.JoinAll(game, players, seed: 1);
                int last = players - 1;
                game.Tap(last, "start");
                game.Step(0.5f);
                new PageCheck(game, $"{language}, {players} in {width} x {height}", last,
                    Scenes.FindAll<PanelManager>().Find(panels => panels.Input.Owner?.Index == last)!).Walk();
                if (players == 1) WalkShop(game, $"{language}, shop in {width} x {height}");
            }
        }
    }

    static void WalkShop(HeadlessGame game, string view)
    {
        for (int tries = 0; tries < 8 && GameController.CurrentState != GameController.GameState.Playing; tries++)
        {
            game.Tap(0, "east");
            game.Step(0.5f);
        }
        CoinController.Instance!.SetCoins(500);
        foreach (var room in Enum.GetValues<StoryLevel>()) CosmeticItemsController.Instance!.MakeCosmeticItemsAvailableInShop(room);
        game.Step(30);      // until nothing is announced any more
        var shop = ShopController.Add(GameController.Instance!.Object);
        shop.Open();
        game.Step(0.5f);
        new PageCheck(game, view, 0, shop.Object.GetAbove<PanelManager>()!).Walk();
    }

    void Tell(string page, string what)
    {
        if (told.Add(page + what)) Console.WriteLine($"{view}, {page}: {what}");
    }

    void Press(string button)
    {
        game.Tap(pad, button);
        game.Step(0.4f);
    }

    static List<Selectable> Usable(SceneObject page) =>
        page.GetAllBelow<Selectable>().FindAll(static part => part is { CanBeUsed: true, IsAside: false, IsOnlyPointedAt: false });

    static string NameOf(Selectable part) => part.Object.GetBelow<Label>() is { } label ? label.Key ?? label.Text : part.Object.Name;

    void Walk()
    {
        var page = panels.PeekStack()!;
        if (!seen.Add($"{page.Name} {page.GetBelow<Label>()?.Key}")) return;
        Read(page);
        Reach(page);
        int tabs = page.GetAllBelow<Tab>().Count;
        for (int tab = 0; tab < Math.Max(1, tabs); tab++)
        {
            if (tabs > 0)
            {
                panels.Navigator.Selected = page.GetAllBelow<Tab>()[tab];
                panels.Navigator.Submit();
                game.Step(0.4f);
                Reach(page);
            }
            for (int i = 0; Usable(page).FindAll(static part => part is not Tab) is var parts && i < parts.Count; i++)
                if (!Try(page, parts[i])) return;
        }
    }

    /// <summary>False when the page was lost on the way.</summary>
    bool Try(SceneObject page, Selectable part)
    {
        string name = NameOf(part);
        panels.Navigator.Selected = part;
        page.Get<LevelCarousel>()?.NavigateToIndex(Usable(page).IndexOf(part), instant: true);
        game.Step(0.15f);
        Read(page);
        // A thing to wear is chosen and leads back; a slider has no press; who sends friends away would change the view.
        bool leadsOut = waysOut.Contains(name) || part.Object.Name is "slot" or "card" || part.Object.Get<KickPlayerButton>() != null;
        if (!part.IsAlive() || leadsOut || part is Slider || page.Get<ItemSelectorV3>() != null || page.Get<ColorSelectorV3>() != null
            || page.Get<NamePage>() != null)
            return true;
        string before = Look();
        game.Tap(pad, "south");
        game.Step(0.1f);
        bool answers = Look() != before;
        game.Step(0.4f);
        if (!answers && panels.PeekStack() == page) Tell(page.Name, $"pressing {name} changes nothing");
        if (panels.PeekStack() == page) return true;
        if (panels.PeekStack() != null) Walk();
        for (int tries = 0; tries < 8 && panels.PeekStack() is { } now && now != page; tries++) Press("east");
        if (panels.PeekStack() == page) return true;
        Tell(page.Name, $"there is no way back from {name}");
        return false;
    }

    static string Look() =>
        string.Join('\n', Scenes.FindAll<Label>().Select(static label => $"{label.Text} {label.Area.ToScreen(label.Area.Max):0}")
            .Concat(Scenes.FindAll<Image>().Select(static image => $"{image.Tint} {image.Picture?.GetHashCode()}"))
            .Concat(Scenes.FindAll<Toggle>().Select(static toggle => $"{toggle.IsOn}")));

    /// <summary>Steers from row to row, until nothing new comes.</summary>
    void Reach(SceneObject page)
    {
        if (panels.Navigator.Selected is not { } start)
        {
            if (Usable(page).Count > 0) Tell(page.Name, "nothing is selected");
            return;
        }
        List<Selectable> found = [start];
        for (int i = 0; i < found.Count; i++)
            foreach (var way in (ReadOnlySpan<Vector2>)[new(0, 1), new(0, -1), new(-1, 0), new(1, 0)])
            {
                if (!found[i].IsAlive()) return;
                if (way.X != 0 && found[i] is Slider or Choice or Toggle) continue;
                panels.Navigator.Selected = found[i];
                panels.Navigator.Move(way);
                if (panels.Navigator.Selected is not { } next || found.Contains(next)) continue;
                found.Add(next);
                game.Step(0.5f);
                if (next.IsAlive() && next.Object.GetAbove<Scroll>() is { } list && !IsInside(next.Area, list.Area))
                    Tell(page.Name, $"{NameOf(next)} is selected out of sight");
            }
        foreach (var part in Usable(page))
            if (!found.Contains(part) && page.Get<LevelCarousel>() == null) Tell(page.Name, $"{NameOf(part)} cannot be reached");
        panels.Navigator.Selected = start;
        game.Step(0.2f);
    }

    static bool IsInside(Area inner, Area outer) =>
        inner.ToScreen(inner.Min).Y >= outer.ToScreen(outer.Min).Y - 2 && inner.ToScreen(inner.Max).Y <= outer.ToScreen(outer.Max).Y + 2;

    /// <summary>Looks at every word on the screen, and on a phone at how high a finger finds everything.</summary>
    void Read(SceneObject page)
    {
        // Letters to pick are there for gamepads only.
        bool isTouched = (Screen.Size.X, Screen.Size.Y) == phone && page.Get<NamePage>() == null;
        foreach (var part in isTouched ? Usable(page) : [])
            if (part.Area.ToScreen(part.Area.Max).Y - part.Area.ToScreen(part.Area.Min).Y is var height && height < Low * Screen.Fingertip)
                Tell(page.Name, $"{NameOf(part)} is only {height:0} pixels high");
        var words = new List<(Vector2 Min, Vector2 Max, string Text)>();
        foreach (var label in Scenes.FindAll<Label>())
        {
            if (label.Text == "" || label.Area.Canvas is not { IsRunning: true, IsInWorld: false } canvas
                || page.Get<LevelCarousel>() != null || IsFaded(label) || label.Object.GetAbove<AchievementUnlockPopup>() != null)
                continue;
            string text = label.Text.Length > 40 ? label.Text[..40] : label.Text;
            var (from, to) = label.Letters;
            var room = label.Area.Extent;
            if (!label.FitsText && (to.X - from.X > room.X + 2 || label.Wraps && to.Y - from.Y > room.Y + 3))
                Tell(page.Name, $"\"{text}\" does not fit");
            else if (label.Shrink < Tiny) Tell(page.Name, $"\"{text}\" is written small");
            var (min, max) = (label.Area.ToScreen(from), label.Area.ToScreen(to));
            if (label.Object.GetAbove<Scroll>() is { } list)
            {
                (min, max) = (Vector2.Max(min, list.Area.ToScreen(list.Area.Min)), Vector2.Min(max, list.Area.ToScreen(list.Area.Max)));
                if (max.Y - min.Y < 4) continue;
            }
            else if (!canvas.Covers(min + Vector2.One) || !canvas.Covers(max - Vector2.One)) Tell(page.Name, $"\"{text}\" leaves the view");
            foreach (var other in words)
            {
                var common = Vector2.Min(max, other.Max) - Vector2.Max(min, other.Min);
                if (common.X > 3 && common.Y > Touching * MathF.Min(max.Y - min.Y, other.Max.Y - other.Min.Y))
                    Tell(page.Name, $"\"{text}\" lies over \"{other.Text}\"");
            }
            words.Add((min, max, text));
        }
    }

    static bool IsFaded(Component label)
    {
        for (var at = label.Transform; at != null; at = at.Parent)
            if (at.Object.Get<Group>() is { Alpha: < 0.05f }) return true;
        return false;
    }
}
