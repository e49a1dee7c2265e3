namespace Skeinvale;

/// <summary>What one slice of a wheel does when it is chosen.</summary>
public abstract record WheelOptionSo
{
    /// <summary>The key of its name.</summary>
    public abstract string DisplayName { get; }
    public abstract void ExecuteSelection(PlayerContext context);
}

/// <summary>A feeling to show.</summary>
/// <param name="EmoteName">One of <see cref="EmoteActs"/>.</param>
/// <param name="Face">Drawn on its slice, with a sign beside it.</param>
public sealed record EmoteSO(string EmoteName, Mood Face, string Sign = "") : WheelOptionSo
{
    public override string DisplayName => $"Emote_{EmoteName}";

    /// <summary>A ball of wool has no paws to wave.</summary>
    public override void ExecuteSelection(PlayerContext context)
    {
        if (context.Player.OrNull() is { ArachnophobiaModeActive: false }) context.Emote!.PerformEmoteFromWheel(EmoteName, playSound: true);
        else
        {
            context.Emote!.InvalidEmote();
            context.SetPlayerState(PlayerState.Running);
        }
    }
}

/// <summary>A thread to spin from now on.</summary>
public sealed record WebWheelOptionSo(CosmeticItemWebSo CosmeticItemWebSo) : WheelOptionSo
{
    public override string DisplayName => CosmeticItemWebSo.displayName;

    public override void ExecuteSelection(PlayerContext context)
    {
        int index = CosmeticItemsController.GetItemIndex(CosmeticItemWebSo);
        context.Emote!.CloseAllWheels();
        context.Builder?.SetWebColor(index);
        SaveController.Save(RegisteredPlayer.WebColorKeyFor(context.PlayerId), index, SaveData.Wardrobe);
        context.SetPlayerState(PlayerState.Running);
    }
}

/// <summary>A place on the wheel of threads that waits for one.</summary>
public sealed record FreePlace : WheelOptionSo
{
    public override string DisplayName => "Emote_Free";
    public override void ExecuteSelection(PlayerContext context) => context.Emote!.CancelEmote();
}

/// <summary>What lies on the wheels, counted from the right and round against the clock.</summary>
public static class WheelOptions
{
    public static readonly WheelOptionSo[][] Emotes =
    [
        [
            new EmoteSO("Heart", Mood.Love), new EmoteSO("Laugh", Mood.Laugh), new EmoteSO("Hi", Mood.Happy, "hand"),
            new EmoteSO("ComeHere", Mood.Wave, "come"),
            new EmoteSO("Oh", Mood.Wow), new EmoteSO("Hmpf", Mood.Grumpy), new EmoteSO("Sleep", Mood.Sleep, "snore"),
            new EmoteSO("Sing", Mood.Sing, "note"),
        ],
        [
            new EmoteSO("Yes", Mood.Happy, "check"), new EmoteSO("Applause", Mood.Laugh, "clap"), new EmoteSO("PointUp", Mood.Wow, "up"),
            new EmoteSO("Kiss", Mood.Wave, "heart"),
            new EmoteSO("No", Mood.Grumpy, "cross"), new EmoteSO("Ouch", Mood.Wow, "bolt"), new EmoteSO("Bow", Mood.Sleep, "down"),
            new EmoteSO("Again", Mood.Happy, "again"),
        ],
        [
            new EmoteSO("Celebrate", Mood.Laugh, "star"), new EmoteSO("V", Mood.Happy, "victory"),
            new EmoteSO("UpDown", Mood.Wow, "updown"), new EmoteSO("Circle", Mood.Laugh, "again"),
            new EmoteSO("Dab", Mood.Sleep, "dab"), new EmoteSO("StompAndClap", Mood.Sing, "clap"),
            new EmoteSO("OmNomNom", Mood.Love, "cookie"), new EmoteSO("Coffee", Mood.Sleep, "cup"),
        ],
    ];
}
