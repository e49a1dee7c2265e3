namespace Skeinvale;

/// <summary>
/// A web that hangs in a room before any player comes. It is drawn as lines and made of living threads once the room begins.
/// </summary>
public sealed class DefaultWeb : Component, IHasStoryData<DefaultWebSaveData>
{
    [Flags]
    public enum LevelModes { None = 0, Sandbox = 1, Story = 2, Everywhere = 3 }

    /// <summary>Each a row of points in its own space, with a thread from one to the next.</summary>
    public Vector3[][] lines = [];
    public Color webColor = Color.White;
    public float webThickness = 0.6666667f;
    public CosmeticItemWebSo cosmeticItemWebSo = CosmeticItemsController.GetWeb(CosmeticItemsController.GetDefaultWebIndex());
    public LevelModes availableIn = LevelModes.Everywhere;

    List<WebThread> defaultWebThreadList = [];

    /// <summary>Its threads were made, in this visit or in the one that was saved.</summary>
    public bool IsInitialized { get; private set; }

    public bool AllowedInCurrentLevel =>
        SceneController.Instance is not { } scenes || availableIn.HasFlag(scenes.IsStoryLevel ? LevelModes.Story : LevelModes.Sandbox);

    protected override void Created()
    {
        if (!AllowedInCurrentLevel) Object.Destroy();
    }

    protected override void FirstFrame()
    {
        if (WebGraphManager.Instance is not { } graph) return;      // on a sheet of models
        defaultWebThreadList = graph.CreateDefaultWeb(this, webColor, webThickness, cosmeticItemWebSo);
        IsInitialized = true;
    }

    public DefaultWebSaveData GetSaveData() => new() { name = Object.Name, id = UniqueID.Of(this), isInitialized = IsInitialized };

    /// <summary>Nothing is left of one that was swept.</summary>
    public DefaultWebSaveData? GetStoryData() => Object.Get<OldWeb>()?.wasSwept?.Invoke() == true ? new() { isInitialized = true } : null;

    /// <summary>The saved threads are back already, as the players left them: the new ones are one web too many.</summary>
    public void Initialize(DefaultWebSaveData saved)
    {
        IsInitialized = saved.isInitialized;
        if (!IsInitialized) return;
        foreach (var thread in defaultWebThreadList) WebGraphManager.Instance?.DestroyWebThread(thread, playAnimation: false);
        defaultWebThreadList.Clear();
        Object.Get<OldWeb>()?.BeginAgain();
    }
}
