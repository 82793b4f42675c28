using System.Numerics;
using Engine.Devices.Painting;
using Engine.Drawing;
using Engine.Interface;
using Silk.NET.OpenGL;

namespace Engine.Devices.Graphics;

/// <summary>
/// Draws a picture with OpenGL 3.3: each view's shadows, sky, models and flat things from the bottom up, then the interface.
/// It draws into its own canvas, so that a picture can be saved whatever the window does with it.
/// </summary>
public sealed unsafe class OpenGlGraphics : IDisposable
{
    private static readonly string[] s_softwareNames = ["llvmpipe", "softpipe", "SwiftShader", "Basic Render", "GDI Generic"];

    private readonly GL _gl;
    private readonly ModelPass _models;
    private readonly BrushPass _brushes;
    private readonly Backdrop _backdrop;
    private readonly InterfacePainter _painter;
    private readonly View _iconView = new();
    private readonly GroundStains _stains = new();
    private readonly Rehearsal _rehearsal = new();
    private GraphicsQuality _quality = GraphicsQuality.Best;
    private ShadowMap _shadow;
    private RenderTarget? _canvas;
    private int _paintCalls;

    public OpenGlGraphics(GL gl)
    {
        _gl = gl;
        _models = new ModelPass(gl);
        _brushes = new BrushPass(gl);
        _backdrop = new Backdrop(gl);
        _shadow = new ShadowMap(gl, _quality.ShadowSize, _quality.HasFineLight);
        Textures = new SurfaceTextures(gl, DrawIcon);
        _painter = new InterfacePainter(gl);
    }

    public SurfaceTextures Textures { get; }

    /// <summary>No card draws, but the processor.</summary>
    public bool IsSoftware =>
        _gl.GetStringS(StringName.Renderer) is { } name
        && s_softwareNames.Any(known => name.Contains(known, StringComparison.OrdinalIgnoreCase));

    /// <summary>Off for who never saves a picture: a light one is then drawn right into the window.</summary>
    public bool KeepsPicture { get; set; } = true;

    /// <summary>What the last picture cost.</summary>
    public DrawingCost Cost { get; private set; }

    private int Samples => Math.Min(_quality.Samples, _gl.GetInteger(GLEnum.MaxSamples));

    public void Draw(Picture picture)
    {
        if (picture.Width <= 0 || picture.Height <= 0)
            return;
        Follow(picture.Quality);
        Textures.Sweep();
        _models.BeginFrame();
        _brushes.DrawCalls = 0;
        _paintCalls = 0;
        if (_canvas is null || _canvas.Width != picture.Width || _canvas.Height != picture.Height)
        {
            _canvas?.Dispose();
            _canvas = new RenderTarget(_gl, picture.Width, picture.Height, Samples, _quality.HasSmoothEdges);
        }
        _canvas.IsOnScreen = !KeepsPicture && (_canvas.IsDirect || (_canvas.SceneTexture != 0 && picture.ViewCount < 2));
        foreach (View view in picture.Views)
            Ready(view);
        Ready(picture.Interface);
        // Before the canvas is cleared, so that nobody sees it.
        Rehearse(_canvas);
        _canvas.BeginScene();
        _gl.ClearColor(0, 0, 0, 1);
        _gl.Clear(ClearBufferMask.ColorBufferBit);
        // Once an interface lies between two views, what is above must be drawn on the settled picture.
        for (int i = 0; i < picture.ViewCount; i++)
        {
            View view = picture.Views[i];
            DrawView(view, _canvas);
            // Bars and numbers are flat and on top, so they can keep all pixels of the picture.
            bool isSettled = view.Interface is not null || i == picture.ViewCount - 1;
            if (isSettled)
                _backdrop.Settle(_canvas);
            DrawOverlays(view);
            if (view.Interface is { } between)
                Paint(between, _canvas);
            if (isSettled && i < picture.ViewCount - 1 && !_canvas.IsDirect)
            {
                _canvas.BeginScene();
                _backdrop.Copy(_canvas);
            }
        }
        if (picture.ViewCount == 0)
            _backdrop.Settle(_canvas);
        Paint(picture.Interface, _canvas);
        _canvas.ShowOnScreen();
        Cost = new DrawingCost(_models.DrawCalls + _brushes.DrawCalls + _paintCalls, _models.Triangles);
    }

