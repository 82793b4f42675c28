/*
 * Keeps one ModelMesh in GL buffers and draws many instances of it per call. The constructor
 * uploads the vertices once and joins the index lists of all levels of detail into one buffer,
 * noting in _levels where each begins. Draw picks a level, points the instance attributes at the
 * wanted stretch of the buffer the caller has bound, and issues one instanced call. The vertex
 * array thus holds both the fixed vertex layout and instance pointers that change with each Draw.
 */
using Engine.Drawing;
using Engine.Sculpting;
using Silk.NET.OpenGL;

namespace Engine.Devices.Graphics;

/// <summary>A baked model on the graphics card. It draws any stretch of the shared buffer of instances.</summary>
internal sealed unsafe class GpuMesh : IDisposable
{
    /// <summary>
    /// Attributes 0 to 5 belong to the vertex and 6 to 13 to the instance. Draw writes 9 to 13 as
    /// plain numbers, so they must change along with this.
    /// </summary>
    private const uint FirstInstanceAttribute = 6;
    private const uint InstanceAttributes = 8;

    private readonly GL _gl;
    private readonly uint _array;
    private readonly uint _vertices;
    private readonly uint _indices;
    /// <summary>
    /// Counted in indices, not bytes or triangles; entry 0 is the finest level.
    /// </summary>
    private readonly (int First, int Count)[] _levels;

    public GpuMesh(GL gl, ModelMesh mesh)
    {
        _gl = gl;
        _array = gl.GenVertexArray();
        _vertices = gl.GenBuffer();
        _indices = gl.GenBuffer();
        gl.BindVertexArray(_array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        gl.BufferData<Vertex>(BufferTargetARB.ArrayBuffer, mesh.Vertices, BufferUsageARB.StaticDraw);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);
        // All levels index the same vertices, so only the indices differ between them.
        ushort[] indices = [.. mesh.Indices, .. mesh.Coarser.SelectMany(static level => level)];
        gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
        _levels = new (int, int)[mesh.Coarser.Length + 1];
        _levels[0] = (0, mesh.Indices.Length);
        // Each level starts where the one before ends: lengths of 300, 120 and 60 give (0, 300),
        // (300, 120) and (420, 60).
        for (int i = 0; i < mesh.Coarser.Length; i++)
            _levels[i + 1] = (_levels[i].First + _levels[i].Count, mesh.Coarser[i].Length);
        uint stride = (uint)sizeof(Vertex);
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, stride, (void*)0);
        gl.VertexAttribPointer(1, 3, VertexAttribPointerType.Float, false, stride, (void*)12);
        gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, stride, (void*)24);
        gl.VertexAttribPointer(3, 4, VertexAttribPointerType.UnsignedByte, true, stride, (void*)28);
        gl.VertexAttribIPointer(4, 4, VertexAttribIType.UnsignedByte, stride, (void*)32);
        gl.VertexAttribPointer(5, 4, VertexAttribPointerType.UnsignedByte, true, stride, (void*)36);
        for (uint i = 0; i < FirstInstanceAttribute + InstanceAttributes; i++)
            gl.EnableVertexAttribArray(i);
        // A divisor of 1 moves these on once per instance instead of once per vertex.
        for (uint i = 0; i < InstanceAttributes; i++)
            gl.VertexAttribDivisor(FirstInstanceAttribute + i, 1);
    }

    /// <summary>
    /// Draws the skin of a level, or the coarsest there is. Expects the buffer of instances to be bound: this GL knows no
    /// first instance, so the attributes move instead.
    /// </summary>
    /// <returns>How many triangles that were.</returns>
    public int Draw(int level, int firstInstance, int count)
    {
        (int first, int corners) = _levels[Math.Min(level, _levels.Length - 1)];
        // Must come before the pointers, which are stored in the bound vertex array together with
        // the instance buffer bound at that moment.
        _gl.BindVertexArray(_array);
        uint stride = (uint)sizeof(ModelInstance);
        // Widened to nint before multiplying, so that a large offset doesn't overflow an int.
        nint start = firstInstance * (nint)stride;
        // Three rows of four floats, 16 bytes apart, fill the first 48 bytes; the offsets below go
        // on from there and must match ModelInstance.
        for (uint i = 0; i < 3; i++)
            _gl.VertexAttribPointer(
                FirstInstanceAttribute + i,
                4,
                VertexAttribPointerType.Float,
                false,
                stride,
                (void*)(start + i * 16)
            );
        _gl.VertexAttribPointer(9, 4, VertexAttribPointerType.UnsignedByte, true, stride, (void*)(start + 48));
        _gl.VertexAttribPointer(10, 4, VertexAttribPointerType.UnsignedByte, true, stride, (void*)(start + 52));
        _gl.VertexAttribPointer(11, 2, VertexAttribPointerType.Float, false, stride, (void*)(start + 56));
        _gl.VertexAttribPointer(12, 1, VertexAttribPointerType.Float, false, stride, (void*)(start + 64));
        _gl.VertexAttribIPointer(13, 1, VertexAttribIType.UnsignedInt, stride, (void*)(start + 68));
        // The start is given in bytes, so a level that begins at index 300 is read from byte 600.
        _gl.DrawElementsInstanced(
            PrimitiveType.Triangles,
            (uint)corners,
            DrawElementsType.UnsignedShort,
            (void*)(first * sizeof(ushort)),
            (uint)count
        );
        // With 300 indices and 5 instances this gives 500.
        return corners / 3 * count;
    }

    public void Dispose()
    {
        _gl.DeleteVertexArray(_array);
        _gl.DeleteBuffer(_vertices);
        _gl.DeleteBuffer(_indices);
    }
}
