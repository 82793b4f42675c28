/*
 * Keeps a copy of a letter atlas in a single-channel array texture and sends only what changed.
 * Bind is called for each use: another atlas or a new page count makes Rebuild replace the texture
 * and upload all pages, while a mere change of version uploads the last page alone. The fields
 * record what the texture now holds, so they must change together with it.
 */
using Engine.Interface;
using Silk.NET.OpenGL;

namespace Engine.Devices.Painting;

/// <summary>The letter atlas on the graphics card: one layer a page, renewed when letters were added.</summary>
internal sealed unsafe class LetterTexture(GL gl) : IDisposable
{
    private LetterAtlas? _atlas;
    private uint _texture;
    private int _pages;
    private int _version;

    public void Bind(LetterAtlas atlas)
    {
        // A new page forces a full rebuild, which also catches letters that went into the former
        // last page before it was full.
        if (atlas != _atlas || atlas.PageCount != _pages)
            Rebuild(atlas);
        gl.BindTexture(TextureTarget.Texture2DArray, _texture);
        if (atlas.Version == _version)
            return;
        // Letters are only ever added to the last page.
        Upload(atlas, atlas.LastPage);
        _version = atlas.Version;
    }

    public void Dispose() => gl.DeleteTexture(_texture);

    private void Rebuild(LetterAtlas atlas)
    {
        // OpenGL ignores texture 0, so the first call deletes nothing.
        gl.DeleteTexture(_texture);
        (_atlas, _pages, _version) = (atlas, atlas.PageCount, atlas.Version);
        _texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2DArray, _texture);
        // Reserves the layers without filling them; an atlas that has no pages yet still gets one.
        gl.TexImage3D(
            TextureTarget.Texture2DArray,
            0,
            InternalFormat.R8,
            LetterAtlas.PageSize,
            LetterAtlas.PageSize,
            (uint)Math.Max(_pages, 1),
            0,
            PixelFormat.Red,
            PixelType.UnsignedByte,
            null
        );
        // The default filter expects mipmaps, and with level 0 alone the texture would be
        // incomplete.
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        for (int page = 0; page < _pages; page++)
            Upload(atlas, page);
    }

    /// <summary>
    /// Writes to whichever array texture is bound, so the caller binds _texture first.
    /// </summary>
    private void Upload(LetterAtlas atlas, int page)
    {
        // Rows are single bytes packed tightly, while OpenGL assumes rows padded to 4 bytes.
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        fixed (byte* pixels = atlas.Page(page))
            gl.TexSubImage3D(
                TextureTarget.Texture2DArray,
                0,
                0,
                0,
                page,
                LetterAtlas.PageSize,
                LetterAtlas.PageSize,
                1,
                PixelFormat.Red,
                PixelType.UnsignedByte,
                pixels
            );
    }
}
