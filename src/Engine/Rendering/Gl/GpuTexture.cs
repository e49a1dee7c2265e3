using System.Collections.Concurrent;

namespace Skeinvale.Engine;

/// <summary>A texture's copy on the graphics card. When nobody holds it any more its number goes back for deletion.</summary>
internal sealed class GpuTexture(uint id, ConcurrentQueue<uint> bin)
{
    public readonly uint Id = id;
    public readonly ConcurrentQueue<uint> Bin = bin;
    /// <summary>For what cameras draw on.</summary>
    public uint Framebuffer;

    ~GpuTexture() => Bin.Enqueue(Id);
}
