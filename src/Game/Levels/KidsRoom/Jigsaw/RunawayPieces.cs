namespace Skeinvale;

/// <summary>Pieces of the jigsaw that hide about the room. Patch names only those which nobody has found.</summary>
sealed class RunawayPieces : Component, IFrame
{
    /// <param name="Where">What the talk calls this hiding place.</param>
    /// <param name="Line">What Patch says about it.</param>
    public readonly record struct Hidden(string Where, string Line, Transform Piece, Vector3 At);

    public Hidden[] hidden = [];

    const string Away = "KidsRoom.PiecesAway";
    const float Near = 12;      // units: nudged aside, a piece is still there

    int known = -1;             // a bit for each piece that still hides

    /// <summary>That still hide.</summary>
    public int Count => known < 0 ? hidden.Length : BitOperations.PopCount((uint)known);
    /// <summary>The line about one of them.</summary>
    public string? Next => Count == 0 ? null : hidden[BitOperations.TrailingZeroCount(known)].Line;

    public void Frame()
    {
        int now = 0;
        for (int i = 0; i < hidden.Length; i++)
            if (Vector3.Distance(hidden[i].Piece.Position, hidden[i].At) < Near) now |= 1 << i;
        if (now == known) return;
        known = now;
        for (int i = 0; i < hidden.Length; i++) Dialogue.Set(hidden[i].Where, (now & 1 << i) != 0);
        Dialogue.Set(Away, Count);
    }
}
