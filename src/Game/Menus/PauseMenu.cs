namespace Skeinvale;

/// <summary>A little break: on with it, the settings, or out of the room. It covers only the view of the player who takes it.</summary>
public sealed class PauseMenu : Component, IFrame
{
    const int Sorting = 50;

    readonly Dictionary<PlayerContext, SceneObject> open = [];

    protected override void FirstFrame()
    {
        if (GameController.Instance is not { } game) return;
        Listen(game.OnPauseGame, context => { if (context != null) Open(context); });
        Listen(game.OnContinueGame, context => { if (context != null) Close(context); });
        Listen(PlayerManager.OnLocalPlayersChanged, CloseOfAbsent);
    }

    /// <summary>The button that opened it closes it too.</summary>
    public void Frame()
    {
        if (open.Count == 0 || PlayerManager.Instance is not { } players) return;
        for (int i = 0; i < players.Contexts.Count; i++)
            if (players.Contexts[i] is { Actions.closeInput.WasPressed: true } context && open.ContainsKey(context)) GameController.Instance?.ContinueGame(context);
    }

    void Open(PlayerContext context)
    {
        Close(context);
        var menu = open[context] = Object.Add($"break of player {context.Index + 1}");
        var pages = menu.Add<MenuPages>(it => it.actions = context.Actions);
        pages.Left.Add(() => GameController.Instance?.ContinueGame(context));

        // As large in half a screen as in all of it.
        var view = context.CameraRig.OrNull()?.MainCamera.Viewport ?? new Vector4(0, 0, 1, 1);
        bool isShared = view != new Vector4(0, 0, 1, 1), isColumn = view.Z < 0.4f;
        var first = AddCanvas("break", new Vector2(isColumn ? 640 : 960, isShared ? 640 : 1080));
        var settings = AddCanvas("settings", isShared ? new Vector2(1120, 640) : new Vector2(1920, 1080));
        settings.Object.IsActive = false;
        var own = MenuLook.PlayerColor(context.PlayerId);
        settings.Object.Add<SettingsPage>(page => (page.choices, page.isCompact, page.stitch) = (context.Settings, isShared, own));

        var card = first.Area.AddCard("card", 580, 534, Theme.Current.CardStyle with { Stitch = own });
        card.AddWeb(Corner.TopRight, 110, own with { A = 0.6f });
        card.AddBadge(context.PlayerId, 62).Place(Corner.TopLeft, 44, 50, 62, 62);
        card.AddText("Menu_Break", 50, FontWeight.Heavy).Area.Place(Corner.TopLeft, 124, 44, 344, 74);
        var buttons = card.AddColumn("buttons");
        buttons.Stretch(40, 142, 40, 40);
        buttons.AddButton("Menu_Go On", "play", () => GameController.Instance?.ContinueGame(context));
        buttons.AddButton("Menu_Settings", "gear", () => pages.Open(settings.Object));
        buttons.AddButton("Menu_Back To Start", "map", () => GameController.Instance?.ResetPlayer(context));
        buttons.AddButton("Menu_Leave Room", "door", LeaveRoom);
        var prompts = card.AddPrompts("Menu_Prompts");
        prompts.Area.Place(Corner.Bottom, 0, -54, 560, 46);
        prompts.Across = Align.Middle;
        pages.Open(first.Object);

        Canvas AddCanvas(string name, Vector2 size)
        {
            var canvas = menu.AddCanvas(name, Sorting);
            (canvas.Within, canvas.Reference, canvas.Player) = (context.CameraRig.OrNull()?.MainCamera, size, context.Index);
            canvas.Area.AddArea("dusk").Object.Add<Image>(static image => image.Tint = Color.Hex(Palette.Plum) with { A = 0.35f });
            return canvas;
        }
    }

    /// <summary>Whose pad drops out during a break takes the menu along: nobody else could close it.</summary>
    void CloseOfAbsent()
    {
        foreach (var context in open.Keys.Where(static context => PlayerManager.Instance?.Contexts.Contains(context) != true).ToArray()) Close(context);
    }

    void Close(PlayerContext context)
    {
        if (open.Remove(context, out var menu)) menu.Destroy();
    }

    /// <summary>Out of a story room one comes to the hallway, and out of the hallway to the menu.</summary>
    public static void LeaveRoom()
    {
        var scenes = SceneController.Instance!;
        if (scenes.IsStoryLevel && scenes.CurrentScene == LevelList.Hub.SceneName) scenes.LoadSpecificStoryLevel(LevelList.MainMenu.SceneName);
        else scenes.ExitLevel();
    }
}
