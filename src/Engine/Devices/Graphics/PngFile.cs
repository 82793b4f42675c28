/*
 * Writes a block of RGBA pixels to a PNG file through SDL, creating the folder first and throwing
 * when a step fails.
 */
using SDL;
using static SDL.SDL3;

namespace Engine.Devices.Graphics;

internal static unsafe class PngFile
{
    /// <summary>Writes pixels as the graphics card returns them: r g b a, the bottom row first.</summary>
    public static void Save(string path, byte[] pixels, int width, int height)
    {
        if (Path.GetDirectoryName(Path.GetFullPath(path)) is { } folder)
            Directory.CreateDirectory(folder);
        fixed (byte* start = pixels)
        {
            // The surface borrows the pinned array instead of copying it, so the flip below leaves
            // the caller's rows reversed.
            SDL_Surface* surface = SDL_CreateSurfaceFrom(
                width,
                height,
                SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888,
                (nint)start,
                width * 4
            );
            bool saved =
                surface != null && SDL_FlipSurface(surface, SDL_FlipMode.SDL_FLIP_VERTICAL) && SDL_SavePNG(surface, path);
            // Read before the surface is destroyed, since a later SDL call may replace the
            // message.
            string? reason = saved ? null : SDL_GetError();
            SDL_DestroySurface(surface);
            if (!saved)
                throw new IOException($"Could not save the picture {path}: {reason}");
        }
    }
}
