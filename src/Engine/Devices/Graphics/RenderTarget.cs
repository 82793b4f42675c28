using Silk.NET.OpenGL;

namespace Engine.Devices.Graphics;

/// <summary>
/// An own canvas in pixels: views are drawn with smooth edges into one buffer, then settled into a plain texture
/// that can be shown, saved and painted on.
/// </summary>
internal sealed unsafe class RenderTarget : IDisposable
{
    private readonly GL _gl;
    private readonly uint _plain;
    private readonly uint _smooth;
    private readonly uint _smoothColour;
    private readonly uint _smoothDepth;

    public RenderTarget(GL gl, int width, int height, int samples, bool isSmoothed = true)
    {
        (_gl, Width, Height) = (gl, width, height);
        samples = samples > 1 ? samples : 0;
        Texture = MakeTexture(width, height);
        _plain = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, _plain);
        gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer,
            FramebufferAttachment.ColorAttachment0,
            TextureTarget.Texture2D,
            Texture,
            0
        );
        IsDirect = samples == 0 && !isSmoothed;
        if (!IsDirect)
        {
            _smooth = gl.GenFramebuffer();
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, _smooth);
        }
        if (samples > 0)
            _smoothColour = Attach(InternalFormat.Rgba8, FramebufferAttachment.ColorAttachment0, samples);
        else if (!IsDirect)
        {
            SceneTexture = MakeTexture(Width, Height);
            gl.FramebufferTexture2D(
                FramebufferTarget.Framebuffer,
                FramebufferAttachment.ColorAttachment0,
                TextureTarget.Texture2D,
                SceneTexture,
                0
            );
        }
        _smoothDepth = Attach(InternalFormat.DepthComponent24, FramebufferAttachment.DepthAttachment, samples);
        if (gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer) != GLEnum.FramebufferComplete)
            throw new DeviceException($"The graphics driver refuses a picture of {width} x {height} with {samples} samples.");
    }

    public int Width { get; }
    public int Height { get; }
    public uint Texture { get; }

    /// <summary>The scene to be smoothed into the picture, where it has no samples. 0: it has, or is drawn right into the picture.</summary>
    public uint SceneTexture { get; }

    /// <summary>The settled picture comes to be in the window itself, which saves a copy, and there it stays.</summary>
    public bool IsOnScreen { get; set; }

    /// <summary>The framebuffer of the settled picture.</summary>
    public uint Plain => IsOnScreen ? 0 : _plain;

    /// <summary>Scenes are drawn right into the picture, and stay as they are.</summary>
    public bool IsDirect { get; }

    public void BeginScene()
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, IsDirect ? Plain : _smooth);
        _gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>Moves what was drawn into the plain picture.</summary>
    public void Settle()
    {
        Copy(_smooth, Plain);
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, Plain);
    }

    public void ShowOnScreen()
    {
        if (!IsOnScreen)
            Copy(_plain, 0);
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }

    public void Dispose()
    {
        _gl.DeleteFramebuffer(_plain);
        _gl.DeleteFramebuffer(_smooth);
        _gl.DeleteRenderbuffer(_smoothColour);
        _gl.DeleteTexture(SceneTexture);
        _gl.DeleteRenderbuffer(_smoothDepth);
        _gl.DeleteTexture(Texture);
    }

    /// <summary>Gives up the buffers for drawing and keeps the texture, which the caller now owns.</summary>
    public uint KeepTextureOnly()
    {
        _gl.DeleteFramebuffer(_plain);
        _gl.DeleteFramebuffer(_smooth);
        _gl.DeleteRenderbuffer(_smoothColour);
        _gl.DeleteTexture(SceneTexture);
        _gl.DeleteRenderbuffer(_smoothDepth);
        return Texture;
    }

    private uint MakeTexture(int width, int height)
    {
        uint texture = _gl.GenTexture();
        _gl.BindTexture(TextureTarget.Texture2D, texture);
        _gl.TexImage2D(
            TextureTarget.Texture2D,
            0,
            InternalFormat.Rgba8,
            (uint)width,
            (uint)height,
            0,
            PixelFormat.Rgba,
            PixelType.UnsignedByte,
            null
        );
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        return texture;
    }

    private uint Attach(InternalFormat format, FramebufferAttachment place, int samples)
    {
        uint buffer = _gl.GenRenderbuffer();
        _gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        _gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, format, (uint)Width, (uint)Height);
        _gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
        return buffer;
    }

    private void Copy(uint from, uint to)
    {
        _gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        _gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to);
        _gl.BlitFramebuffer(
            0,
            0,
            Width,
            Height,
            0,
            0,
            Width,
            Height,
            ClearBufferMask.ColorBufferBit,
            BlitFramebufferFilter.Nearest
        );
    }
}
