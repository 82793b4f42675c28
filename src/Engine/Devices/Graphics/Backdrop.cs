using System.Numerics;
using Engine.Drawing;
using Silk.NET.OpenGL;

namespace Engine.Devices.Graphics;

/// <summary>The sky behind a view. Models ask for the same colours where they melt into it.</summary>
internal sealed class Backdrop(GL gl) : IDisposable
{
    private readonly uint _nothing = gl.GenVertexArray();
    private readonly ShaderProgram _copy = new(gl, "backdrop.vert", "copy.frag");

    public ShaderProgram Shader { get; } = new(gl, "backdrop.vert", "backdrop.frag");

    public static void Set(ShaderProgram shader, View view)
    {
        (Atmosphere air, Vector2 size) = (view.Atmosphere, view.Lens.ScreenSize);
        shader.Set("uBackdropCentre", air.BackdropCentre);
        shader.Set("uBackdropEdge", air.BackdropEdge);
        shader.Set("uBackdrop", new Vector3(air.Rays, size.X / size.Y, size.Y));
        shader.Set("uBackdropX", 0.5f + view.Lens.Shift.X / 2);
    }

    /// <summary>At the very back of the depth range, so that everything drawn already stays.</summary>
    public void Draw(View view)
    {
        gl.BindVertexArray(_nothing);
        Shader.Use();
        Set(Shader, view);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    /// <summary>Puts an earlier picture back under what follows; the card can't copy into a buffer with smooth edges.</summary>
    public void Copy(uint texture)
    {
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.Blend);
        gl.Disable(EnableCap.CullFace);
        gl.BindVertexArray(_nothing);
        _copy.Use();
        _copy.Set("uPicture", 0);
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    public void Dispose()
    {
        _copy.Dispose();
        Shader.Dispose();
        gl.DeleteVertexArray(_nothing);
    }
}
