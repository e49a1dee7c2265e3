namespace Skeinvale.Engine;

/// <summary>
/// Japanese has no spaces, but whoever reads aloud pauses between phrases: there its lines end, and never within a word.
/// </summary>
static class JapanesePhrases
{
    /// <summary>Small words that end a phrase after a noun, each with the letters by which one sees that it only begins another word.</summary>
    static readonly (string Particle, string Unless)[] particles =
    [
        ("は", "り"), ("が", "るりられっろわん"), ("の", "ぼ"), ("に", "で"), ("で", "すしき"), ("と", "すしさせどりれん"), ("も", "ようど"), ("へ", ""),
        ("には", ""), ("では", ""), ("でも", ""), ("にも", ""), ("への", ""), ("での", ""), ("との", ""),
        ("から", ""), ("まで", ""), ("より", ""), ("だけ", "ど"), ("からは", ""), ("までに", ""), ("までは", ""),
    ];

    const int Longest = 3;

    /// <param name="before">The line so far; a few letters are enough.</param>
    public static bool EndsBetween(ReadOnlySpan<char> before, char after)
    {
        char last = before[^1];
        if (" 、。！？…，；".Contains(last)) return true;
        if (!IsSyllable(last)) return false;
        // The next word mostly begins with another kind of letter. Only the polite little words before a noun belong to it.
        if (!IsSyllable(after)) return last is not ('お' or 'ご');
        if (last == 'を') return true;
        int length = 1;
        while (length < before.Length && length <= Longest && IsSyllable(before[^(length + 1)])) length++;
        if (length == before.Length || !IsNoun(before[^(length + 1)]) || "のはがをもへ".Contains(after)) return false;
        foreach (var (particle, unless) in particles)
            if (before[^length..].SequenceEqual(particle)) return !unless.Contains(after);
        return false;
    }

    static bool IsSyllable(char letter) => letter is >= 'ぁ' and <= 'ん';
    /// <summary>Written in the signs of other languages; a small "tsu" at the end is a sound, as in a click.</summary>
    static bool IsNoun(char letter) => letter is >= 'ァ' and <= 'ー' and not 'ッ' or >= '一' and <= '鿿' or '々';
}
