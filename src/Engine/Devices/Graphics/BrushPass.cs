/*
 * Draws a BrushList of quads with blending, over whatever depth is already there. The constructor
 * records the vertex layout and a fixed index pattern once in a vertex array, so Draw has only to
 * upload the vertices and walk the runs. Each run picks the painted or the pictured program by
 * whether it has a picture, and goes out in one or more indexed calls. All calls need the GL
 * context that the constructor was given, and Dispose must come last.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Drawing;
using Silk.NET.OpenGL;

namespace Engine.Devices.Graphics;

/// <summary>Draws flat quads: particles, lines, bars, letters. One draw call for each change of picture.</summary>
internal sealed unsafe class BrushPass : IDisposable
{
    /// <summary>
    /// Four corners each make 65,536 vertices, so the highest index is 65,535, the most a ushort
    /// holds. A larger value would wrap in the cast and join the wrong corners.
    /// </summary>
    private const int QuadsInIndex = 16_384;

    private readonly GL _gl;
    private readonly uint _array;
    private readonly uint _vertices;
    private readonly uint _indices;

    // Two, as a processor that draws works out every branch for every pixel.
    private readonly ShaderProgram _pictured;
    private readonly ShaderProgram _painted;

    public BrushPass(GL gl)
    {
        _gl = gl;
        _pictured = new ShaderProgram(gl, "brush.vert", "brush.frag", "PICTURED");
        _painted = new ShaderProgram(gl, "brush.vert", "brush.frag");
        _array = gl.GenVertexArray();
        _vertices = gl.GenBuffer();
        _indices = gl.GenBuffer();
        gl.BindVertexArray(_array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        uint stride = (uint)sizeof(BrushVertex);
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, stride, (void*)0);
        gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, false, stride, (void*)12);
        gl.VertexAttribPointer(2, 1, VertexAttribPointerType.Float, false, stride, (void*)20);
        gl.VertexAttribPointer(3, 4, VertexAttribPointerType.UnsignedByte, true, stride, (void*)24);
        gl.VertexAttribIPointer(4, 4, VertexAttribIType.UnsignedByte, stride, (void*)28);
        for (uint i = 0; i < 5; i++)
            gl.EnableVertexAttribArray(i);
        ushort[] corners = new ushort[QuadsInIndex * 6];
        // Corners 0 to 5 become 0, 1, 2, 2, 3, 0: two triangles sharing a diagonal. Quad 1 thus
        // gets 4, 5, 6, 6, 7, 4.
        for (int i = 0; i < QuadsInIndex; i++)
        for (int corner = 0; corner < 6; corner++)
            corners[i * 6 + corner] = (ushort)(i * 4 + (corner < 3 ? corner : (corner - 1) % 4));
        // The vertex array remembers this binding, so it must still be bound here; Draw then gets
        // the indices by binding the array alone.
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);
        gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, corners, BufferUsageARB.StaticDraw);
    }

    public IEnumerable<ShaderProgram> Shaders => [_pictured, _painted];
    /// <summary>
    /// Grows by one for each piece drawn and is not reset in this class, so the caller sets it
    /// back.
    /// </summary>
    public int DrawCalls { get; set; }

    /// <summary>Leaves blending as it found it: off.</summary>
    public void Draw(BrushList list, in Matrix4x4 toClip, SurfaceTextures textures)
    {
        if (list.Vertices.Count == 0)
            return;
        _gl.BindVertexArray(_array);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        _gl.BufferData<BrushVertex>(
            BufferTargetARB.ArrayBuffer,
            CollectionsMarshal.AsSpan(list.Vertices),
            BufferUsageARB.StreamDraw
        );
        // Uniforms belong to a program, so both get the matrix before the runs start switching
        // between them.
        _painted.Use();
        _painted.Set("uToClip", toClip);
        _pictured.Use();
        _pictured.Set("uToClip", toClip);
        _pictured.Set("uPicture", 2);
        _gl.ActiveTexture(TextureUnit.Texture2);
        _gl.Enable(EnableCap.Blend);
        // Expects colours already multiplied by their alpha.
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        _gl.Disable(EnableCap.CullFace);
        // Quads are still tested against depth but leave none, so overlapping ones blend in list
        // order.
        _gl.DepthMask(false);
        foreach (BrushRun run in list.Runs)
        {
            (run.Picture is null ? _painted : _pictured).Use();
            if (run.Picture is not null)
                _gl.BindTexture(TextureTarget.Texture2D, textures.Get(run.Picture));
            // Indices have sixteen bits; longer runs go in pieces.
            for (int quad = 0; quad < run.VertexCount / 4; quad += QuadsInIndex)
            {
                // A run of 20,000 quads goes as 16,384 and then 3,616, the second with its base
                // vertex 65,536 further on.
                int count = Math.Min(run.VertexCount / 4 - quad, QuadsInIndex);
                _gl.DrawElementsBaseVertex(
                    PrimitiveType.Triangles,
                    (uint)count * 6,
                    DrawElementsType.UnsignedShort,
                    null,
                    run.FirstVertex + quad * 4
                );
                DrawCalls++;
            }
        }
        // A depth mask left off would also stop later clears of the depth buffer.
        _gl.DepthMask(true);
        _gl.Enable(EnableCap.CullFace);
        _gl.Disable(EnableCap.Blend);
        _gl.ActiveTexture(TextureUnit.Texture0);
    }

    public void Dispose()
    {
        _pictured.Dispose();
        _painted.Dispose();
        _gl.DeleteVertexArray(_array);
        _gl.DeleteBuffer(_vertices);
        _gl.DeleteBuffer(_indices);
    }
}
