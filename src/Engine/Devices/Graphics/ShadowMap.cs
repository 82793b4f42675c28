/*
 * Keeps a square depth texture with its framebuffer, and works out the matrix that maps the world
 * into it. For each view the renderer calls Project, then, if shadows are drawn, Begin and the
 * shadow casters, and afterwards binds its own canvas again. Size is fixed at construction and
 * also sets the step by which Project moves, so another quality needs a new map.
 */
using System.Numerics;
using Engine.Drawing;
using Silk.NET.OpenGL;

namespace Engine.Devices.Graphics;

/// <summary>What the sun sees, as depths. Where it is soft the card compares and blends while reading.</summary>
internal sealed unsafe class ShadowMap : IDisposable
{
    private readonly GL _gl;
    private readonly uint _frame;

    public ShadowMap(GL gl, int size, bool isSoft)
    {
        // One that nobody draws into costs next to nothing.
        (_gl, Size) = (gl, size = Math.Max(size, 1));
        Texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, Texture);
        gl.TexImage2D(
            TextureTarget.Texture2D,
            0,
            InternalFormat.DepthComponent24,
            (uint)size,
            (uint)size,
            0,
            PixelFormat.DepthComponent,
            PixelType.UnsignedInt,
            null
        );
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        // With comparison on, a shader must read through a shadow sampler; without it, plain
        // depths come back.
        if (isSoft)
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)GLEnum.CompareRefToTexture);
        _frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer,
            FramebufferAttachment.DepthAttachment,
            TextureTarget.Texture2D,
            Texture,
            0
        );
        // There is only depth here: a colour buffer still named for drawing or reading would leave
        // the framebuffer incomplete in OpenGL 3.3.
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
        if (gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer) != GLEnum.FramebufferComplete)
            throw new DeviceException("The graphics driver refuses shadows.");
    }

    public int Size { get; }
    public uint Texture { get; }

    public void Begin()
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        _gl.Viewport(0, 0, (uint)Size, (uint)Size);
        _gl.Clear(ClearBufferMask.DepthBufferBit);
    }

    /// <summary>The sun's projection around the camera's focus. It moves in whole texels, or shadow edges would crawl with the camera.</summary>
    public Matrix4x4 Project(in CameraLens lens, Vector3 sun)
    {
        float radius = MathF.Max(lens.ShadowRadius, 0.01f);
        // An up vector parallel to the view gives no usable rotation, so a sun nearly overhead
        // takes Z instead.
        Vector3 up = MathF.Abs(sun.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY;
        Matrix4x4 turn = Matrix4x4.CreateLookAt(Vector3.Zero, -sun, up);
        Vector3 focus = Vector3.Transform(lens.Focus, turn);
        // The square is two radii wide: radius 10 and size 2000 give texels of 0.01, and a focus
        // at 3.1416 snaps to 3.14. The lower bound on radius keeps this from being zero.
        float texel = radius * 2 / Size;
        focus = new Vector3(MathF.Round(focus.X / texel) * texel, MathF.Round(focus.Y / texel) * texel, focus.Z);
        // Depth reaches three radii to both sides of the focus, so casters towards the sun and
        // outside the radius still count.
        return turn
            * Matrix4x4.CreateTranslation(-focus)
            * Matrix4x4.CreateOrthographicOffCenter(-radius, radius, -radius, radius, -radius * 3, radius * 3)
            * Depth.ToGl;
    }

    public void Dispose()
    {
        _gl.DeleteFramebuffer(_frame);
        _gl.DeleteTexture(Texture);
    }
}

/// <summary>
/// Turns z into 2z - w, so 0 becomes -1 and 1 stays 1; multiply by it last, after the projection.
/// </summary>
internal static class Depth
{
    /// <summary>System.Numerics projects depth to 0..1, OpenGL expects -1..1.</summary>
    public static readonly Matrix4x4 ToGl = Matrix4x4.Identity with { M33 = 2, M43 = -1 };
}
