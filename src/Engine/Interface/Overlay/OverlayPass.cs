using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Skeinvale.Engine;

/// <summary>Draws what canvases wrote down: one instanced draw for everything of a canvas that shares a picture.</summary>
internal sealed unsafe class OverlayPass(InterfaceService screens, GlyphAtlas atlas, bool isEmbedded) : IOverlay
{
    const uint Attributes = 7;
    const int PictureUnit = ShaderProgram.Own, AtlasUnit = ShaderProgram.Own + 1;

    readonly ConditionalWeakTable<OverlayList, Copy> copies = [];
    ShaderProgram? program;
    uint layout, atlasTexture;
    int pagesOnCard;

    /// <summary>A canvas's rectangles on the card.</summary>
    sealed class Copy
    {
        public uint Buffer;
        public int Version = -1;
    }

    public void Draw(Painter painter, int width, int height)
    {
        var gl = painter.Gl;
        Begin(gl);
        var canvases = screens.Canvases;
        gl.Uniform2(program!["uScreen"], (float)width, height);
        for (int i = 0; i < canvases.Count; i++)
            if (!canvases[i].IsInWorld) Draw(painter, canvases[i].Painted);
        Draw(painter, screens.Sketch);
        gl.BindVertexArray(0);
    }

    public void DrawForRoom(Painter painter)
    {
        bool hasBegun = false;
        var canvases = screens.Canvases;
        for (int i = 0; i < canvases.Count; i++)
        {
            if (!canvases[i].IsInWorld || IsCurrent(canvases[i])) continue;
            if (!hasBegun) Begin(painter.Gl);
            hasBegun = true;
            DrawInWorld(painter, canvases[i]);
        }
        if (hasBegun) painter.Gl.BindVertexArray(0);
    }

    void Begin(GL gl)
    {
        if (program == null) Prepare(gl);
        gl.UseProgram(program!.Id);
        gl.BindVertexArray(layout);
        gl.ActiveTexture(TextureUnit.Texture0 + AtlasUnit);
        gl.BindTexture(TextureTarget.Texture2DArray, atlasTexture);
        Upload(gl);
    }

    public bool IsCurrent(Canvas canvas) =>
        copies.TryGetValue(canvas.Painted, out var copy) && copy.Version == canvas.Painted.Version && canvas.Picture.Gpu != null;

    /// <summary>Renews the picture of a screen that stands in the room.</summary>
    void DrawInWorld(Painter painter, Canvas canvas)
    {
        var gl = painter.Gl;
        var picture = canvas.Picture;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, painter.Textures.Find(picture).Framebuffer);
        Painter.Frame(gl, (0, 0, picture.Width, picture.Height));
        // Clear, but dark: soft edges would otherwise shine through in black.
        var ink = Theme.Current.Ink;
        gl.ClearColor(ink.R, ink.G, ink.B, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        gl.Uniform2(program!["uScreen"], (float)picture.Width, picture.Height);
        Draw(painter, canvas.Painted);
        // Small letters seen from afar would crumble.
        painter.Textures.Bind(PictureUnit, picture);
        gl.GenerateMipmap(TextureTarget.Texture2D);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.LinearMipmapLinear);
    }

    void Draw(Painter painter, OverlayList list)
    {
        if (list.Count == 0) return;
        var gl = painter.Gl;
        var copy = copies.GetOrCreateValue(list);
        if (copy.Buffer == 0) copy.Buffer = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, copy.Buffer);
        if (copy.Version != list.Version) gl.BufferData(BufferTargetARB.ArrayBuffer, list.Quads, BufferUsageARB.DynamicDraw);
        copy.Version = list.Version;
        for (int i = 0; i < list.Batches.Count; i++)
        {
            var (first, picture) = list.Batches[i];
            int end = i + 1 < list.Batches.Count ? list.Batches[i + 1].First : list.Count;
            painter.Textures.Bind(PictureUnit, picture ?? painter.Textures.White);
            PointTo(gl, first);
            gl.DrawArraysInstanced(PrimitiveType.TriangleStrip, 0, 4, (uint)(end - first));
        }
    }

    // There is no first instance in OpenGL ES 3.0, so the attributes start at the batch.
    static void PointTo(GL gl, int first)
    {
        nint start = first * OverlayQuad.Size;
        for (uint i = 0; i < Attributes; i++)
        {
            // Five vectors, then two colours.
            bool isColor = i >= 5;
            nint place = start + (isColor ? 80 + (nint)(i - 5) * 4 : (nint)i * 16);
            gl.VertexAttribPointer(i, 4,
                isColor ? VertexAttribPointerType.UnsignedByte : VertexAttribPointerType.Float,
                isColor, OverlayQuad.Size, (void*)place);
        }
    }

    void Upload(GL gl)
    {
        const int size = GlyphAtlas.PageSize;
        if (atlas.Changed == default && pagesOnCard > 0) return;
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        var (firstPage, lastPage, top, bottom) = atlas.Changed;
        if (pagesOnCard < atlas.Pages.Count)
        {
            pagesOnCard = atlas.Pages.Count;
            gl.TexImage3D(TextureTarget.Texture2DArray, 0, (int)InternalFormat.R8, size, size, (uint)pagesOnCard, 0, PixelFormat.Red,
                PixelType.UnsignedByte, null);
            gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
            gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
            (firstPage, lastPage, top, bottom) = (0, pagesOnCard - 1, 0, size);
        }
        for (int page = firstPage; page <= lastPage; page++)
            fixed (byte* pixels = &atlas.Pages[page][top * size])
                gl.TexSubImage3D(TextureTarget.Texture2DArray, 0, 0, top, page, size, (uint)(bottom - top), 1, PixelFormat.Red,
                    PixelType.UnsignedByte, pixels);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
        atlas.Changed = default;
    }

    void Prepare(GL gl)
    {
        string text = ShaderSource.Load("overlay");
        program = new ShaderProgram(gl, isEmbedded, "#define VERTEX\n" + text, text, "overlay", ["uPicture", "uAtlas"], []);
        layout = gl.GenVertexArray();
        atlasTexture = gl.GenTexture();
        gl.BindVertexArray(layout);
        for (uint i = 0; i < Attributes; i++)
        {
            gl.EnableVertexAttribArray(i);
            gl.VertexAttribDivisor(i, 1);
        }
    }
}
