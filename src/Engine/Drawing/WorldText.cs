/*
 * Lays out a string once and draws its letters as quads that face each view's camera. Setting text
 * or look only marks the layout as stale; Arrange renews it when Show or Extent next needs it.
 * Show then sends the letters to the view's overlay or scene brushes, outlines before fills.
 */
using System.Numerics;
using Engine.Interface;

namespace Engine.Drawing;

/// <summary>
/// Text that stands in the world and faces the camera: damage, names, prices. It takes the interface's tags and looks;
/// sizes are in world units here. Setting text from a span allocates nothing.
/// </summary>
public sealed class WorldText : Visual
{
    private static readonly TextLook s_plain = new(1) { Thickness = 0.1f };

    private readonly TextLayout _layout = new();
    /// <summary>
    /// Only the first _length characters count; the buffer grows but never shrinks, so the rest may
    /// be left over from longer text.
    /// </summary>
    private char[] _text = [];
    private int _length;
    private TextLook _look = s_plain;
    private bool _isStale;

    public TextLook Look
    {
        get => _look;
        set => (_look, _isStale) = (value, true);
    }

    /// <summary>Laid over the look's colours.</summary>
    public Colour Tint { get; set; } = Colour.White;
    public Vector3 Offset { get; set; }

    /// <summary>Shown through everything that stands before it.</summary>
    public bool IsOverlay { get; set; } = true;

    public string Text
    {
        get => new(_text, 0, _length);
        set => SetText(value);
    }

    public void SetText(ReadOnlySpan<char> text)
    {
        // The same text again keeps the finished layout, so callers may set it every frame.
        if (text.SequenceEqual(_text.AsSpan(0, _length)))
            return;
        // At least doubling keeps growth rare: a buffer of 4 that must hold 5 becomes 8.
        if (text.Length > _text.Length)
            _text = new char[Math.Max(text.Length, _text.Length * 2)];
        text.CopyTo(_text);
        (_length, _isStale) = (text.Length, true);
    }

    /// <summary>How wide and high it is in the world.</summary>
    public Vector2 Extent
    {
        get
        {
            // The size is only right after arranging, since the text may have changed since it was
            // last shown.
            Arrange(Stage.Of(Loop).Typeface);
            return _layout.Size * Transform.WorldScale.X;
        }
    }

    public override void Show(View view)
    {
        if (_length == 0 || Tint.A <= 0)
            return;
        Typeface typeface = Stage.Of(Loop).Typeface;
        Arrange(typeface);
        // All outlines first: a neighbour's outline must never lie on a letter.
        if (_look.Thickness > 0)
            ShowLetters(view, typeface, isOutline: true);
        ShowLetters(view, typeface, isOutline: false);
    }

    private void Arrange(Typeface typeface)
    {
        if (_isStale)
            _layout.Arrange(typeface, _text.AsSpan(0, _length), _look.Size, float.PositiveInfinity, TextAlignment.Centre);
        _isStale = false;
    }

    private void ShowLetters(View view, Typeface typeface, bool isOutline)
    {
        BrushList list = IsOverlay ? view.Overlays : view.Brushes;
        float scale = Transform.WorldScale.X;
        (Vector3 right, Vector3 down) = (view.Lens.Right * scale, view.Lens.ScreenUp * -scale);
        // The layout runs right and down from its top left corner, so half its size is taken off
        // to centre it: a 2 by 1 layout at scale 1 starts one unit left of the middle and half a
        // unit above it.
        Vector3 corner = Transform.Position + Offset - (right * _layout.Size.X + down * _layout.Size.Y) / 2;
        // The thickness becomes a share of the letter size and stays just below the atlas's reach,
        // which keeps grown under one half.
        float edge = isOutline ? MathF.Min(_look.Thickness / _look.Size, LetterAtlas.Reach - 0.01f) : 0;
        uint style = BrushList.Style(BrushShape.Letter, 0);
        for (int i = 0; i < _layout.Letters.Count; i++)
        {
            PlacedLetter placed = _layout.Letters[i];
            // Letters with nothing to draw are skipped, though their places in the layout remain.
            if (placed.Letter is null || typeface.Draw(placed.Letter) is not { Source: var source } letter || source == default)
                continue;
            // A letter's own colour wins over the look's, but only for the fill; outlines share
            // one colour. The tint multiplies both.
            uint colour = ((isOutline ? _look.Outline : placed.Colour ?? _look.Colour) * Tint).Packed;
            Vector2 low = placed.At + letter.Min * placed.Size;
            Vector2 high = placed.At + letter.Max * placed.Size;
            float grown = edge / LetterAtlas.Reach / 2;
            // The corners go round from bottom left; as y grows downwards, high.Y is the lower
            // edge and pairs with source.W.
            list.Quad(
                At(low.X, high.Y, source.X, source.W),
                At(high.X, high.Y, source.Z, source.W),
                At(high.X, low.Y, source.Z, source.Y),
                At(low.X, low.Y, source.X, source.Y),
                Visuals.Of(Loop).PageOf(typeface.Letters, (int)letter.Page)
            );
            BrushVertex At(float x, float y, float u, float v) =>
                new(corner + right * x + down * y, new Vector2(u, v), grown, colour, style);
        }
    }
}
