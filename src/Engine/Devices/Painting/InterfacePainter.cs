using System.Numerics;
using Engine.Devices.Graphics;
using Engine.Interface;
using Silk.NET.OpenGL;

namespace Engine.Devices.Painting;

/// <summary>Draws the interface's quads as they come, instanced: one call for each stretch that needs no other surface.</summary>
internal sealed unsafe class InterfacePainter(GL gl) : IDisposable
{
    private readonly ShaderProgram _shader = new(gl, "interface.vert", "interface.frag");
    private readonly LetterTexture _letters = new(gl);
    private readonly uint _layout = gl.GenVertexArray();
    private readonly uint _buffer = gl.GenBuffer();

    /// <summary>
    /// Paints into the bound framebuffer, which has the given size in pixels. It may leave any GL state behind but the framebuffer:
    /// whoever draws next sets its own.
    /// </summary>
    public void Paint(PaintList list, int width, int height, SurfaceTextures textures)
    {
        if (list.Quads.IsEmpty || list.Letters is not { } letters)
            return;
        _shader.Use();
        _shader.Set("uWindow", new Vector2(width, height));
        _shader.Set("uLetters", 0);
        _shader.Set("uSurface", 1);
        gl.ActiveTexture(TextureUnit.Texture0);
        _letters.Bind(letters);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);

        gl.BindVertexArray(_layout);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _buffer);
        gl.BufferData(BufferTargetARB.ArrayBuffer, list.Quads, BufferUsageARB.StreamDraw);
        gl.ActiveTexture(TextureUnit.Texture1);
        for (int i = 0; i < list.Batches.Count; i++)
        {
            PaintBatch batch = list.Batches[i];
            gl.BindTexture(TextureTarget.Texture2D, batch.Surface is { } surface ? textures.Get(surface) : 0);
            PointAt(batch.Start);
            gl.DrawArraysInstanced(PrimitiveType.TriangleStrip, 0, 4, (uint)batch.Count);
        }
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.Disable(EnableCap.Blend);
        gl.BindVertexArray(0);
    }

    public void ReloadShaders() => _shader.Reload();

    public void Dispose()
    {
        _shader.Dispose();
        _letters.Dispose();
        gl.DeleteBuffer(_buffer);
        gl.DeleteVertexArray(_layout);
    }

    /// <summary>OpenGL 3.3 always counts instances from 0, so each batch looks at the buffer from its own start.</summary>
    private void PointAt(int firstQuad)
    {
        for (uint place = 0; place < 7; place++)
        {
            void* offset = (void*)(firstQuad * sizeof(PaintQuad) + place * 16);
            gl.EnableVertexAttribArray(place);
            gl.VertexAttribDivisor(place, 1);
            if (place is 4 or 5)
                gl.VertexAttribIPointer(place, 4, VertexAttribIType.UnsignedInt, (uint)sizeof(PaintQuad), offset);
            else
                gl.VertexAttribPointer(place, 4, VertexAttribPointerType.Float, false, (uint)sizeof(PaintQuad), offset);
        }
    }
}
