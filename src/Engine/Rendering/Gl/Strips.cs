using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Skeinvale.Engine;

/// <summary>Things of four corners each, drawn all in one go: the corners come from the shader.</summary>
internal sealed unsafe class Strips<T> : IDisposable where T : unmanaged
{
    readonly GL gl;
    readonly uint layout;
    readonly Ferry ferry;
    readonly List<T> items = [];
    readonly (int Parts, VertexAttribPointerType Type, int Offset)[] attributes;

    public Strips(GL gl, params (int Parts, VertexAttribPointerType Type, int Offset)[] attributes)
    {
        this.gl = gl;
        this.attributes = attributes;
        layout = gl.GenVertexArray();
        ferry = new Ferry(gl, BufferTargetARB.ArrayBuffer);
        gl.BindVertexArray(layout);
        for (uint i = 0; i < attributes.Length; i++)
        {
            gl.EnableVertexAttribArray(i);
            gl.VertexAttribDivisor(i, 1);
        }
    }

    public int Count => items.Count;
    public void Clear() => items.Clear();
    public void Add(in T item) => items.Add(item);
    public Span<T> Items => CollectionsMarshal.AsSpan(items);

    public void HandOver() => ferry.Bring<T>(Items);

    public void Draw(int from, int count)
    {
        if (count == 0) return;
        gl.BindVertexArray(layout);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, ferry.Buffer);
        for (uint i = 0; i < attributes.Length; i++)
        {
            var (parts, type, offset) = attributes[i];
            gl.VertexAttribPointer(i, parts, type, type == VertexAttribPointerType.UnsignedByte, (uint)sizeof(T),
                (void*)(from * sizeof(T) + offset));
        }
        gl.DrawArraysInstanced(PrimitiveType.TriangleStrip, 0, 4, (uint)count);
    }

    public void Dispose()
    {
        gl.DeleteVertexArray(layout);
        ferry.Dispose();
    }
}
