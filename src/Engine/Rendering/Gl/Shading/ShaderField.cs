namespace Skeinvale.Engine;

/// <summary>Where a named value stands among a shader's packed values.</summary>
internal readonly record struct ShaderField(int Index, int Part, int Size)
{
    public Vector4 Read(Vector4[] values) => Size == 4 ? values[Index] : new Vector4(values[Index][Part], 0, 0, 0);

    public void Write(Vector4[] values, Vector4 to)
    {
        if (Size == 4) values[Index] = to;
        else values[Index][Part] = to.X;
    }
}