    /// <summary>Saves what was drawn last as a PNG file.</summary>
    public void Save(string path)
    {
        RenderTarget canvas = _canvas ?? throw new InvalidOperationException("Nothing was drawn yet.");
        byte[] pixels = new byte[canvas.Width * canvas.Height * 4];
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, canvas.Plain);
        _gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        fixed (byte* start = pixels)
            _gl.ReadPixels(0, 0, (uint)canvas.Width, (uint)canvas.Height, PixelFormat.Rgba, PixelType.UnsignedByte, start);
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        for (int i = 3; i < pixels.Length; i += 4)
            pixels[i] = 255;
        PngFile.Save(path, pixels, canvas.Width, canvas.Height);
    }

    /// <summary>Reads the shader files anew; what is broken stays as it was and says why in the log.</summary>
    public void ReloadShaders()
    {
        foreach (
            ShaderProgram shader in (IEnumerable<ShaderProgram>)[.. _models.Shaders, .. _brushes.Shaders, .. _backdrop.Shaders]
        )
            shader.Reload();
        _painter.ReloadShaders();
    }

    public void Dispose()
    {
        _painter.Dispose();
        Textures.Dispose();
        _models.Dispose();
        _brushes.Dispose();
        _backdrop.Dispose();
        _shadow.Dispose();
        _canvas?.Dispose();
    }

    /// <summary>The quality may change in the middle of a fight, so the other way to light models is prepared, too.</summary>
    private void Rehearse(RenderTarget canvas)
    {
        bool hasSamples = canvas.SceneTexture == 0 && !canvas.IsDirect;
        foreach (bool hasFineLight in (ReadOnlySpan<bool>)[_quality.HasFineLight, !_quality.HasFineLight])
        {
            if ((hasSamples && !hasFineLight) || _rehearsal.Next(hasSamples, hasFineLight) is not { } unseen)
                continue;
            _models.HasFineLight = hasFineLight;
            DrawView(unseen, canvas);
            DrawOverlays(unseen);
            _models.HasFineLight = _quality.HasFineLight;
            return;
        }
    }

    private void Follow(GraphicsQuality quality)
    {
        if (_quality == quality)
            return;
        _quality = quality;
        _models.HasFineLight = quality.HasFineLight;
        _models.HasShadows = quality.ShadowSize > 0;
        _shadow.Dispose();
        _shadow = new ShadowMap(_gl, quality.ShadowSize, quality.HasFineLight);
        // The next picture makes one with as many samples as are wanted now.
        _canvas?.Dispose();
        _canvas = null;
    }

    private void Paint(PaintList list, RenderTarget canvas)
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, canvas.Plain);
        _gl.Viewport(0, 0, (uint)canvas.Width, (uint)canvas.Height);
        _gl.Disable(EnableCap.DepthTest);
        _gl.Disable(EnableCap.CullFace);
        _painter.Paint(list, canvas.Width, canvas.Height, Textures);
        _paintCalls += list.Batches.Count;
        _gl.Disable(EnableCap.ScissorTest);
    }

    private void DrawView(View view, RenderTarget canvas, bool upsideDown = false)
    {
        _gl.Enable(EnableCap.DepthTest);
        _gl.DepthFunc(DepthFunction.Lequal);
        _gl.Enable(EnableCap.CullFace);
        _gl.CullFace(TriangleFace.Back);
        _gl.Disable(EnableCap.Blend);
        _gl.Disable(EnableCap.ScissorTest);
        Matrix4x4 toClip = view.Lens.ToClip * Depth.ToGl;
        if (upsideDown)
            toClip *= Matrix4x4.CreateScale(1, -1, 1);
        Matrix4x4 toShadow = _shadow.Project(view.Lens, view.Atmosphere.Sun);
        _models.Upload(view);
        bool hasShadows = view.Ground != Ground.Transparent && view.Atmosphere.Shadow > 0;
        if (hasShadows && !_models.HasShadows)
            _stains.Find(view);
        else if (hasShadows)
        {
            _shadow.Begin();
            _models.DrawShadows(view, toShadow);
        }
        canvas.BeginScene();
        _gl.Clear(ClearBufferMask.DepthBufferBit);
        _gl.FrontFace(upsideDown ? FrontFaceDirection.CW : FrontFaceDirection.Ccw);
        _models.DrawSolid(view, toClip, toShadow, _shadow, hasShadows, canvas.Height);
        // The sky comes late, to be worked out only where it shows.
        if (view.Ground == Ground.Backdrop)
            _backdrop.Draw(view, canvas.Height, _models.HasFineLight);
        if (hasShadows && !_models.HasShadows)
            _brushes.Draw(_stains.Brushes, toClip, Textures);
        _models.DrawSeeThrough(view);
        _brushes.Draw(view.Brushes, toClip, Textures);
        _gl.FrontFace(FrontFaceDirection.Ccw);
    }

    private void DrawOverlays(View view)
    {
        _gl.Disable(EnableCap.DepthTest);
        _brushes.Draw(view.Overlays, view.Lens.ToClip * Depth.ToGl, Textures);
    }

    /// <summary>Icons are drawn with the same buffers as views, so all must be there before the first view is begun.</summary>
    private void Ready(View view)
    {
        Ready(view.Brushes);
        Ready(view.Overlays);
        if (view.Interface is not null)
            Ready(view.Interface);
    }

    private void Ready(PaintList list)
    {
        for (int i = 0; i < list.Batches.Count; i++)
            if (list.Batches[i].Surface is { } surface)
                Textures.Get(surface);
    }

    private void Ready(BrushList list)
    {
        foreach (BrushRun run in list.Runs)
            if (run.Picture is not null)
                Textures.Get(run.Picture);
    }

    /// <summary>Drawn upside down, as textures of the interface begin with their top row.</summary>
    private uint DrawIcon(ModelSurface surface)
    {
        var canvas = new RenderTarget(_gl, surface.Width, surface.Height, Math.Max(Samples, 2));
        canvas.BeginScene();
        _gl.ClearColor(0, 0, 0, 0);
        _gl.Clear(ClearBufferMask.ColorBufferBit);
        surface.Fill(_iconView);
        DrawView(_iconView, canvas, upsideDown: true);
        canvas.Settle();
        _gl.BindTexture(TextureTarget.Texture2D, canvas.Texture);
        SurfaceTextures.Smooth(_gl);
        return canvas.KeepTextureOnly();
    }
}
