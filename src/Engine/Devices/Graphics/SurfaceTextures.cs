using Engine.Drawing;
using Silk.NET.OpenGL;

namespace Engine.Devices.Graphics;

/// <summary>
/// The pixels of surfaces on the graphics card, the top row at texture place 0, colours premultiplied.
/// They are made when first asked for and freed when the surface is gone.
/// </summary>
public sealed unsafe class SurfaceTextures : IDisposable
{
    private readonly GL _gl;
    private readonly Func<ModelSurface, uint> _drawModels;
    private readonly OwnedResources<Surface, Entry> _entries;

    private sealed class Entry(GL gl) : IDisposable
    {
        public uint Texture;
        public int Version = -1;

        public void Dispose() => gl.DeleteTexture(Texture);
    }

    internal SurfaceTextures(GL gl, Func<ModelSurface, uint> drawModels)
    {
        (_gl, _drawModels) = (gl, drawModels);
        _entries = new OwnedResources<Surface, Entry>(_ => new Entry(gl));
    }

    /// <summary>
    /// The texture's GL name. Making one draws with own programs, buffers and targets. All surfaces of a picture are made
    /// before it is drawn, so that passes and painters may ask at any time.
    /// </summary>
    public uint Get(Surface surface)
    {
        Entry entry = _entries.Get(surface);
        if (entry.Version == surface.Version)
            return entry.Texture;
        _gl.DeleteTexture(entry.Texture);
        entry.Version = surface.Version;
        entry.Texture = surface switch
        {
            ModelSurface models => _drawModels(models),
            PixelSurface pixels => Upload(Premultiply(pixels.Pixels), surface, InternalFormat.Rgba8, PixelFormat.Rgba),
            LetterPage page => Upload(page.Distances, surface, InternalFormat.R8, PixelFormat.Red),
            _ => throw new NotSupportedException($"No one knows how to draw a {surface.GetType().Name}."),
        };
        return entry.Texture;
    }

    internal void Sweep() => _entries.Sweep();

    public void Dispose() => _entries.Dispose();

    private static byte[] Premultiply(byte[] original)
    {
        byte[] pixels = (byte[])original.Clone();
        for (int i = 0; i < pixels.Length; i += 4)
        for (int channel = 0; channel < 3; channel++)
            pixels[i + channel] = (byte)(pixels[i + channel] * pixels[i + 3] / 255);
        return pixels;
    }

    private uint Upload(ReadOnlySpan<byte> pixels, Surface surface, InternalFormat stored, PixelFormat given)
    {
        uint texture = _gl.GenTexture();
        _gl.BindTexture(TextureTarget.Texture2D, texture);
        _gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        fixed (byte* start = pixels)
            _gl.TexImage2D(
                TextureTarget.Texture2D,
                0,
                stored,
                (uint)surface.Width,
                (uint)surface.Height,
                0,
                given,
                PixelType.UnsignedByte,
                start
            );
        Smooth(_gl);
        return texture;
    }

    /// <summary>Smaller copies keep a picture calm when it is shown below its own size.</summary>
    internal static void Smooth(GL gl)
    {
        gl.GenerateMipmap(TextureTarget.Texture2D);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.LinearMipmapLinear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
    }
}
