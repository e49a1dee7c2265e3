namespace Skeinvale;

/// <summary>Remembers what is played on the toy piano, and knows the birthday song from whichever key somebody begins it.</summary>
public sealed class KidsPiano : Component
{
    /// <summary>Semitones from each note of the song to the next.</summary>
    public static readonly int[] happyBirthdayIntervals =
    [
        0, 2, -2, 5, -1, -4, 0, 2, -2, 7, -2, -5, 0, 12, -3, -4, -1, -2, 8, 0, -1, -4, 2, -2
    ];
    /// <summary>With a name of three syllables.</summary>
    public static readonly int[] happyBirthdayIntervalsAlternate =
    [
        0, 2, -2, 5, -1, -4, 0, 2, -2, 7, -2, -5, 0, 12, -3, -4, 0, -1, -2, 8, 0, -1, -4, 2, -2
    ];
    static readonly int[][] happyBirthdayVariants = [happyBirthdayIntervals, happyBirthdayIntervalsAlternate];

    public readonly Signal onHappyBirthdayPlayed = new();

    static readonly int longest = happyBirthdayVariants.Max(static it => it.Length) + 1;

    readonly List<int> recentNotes = new(longest + 1);

    protected override void FirstFrame() => Listen(Object.GetBelow<PianoKeys>()!.onKeyPressed, PressKey);

    public void PressKey(int number)
    {
        recentNotes.Add(number);
        if (recentNotes.Count > longest) recentNotes.RemoveAt(0);
        if (!Array.Exists(happyBirthdayVariants, EndsWith)) return;
        AchievementEvents.HappyBirthdayPlayed();
        onHappyBirthdayPlayed.Raise();
    }

    bool EndsWith(int[] tune)
    {
        int first = recentNotes.Count - tune.Length;
        if (first < 1) return false;
        for (int i = 0; i < tune.Length; i++)
            if (recentNotes[first + i] - recentNotes[first + i - 1] != tune[i]) return false;
        return true;
    }
}
