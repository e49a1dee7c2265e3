using Silk.NET.OpenGL;

namespace Skeinvale.Engine;

/// <summary>The distances from the one light that throws shadows: left the whole room, right a sharp piece for each view.</summary>
internal sealed unsafe class ShadowMap : IDisposable
{
    public const int Side = 2048;

    /// <summary>Units across that a view's sharp piece covers, and how far ahead of the eye its middle lies.</summary>
    const float NearSize = 44, NearAhead = 13;

    readonly GL gl;
    readonly uint frame, depth, stillFrame, still, testing, reading;

    public ShadowMap(GL gl)
    {
        this.gl = gl;
        (frame, depth) = Distances(Side * 2);
        (stillFrame, still) = Distances(Side);
        testing = Sampler(GLEnum.Linear);
        gl.SamplerParameter(testing, SamplerParameterI.CompareMode, (int)GLEnum.CompareRefToTexture);
        gl.SamplerParameter(testing, SamplerParameterI.CompareFunc, (int)GLEnum.Lequal);
        reading = Sampler(GLEnum.Nearest);
    }

    (uint Frame, uint Texture) Distances(int width)
    {
        uint frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        uint texture = SceneTarget.Texture(gl, width, Side, InternalFormat.DepthComponent24, PixelFormat.DepthComponent,
            PixelType.UnsignedInt, FramebufferAttachment.DepthAttachment, GLEnum.Nearest);
        var none = GLEnum.None;
        gl.DrawBuffers(1, &none);
        gl.ReadBuffer(GLEnum.None);
        return (frame, texture);
    }

    uint Sampler(GLEnum filter)
    {
        uint sampler = gl.GenSampler();
        gl.SamplerParameter(sampler, SamplerParameterI.MinFilter, (int)filter);
        gl.SamplerParameter(sampler, SamplerParameterI.MagFilter, (int)filter);
        gl.SamplerParameter(sampler, SamplerParameterI.WrapS, (int)GLEnum.ClampToEdge);
        gl.SamplerParameter(sampler, SamplerParameterI.WrapT, (int)GLEnum.ClampToEdge);
        return sampler;
    }

    static Matrix4x4 AsSeenFrom(Vector3 towardsSun) =>
        Matrix4x4.CreateLookToLeftHanded(Vector3.Zero, -towardsSun, MathF.Abs(towardsSun.Y) > 0.95f ? Vector3.UnitZ : Vector3.UnitY);

    /// <summary>How much of the sun's view a box of this size takes up.</summary>
    public static float Across(Vector3 towardsSun, Vector3 size)
    {
        var turn = AsSeenFrom(towardsSun);
        var seen = Vector3.Abs(new(turn.M11, turn.M12, 0)) * size.X + Vector3.Abs(new(turn.M21, turn.M22, 0)) * size.Y
            + Vector3.Abs(new(turn.M31, turn.M32, 0)) * size.Z;
        return MathF.Max(seen.X, seen.Y);
    }

    /// <summary>The room as the sun sees it.</summary>
    public static Matrix4x4 Sun(Vector3 towardsSun, Vector3 center, float size, float depth, float texels)
    {
        var turn = AsSeenFrom(towardsSun);
        // Whole texels only, or edges would crawl when the piece follows a camera.
        var middle = Vector3.Transform(center, turn);
        float texel = size / texels;
        middle = new Vector3(MathF.Round(middle.X / texel) * texel, MathF.Round(middle.Y / texel) * texel, middle.Z);
        return turn * new Matrix4x4(2 / size, 0, 0, 0, 0, 2 / size, 0, 0, 0, 0, 2 / depth, 0, -2 * middle.X / size, -2 * middle.Y / size,
            -2 * middle.Z / depth, 1);
    }

    /// <summary>What a lamp lights, seen from its bulb: depth from 1 unit to its reach.</summary>
    public static Matrix4x4 Lamp(Vector3 place, Vector3 forward, float angle, float reach)
    {
        var up = MathF.Abs(forward.Y) > 0.95f ? Vector3.UnitZ : Vector3.UnitY;
        float t = 1 / MathF.Tan(angle * MathF.PI / 360);
        return Matrix4x4.CreateLookToLeftHanded(place, forward, up)
            * new Matrix4x4(t, 0, 0, 0, 0, t, 0, 0, 0, 0, (reach + 1) / (reach - 1), 1, 0, 0, -2 * reach / (reach - 1), 0);
    }

    /// <summary>Fills in a view's sharp piece of the map; it is one of so many.</summary>
    public static void Near(ref ViewBlock view, Vector3 towardsSun, Vector3 eye, Vector3 forward, int index, int count, float depth)
    {
        int parts = count > 1 ? 2 : 1;
        float texels = Side / parts;
        view.NearShadow = Sun(towardsSun, eye + forward * NearAhead, NearSize, depth, texels);
        view.NearShadowSize = new Vector4(NearSize, depth, 1.6f / texels, 0);
        view.NearShadowPlace = new Vector4(0.5f + 0.5f / parts * (index % 2), 1f / parts * (index / 2), 0.5f / parts, 1f / parts);
    }

    /// <summary>Now a piece of the shadows that stay is drawn.</summary>
    public void BeginStill(MapPiece piece)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, stillFrame);
        gl.Viewport(0, 0, Side, Side);
        gl.Scissor(piece.Left, piece.Bottom, (uint)piece.Width, (uint)piece.Height);
        gl.Clear(ClearBufferMask.DepthBufferBit);
    }

    /// <summary>Puts back the shadows that stay, where others went over them. Now those others are drawn into the room's half.</summary>
    public void BeginRoom(MapPiece old)
    {
        gl.Disable(EnableCap.ScissorTest);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, stillFrame);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, frame);
        if (old != MapPiece.None)
            gl.BlitFramebuffer(old.Left, old.Bottom, old.Right, old.Top, old.Left, old.Bottom, old.Right, old.Top,
                ClearBufferMask.DepthBufferBit, BlitFramebufferFilter.Nearest);
        gl.Enable(EnableCap.ScissorTest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        gl.Viewport(0, 0, Side, Side);
        gl.Scissor(0, 0, Side, Side);
    }

    /// <summary>Now a view's sharp piece is drawn.</summary>
    public void Begin(Vector4 place)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        int x = (int)(place.X * Side * 2), y = (int)(place.Y * Side);
        uint width = (uint)(place.Z * Side * 2), height = (uint)(place.W * Side);
        gl.Viewport(x, y, width, height);
        gl.Scissor(x, y, width, height);
        gl.Clear(ClearBufferMask.DepthBufferBit);
    }

    public void Bind()
    {
        Bind(ShaderProgram.ShadowTest, testing);
        Bind(ShaderProgram.ShadowDepth, reading);
    }

    void Bind(int unit, uint sampler)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(TextureTarget.Texture2D, depth);
        gl.BindSampler((uint)unit, sampler);
    }

    public void Dispose()
    {
        gl.DeleteFramebuffers([frame, stillFrame]);
        gl.DeleteTextures([depth, still]);
        gl.DeleteSampler(testing);
        gl.DeleteSampler(reading);
    }
}
