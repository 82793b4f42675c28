using Engine.Interface;

namespace Engine.Devices.Graphics;

/// <summary>
/// Paints the interface into the bound framebuffer, which has the given size in pixels. It may leave any GL state behind but the framebuffer:
/// whoever draws next sets its own.
/// </summary>
public interface IPainter : IDisposable
{
    void Paint(PaintList list, int width, int height, SurfaceTextures textures);

    void ReloadShaders();
}
