using Silk.NET.OpenGL;

namespace Skeinvale.Engine;

/// <summary>
/// Brings data to the graphics card that are new in every frame. Three boats take turns: the card may still be unloading the others.
/// </summary>
internal sealed unsafe class Ferry(GL gl, BufferTargetARB target) : IDisposable
{
    readonly (uint Buffer, int Room)[] boats = [(gl.GenBuffer(), 0), (gl.GenBuffer(), 0), (gl.GenBuffer(), 0)];
    int turn;

    /// <summary>The buffer that was filled last.</summary>
    public uint Buffer => boats[turn].Buffer;

    public void Bring<T>(ReadOnlySpan<T> data) where T : unmanaged
    {
        turn = (turn + 1) % boats.Length;
        ref var boat = ref boats[turn];
        gl.BindBuffer(target, boat.Buffer);
        int size = data.Length * sizeof(T);
        if (size > boat.Room)
        {
            boat.Room = size * 5 / 4;
            gl.BufferData(target, (nuint)boat.Room, null, BufferUsageARB.StreamDraw);
        }
        if (size > 0) gl.BufferSubData(target, 0, data);
    }

    public void Dispose()
    {
        foreach (var (buffer, _) in boats) gl.DeleteBuffer(buffer);
    }
}
