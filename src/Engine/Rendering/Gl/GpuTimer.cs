using Silk.NET.OpenGL;

namespace Skeinvale.Engine;

/// <summary>How long the graphics card worked on a frame; known some frames later. OpenGL ES cannot tell.</summary>
internal sealed class GpuTimer(GL gl, bool embedded) : IDisposable
{
    readonly uint[] queries = embedded ? [] : [gl.GenQuery(), gl.GenQuery(), gl.GenQuery(), gl.GenQuery()];
    int begun, read;

    public float Milliseconds { get; private set; }

    public void Begin()
    {
        if (queries.Length == 0) return;
        while (read < begun)
        {
            uint oldest = queries[read % queries.Length];
            gl.GetQueryObject(oldest, QueryObjectParameterName.ResultAvailable, out uint isThere);
            if (isThere == 0 && begun - read < queries.Length) break;
            gl.GetQueryObject(oldest, QueryObjectParameterName.Result, out uint nanoseconds);
            Milliseconds = nanoseconds / 1e6f;
            read++;
        }
        gl.BeginQuery(QueryTarget.TimeElapsed, queries[begun % queries.Length]);
    }

    public void End()
    {
        if (queries.Length == 0) return;
        gl.EndQuery(QueryTarget.TimeElapsed);
        begun++;
    }

    public void Dispose()
    {
        foreach (uint query in queries) gl.DeleteQuery(query);
    }
}
