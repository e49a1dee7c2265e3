using Silk.NET.OpenGL;

namespace Skeinvale.Engine;

/// <summary>Where views are drawn: many samples a pixel, and the same picture with one to read from.</summary>
internal sealed unsafe class SceneTarget : IDisposable
{
    readonly GL gl;
    readonly uint drawnColor, drawnDepth;

    readonly int samples;
    uint softFrame, soft;

    public readonly int Width, Height;
    /// <summary>The samples asked for; the machine may have given fewer.</summary>
    public readonly int Wanted;
    public readonly uint Drawn, Read, Color, Depth;

    public bool HasSamples => samples > 1;

    /// <summary>Half as wide and high: how open and sunny each place is, and room for smoothing it.</summary>
    public readonly uint[] OpenFrames = new uint[2], Open = new uint[2];
    /// <summary>A quarter as wide and high: what glows.</summary>
    public readonly uint[] GlowFrames = new uint[2], Glow = new uint[2];

    public SceneTarget(GL gl, int width, int height, int samples)
    {
        this.gl = gl;
        (Width, Height, Wanted) = (width, height, samples);
        this.samples = Math.Min(samples, gl.GetInteger(GLEnum.MaxSamples));
        Read = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Read);
        Color = Texture(gl, width, height, InternalFormat.Rgb10A2, PixelFormat.Rgba, PixelType.UnsignedInt2101010Rev,
            FramebufferAttachment.ColorAttachment0, GLEnum.Linear);
        Depth = Texture(gl, width, height, InternalFormat.DepthComponent24, PixelFormat.DepthComponent, PixelType.UnsignedInt,
            FramebufferAttachment.DepthAttachment, GLEnum.Nearest);
        Check();

        Drawn = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Drawn);
        drawnColor = Buffer(InternalFormat.Rgb10A2, FramebufferAttachment.ColorAttachment0);
        drawnDepth = Buffer(InternalFormat.DepthComponent24, FramebufferAttachment.DepthAttachment);
        Check();

        Pair(OpenFrames, Open, 2, InternalFormat.Rgba8, PixelFormat.Rgba);
        Pair(GlowFrames, Glow, 4, InternalFormat.Rgba8, PixelFormat.Rgba);
    }

    /// <summary>A second picture for what reads its neighbours; made when first needed.</summary>
    public uint Soft { get { MakeSoft(); return soft; } }
    public uint SoftFrame { get { MakeSoft(); return softFrame; } }

    void MakeSoft()
    {
        if (soft != 0) return;
        softFrame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, softFrame);
        soft = Texture(gl, Width, Height, InternalFormat.Rgb10A2, PixelFormat.Rgba, PixelType.UnsignedInt2101010Rev,
            FramebufferAttachment.ColorAttachment0, GLEnum.Linear);
        Check();
    }

    void Pair(uint[] frames, uint[] textures, int smaller, InternalFormat format, PixelFormat pixels)
    {
        for (int i = 0; i < 2; i++)
        {
            frames[i] = gl.GenFramebuffer();
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, frames[i]);
            textures[i] = Texture(gl, Math.Max(1, Width / smaller), Math.Max(1, Height / smaller), format, pixels, PixelType.UnsignedByte,
                FramebufferAttachment.ColorAttachment0, GLEnum.Linear);
            Check();
        }
    }

    uint Buffer(InternalFormat format, FramebufferAttachment place)
    {
        uint buffer = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, samples > 1 ? (uint)samples : 0, format, (uint)Width,
            (uint)Height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
        return buffer;
    }

    /// <summary>Makes an empty texture and draws the bound framebuffer into it.</summary>
    public static uint Texture(GL gl, int width, int height, InternalFormat format, PixelFormat pixels, PixelType type,
        FramebufferAttachment place, GLEnum filter)
    {
        uint texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, format, (uint)width, (uint)height, 0, pixels, type, null);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)filter);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)filter);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, place, TextureTarget.Texture2D, texture, 0);
        return texture;
    }

    void Check()
    {
        var status = gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer);
        if (status != GLEnum.FramebufferComplete)
            throw new PlatformNotSupportedException($"This machine cannot draw on a {Width}x{Height} picture: {status}");
    }

    /// <summary>Makes what was drawn so far readable.</summary>
    public void Resolve(bool color, bool depth)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, Drawn);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, Read);
        var what = (color ? ClearBufferMask.ColorBufferBit : 0) | (depth ? ClearBufferMask.DepthBufferBit : 0);
        gl.Disable(EnableCap.ScissorTest);
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, what, BlitFramebufferFilter.Nearest);
        gl.Enable(EnableCap.ScissorTest);
    }

    public void Dispose()
    {
        gl.DeleteFramebuffers([Drawn, Read, softFrame, .. OpenFrames, .. GlowFrames]);
        gl.DeleteTextures([Color, Depth, soft, .. Open, .. Glow]);
        gl.DeleteRenderbuffers([drawnColor, drawnDepth]);
    }
}
