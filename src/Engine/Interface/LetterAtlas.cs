using System.Numerics;

namespace Engine.Interface;

/// <summary>
/// Pages of distance fields: each byte tells how far a point is from a letter's edge, so that one small
/// drawing is sharp at any size and can carry any outline. A new page opens when the last one is full.
/// </summary>
public sealed class LetterAtlas
{
    public const int PageSize = 1024;

    /// <summary>Distances are known this far from the edge, as a share of the font size. Outlines can't be thicker.</summary>
    public const float Reach = 0.16f;

    private readonly List<byte[]> _pages = [];
    private int _left;
    private int _top;
    private int _rowHeight;

    public int PageCount => _pages.Count;

    /// <summary>Grows with each letter, so that a device knows when to look again.</summary>
    public int Version { get; private set; }

    /// <summary>The page that letters were last added to; earlier ones stay as they are.</summary>
    public int LastPage => _pages.Count - 1;

    public ReadOnlySpan<byte> Page(int index) => _pages[index];

    internal void Place(Letter letter, ReadOnlySpan<byte> pixels, int width, int height)
    {
        if (width > PageSize || height > PageSize)
            throw new ArgumentOutOfRangeException(nameof(width), width, "A letter must fit on a page.");
        if (_left + width > PageSize)
            (_left, _top, _rowHeight) = (0, _top + _rowHeight + 1, 0);
        if (_pages.Count == 0 || _top + height > PageSize)
        {
            _pages.Add(new byte[PageSize * PageSize]);
            (_left, _top, _rowHeight) = (0, 0, 0);
        }
        byte[] page = _pages[^1];
        for (int row = 0; row < height; row++)
            pixels.Slice(row * width, width).CopyTo(page.AsSpan((_top + row) * PageSize + _left));
        // Half a pixel in from each side, so that a neighbour never bleeds in.
        letter.Source = new Vector4(_left + 0.5f, _top + 0.5f, _left + width - 0.5f, _top + height - 0.5f) / PageSize;
        letter.Page = (uint)LastPage;
        _left += width + 1;
        _rowHeight = Math.Max(_rowHeight, height);
        Version++;
    }
}
