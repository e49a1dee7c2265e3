namespace Skeinvale;

/// <summary>Whom the conversations mean by a name: the neighbour on this object.</summary>
public sealed class DialogueActor : Component
{
    /// <summary>The player needs no mark.</summary>
    public const string PlayerName = "Spider";

    public string actor = "";

    /// <summary>Nobody when they are not in this room.</summary>
    public static SceneObject? Find(string name) =>
        name == PlayerName ? PlayerManager.MainPlayer?.Object : Scenes.FindAll<DialogueActor>().Find(it => it.actor == name)?.Object;
}
