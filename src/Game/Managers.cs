namespace Skeinvale;

/// <summary>The managers that live as long as the game. They exist before the first scene, whichever that is.</summary>
static class Managers
{
    public static void Create()
    {
        RoomMemory.RegisterSpawnables();
        // Each may ask those above it from its first moment on.
        Add<ProfileController>("profiles");
        Add<SettingsController>("settings");
        Add<SceneController>("scenes");
        Add<MusicController>("music");
        Add<LevelSavingController>("rooms", static rooms => rooms.kinds = RoomMemory.Kinds);
        Add<CosmeticItemsController>("clothes", static clothes => clothes.cosmeticItemsSo = Catalogue.All);
        Add<QuestController>("quests");
        Add<AchievementController>("achievements");
        Add<MobileBackButton>("back button");
        Scenes.Kept.Add("conversations").Add<DialogueScriptFunctions>();
        Scenes.Kept.Add("talks").Add<TalkKeeper>();
        Scenes.Kept.Add("achievement banner").Add<AchievementUnlockPopup>();
        Scenes.Kept.Add("house notice").Add<HouseNotice>();
        Scenes.Kept.Add("unsaved sign").Add<UnsavedSign>();
        Scenes.Kept.Add("frame monitor").Add<FrameMonitor>();
        Scenes.OnLoaded.Add(static _ => DebugController.JoinLevel());
        Scenes.OnLoaded.Add(Viewpoint.Check);
    }

    static void Add<T>(string name, Action<T>? set = null) where T : Singleton<T>, new() => Scenes.Kept.Add(name).Add<T>(manager =>
    {
        manager.dontDestroyOnLoad = true;
        set?.Invoke(manager);
    });
}
