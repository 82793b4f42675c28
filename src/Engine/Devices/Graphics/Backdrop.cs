using System.Numerics;
using Engine.Drawing;
using Silk.NET.OpenGL;

namespace Engine.Devices.Graphics;

/// <summary>The sky behind a view. Models ask for the same colours where they melt into it.</summary>
internal sealed class Backdrop(GL gl) : IDisposable
{
    private readonly uint _nothing = gl.GenVertexArray();
    private readonly ShaderProgram _copy = new(gl, "backdrop.vert", "copy.frag");
    private readonly ShaderProgram _smooth = new(gl, "backdrop.vert", "smooth.frag");

    public ShaderProgram Shader { get; } = new(gl, "backdrop.vert", "backdrop.frag");

    /// <param name="height">Of what is drawn into, in pixels.</param>
    public static void Set(ShaderProgram shader, View view, int height)
    {
        (Atmosphere air, Vector2 size) = (view.Atmosphere, view.Lens.ScreenSize);
        shader.Set("uBackdropCentre", air.BackdropCentre);
        shader.Set("uBackdropEdge", air.BackdropEdge);
        shader.Set("uBackdropX", 0.5f + view.Lens.Shift.X / 2);
        shader.Set("uBackdrop", new Vector3(air.Rays, size.X / size.Y, height));
    }

    /// <summary>At the very back of the depth range, so that everything drawn already stays.</summary>
    public void Draw(View view, int height)
    {
        gl.BindVertexArray(_nothing);
        Shader.Use();
        Set(Shader, view, height);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    /// <summary>Puts an earlier picture back under what follows; the card can't copy into a buffer with smooth edges.</summary>
    public void Copy(RenderTarget canvas)
    {
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.Blend);
        gl.Disable(EnableCap.CullFace);
        gl.BindVertexArray(_nothing);
        _copy.Use();
        _copy.Set("uPixel", Vector2.One / new Vector2(canvas.SceneWidth, canvas.SceneHeight));
        Fill(_copy, canvas.Texture);
    }

    /// <summary>Moves what was drawn into the plain picture, with smooth edges either way.</summary>
    public void Settle(RenderTarget canvas)
    {
        if (canvas.SceneTexture == 0)
        {
            canvas.Settle();
            return;
        }
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, canvas.Plain);
        gl.Viewport(0, 0, (uint)canvas.Width, (uint)canvas.Height);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.Blend);
        gl.Disable(EnableCap.CullFace);
        gl.BindVertexArray(_nothing);
        _smooth.Use();
        _smooth.Set("uPixel", Vector2.One / new Vector2(canvas.Width, canvas.Height));
        _smooth.Set("uTexel", Vector2.One / new Vector2(canvas.SceneWidth, canvas.SceneHeight));
        Fill(_smooth, canvas.SceneTexture);
    }

    private void Fill(ShaderProgram shader, uint texture)
    {
        shader.Set("uPicture", 0);
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    public void Dispose()
    {
        _copy.Dispose();
        _smooth.Dispose();
        Shader.Dispose();
        gl.DeleteVertexArray(_nothing);
    }
}
