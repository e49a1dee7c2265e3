using System.Runtime.InteropServices;

namespace Skeinvale.Engine;

/// <summary>One rectangle as the overlay's shader takes it, in pixels from the lower left.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct OverlayQuad
{
    public const int Size = 88;

    /// <summary>Middle, then the cosine and sine of its turn.</summary>
    public Vector4 Place;
    /// <summary>Width, height, radius of the corners, softness of the edge.</summary>
    public Vector4 Shape;
    /// <summary>Left, bottom, right, top: nothing is drawn outside.</summary>
    public Vector4 Clip;
    /// <summary>
    /// The part of the picture or of the atlas page, from its lower left to its upper right. Of a plain box: the way of its gradient.
    /// </summary>
    public Vector4 Cut;
    /// <summary>Page of the atlas (-1: none, -2: the picture), width of an outline, length of a stitch, how much is seen.</summary>
    public Vector4 Kind;
    public uint Color;
    /// <summary>At the far end of a gradient.</summary>
    public uint ColorTo;
}

/// <summary>What a canvas looks like: its rectangles, and from which on another picture is needed.</summary>
internal sealed class OverlayList
{
    public readonly record struct Batch(int First, Texture? Picture);

    OverlayQuad[] quads = new OverlayQuad[64];

    public int Count { get; private set; }
    public List<Batch> Batches { get; } = [];
    /// <summary>Grows with every painting, so that the copy on the card is renewed only then.</summary>
    public int Version { get; private set; }
    public ReadOnlySpan<OverlayQuad> Quads => quads.AsSpan(0, Count);

    public void Clear()
    {
        Count = 0;
        Version++;
        Batches.Clear();
    }

    public void Add(in OverlayQuad quad, Texture? picture = null)
    {
        if (Count == quads.Length) Array.Resize(ref quads, Count * 2);
        // What needs no picture joins whatever is being drawn.
        if (Batches.Count == 0) Batches.Add(new Batch(0, picture));
        else if (picture != null && Batches[^1].Picture != picture)
        {
            if (Batches[^1].Picture == null) Batches[^1] = Batches[^1] with { Picture = picture };
            else Batches.Add(new Batch(Count, picture));
        }
        quads[Count++] = quad;
    }
}
