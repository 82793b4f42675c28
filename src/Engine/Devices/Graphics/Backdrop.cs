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

    private readonly ShaderProgram _fine = new(gl, "backdrop.vert", "backdrop.frag");
    private readonly ShaderProgram _plain = new(gl, "backdrop.vert", "backdrop.frag", "PLAIN");

    public IEnumerable<ShaderProgram> Shaders => [_fine, _plain];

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
    public void Draw(View view, int height, bool isFine)
    {
        gl.BindVertexArray(_nothing);
        ShaderProgram shader = isFine ? _fine : _plain;
        shader.Use();
        Set(shader, view, height);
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
        _copy.Set("uPixel", Vector2.One / new Vector2(canvas.Width, canvas.Height));
        Fill(_copy, canvas.Texture);
    }

    /// <summary>Moves what was drawn into the plain picture, with smooth edges either way.</summary>
    public void Settle(RenderTarget canvas)
    {
        if (canvas.IsDirect)
        {
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, canvas.Plain);
            return;
        }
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
        _fine.Dispose();
        _plain.Dispose();
        gl.DeleteVertexArray(_nothing);
    }
}
