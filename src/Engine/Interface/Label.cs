/*
 * Keeps marked-up text in a reusable buffer, arranges it into placed letters when needed, and
 * paints them. Changes to the text or its settings merely mark the layout as stale; Arranged then
 * does the work once for whoever asks next, be it Paint, LineCount, TextSize or TextBounds. It
 * first finds the size of the letters, then evens out the lines. Painting goes from shadow to
 * outline to fill, each as a pass over the same layout.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>
/// Rich text in its object's rectangle. Setting the same text again costs nothing; setting another allocates nothing
/// when it comes as a span.
/// </summary>
public sealed class Label : Component, IPainted
{
    private static readonly TextLook s_plain = new(40);

    private readonly TextLayout _layout = new();
    /// <summary>
    /// Just the first _length characters count; the buffer stays as long as it is when the text
    /// gets shorter.
    /// </summary>
    private char[] _text = [];
    private int _length;
    /// <summary>
    /// Null while the characters have changed and nobody has asked for them as a string yet.
    /// </summary>
    private string? _asString = "";
    private TextLook _look = s_plain;
    private TextAlignment _alignment = TextAlignment.Centre;
    private bool _wraps = true;
    private float _smallestSize;
    private Vector2 _arrangedFor;
    /// <summary>
    /// Tint, Sprites and VerticalAlignment don't set this, since they matter in painting and not in
    /// the layout.
    /// </summary>
    private bool _isStale = true;
    /// <summary>
    /// The size the text was last arranged at, which can be below the look's own when it had to
    /// shrink.
    /// </summary>
    private float _size;

    /// <summary>The marked-up text.</summary>
    public string Text
    {
        get => _asString ??= new string(_text, 0, _length);
        set
        {
            SetText(value);
            // Comes after SetText, which clears the string when the text differs. Keeping the
            // given one saves building it again; null is read back as empty.
            _asString = value ?? "";
        }
    }

    public TextLook Look
    {
        get => _look;
        set => Change(ref _look, value);
    }

    /// <summary>Laid over the look's colours; its opacity is what fades change.</summary>
    public Colour Tint { get; set; } = Colour.White;

    public TextAlignment Alignment
    {
        get => _alignment;
        set => Change(ref _alignment, value);
    }

    /// <summary>0 puts the text at the rectangle's bottom, 1 at its top.</summary>
    public float VerticalAlignment { get; set; } = 0.5f;

    public bool Wraps
    {
        get => _wraps;
        set => Change(ref _wraps, value);
    }

    /// <summary>Above 0, text that doesn't fit is made smaller, down to this size.</summary>
    public float SmallestSize
    {
        get => _smallestSize;
        set => Change(ref _smallestSize, value);
    }

    /// <summary>What the sprite tags show, by number.</summary>
    public IReadOnlyList<Surface> Sprites { get; set; } = [];

    public int LineCount => Arranged().LineCount;

    /// <summary>The size of the text itself.</summary>
    public Vector2 TextSize => Arranged().Size;

    /// <summary>Lower left and upper right corner of the text itself, seen from the pivot, y up.</summary>
    public (Vector2 Min, Vector2 Max) TextBounds
    {
        get
        {
            // The bounds need a rectangle on the object, while the text can be measured without
            // one.
            Rect rect = Object.Require<Rect>();
            Vector2 corner = Corner(rect, TextSize);
            return (corner - new Vector2(0, TextSize.Y), corner + new Vector2(TextSize.X, 0));
        }
    }

    public void SetText(ReadOnlySpan<char> text)
    {
        if (text.SequenceEqual(_text.AsSpan(0, _length)))
            return;
        // At least doubles, so that a text growing letter by letter seldom needs a new buffer:
        // from 10 characters to 11 it takes 20.
        if (text.Length > _text.Length)
            _text = new char[Math.Max(text.Length, _text.Length * 2)];
        text.CopyTo(_text);
        _length = text.Length;
        (_asString, _isStale) = (null, true);
    }

    /// <summary>Adds the text as a reader sees it, without tags.</summary>
    public void Read(System.Text.StringBuilder into)
    {
        // Breaks become spaces and sprites are left out. A letter's value is a whole code point,
        // which can take two chars, hence the Rune.
        var markup = new Markup(_text.AsSpan(0, _length), 1);
        for (MarkupKind kind = markup.Next(); kind != MarkupKind.End; kind = markup.Next())
            if (kind == MarkupKind.Break)
                into.Append(' ');
            else if (kind == MarkupKind.Letter)
                into.Append(new System.Text.Rune(markup.Value).ToString());
    }

    public void Paint(in PaintContext context, Rect rect)
    {
        if (_length == 0)
            return;
        TextLayout layout = Arranged();
        Vector2 corner = Corner(rect, layout.Size);
        if (_look.Shadow > 0)
            PaintShadow(context, layout, corner);
        // All outlines first: a neighbour's outline must never lie on a letter.
        if (_look.Thickness > 0)
            PaintLetters(context, layout, corner + new Vector2(0, _look.Thickness * -0.5f), isOutline: true);
        PaintLetters(context, layout, corner, isOutline: false);
    }

    private void PaintShadow(in PaintContext context, TextLayout layout, Vector2 corner)
    {
        Typeface typeface = Stage.Of(Loop).Typeface;
        Colour shade = _look.Outline * Tint;
        shade = shade.WithOpacity(shade.A * _look.Shadow);
        for (int i = 0; i < layout.Letters.Count; i++)
        {
            PlacedLetter placed = layout.Letters[i];
            if (placed.Letter is not { } letter)
                continue;
            float size = placed.Size;
            // The layout counts y downwards from the text's upper edge and the rectangle counts it
            // upwards, hence the minus. A letter of size 40 throws its shadow 4 units lower.
            Vector2 at = corner + new Vector2(placed.At.X, -placed.At.Y - size * 0.1f);
            SignPainter.Paint(context, typeface.Draw(letter), at, size, size * 0.08f, shade, shade, size * 0.14f);
        }
    }

    private void PaintLetters(in PaintContext context, TextLayout layout, Vector2 corner, bool isOutline)
    {
        Typeface typeface = Stage.Of(Loop).Typeface;
        // The outline shrinks along with the text: a thickness of 6 at size 40 becomes 3 at size
        // 20.
        float thickness = isOutline ? _look.Thickness * _size / _look.Size : 0;
        for (int i = 0; i < layout.Letters.Count; i++)
        {
            PlacedLetter placed = layout.Letters[i];
            Vector2 at = corner + new Vector2(placed.At.X, -placed.At.Y);
            if (placed.Letter is { } letter)
            {
                // A letter's own colour replaces the look's, but the tint and the gradient still
                // go over it. Outlines ignore it.
                Colour fill = isOutline ? _look.Outline * Tint : (placed.Colour ?? _look.Colour) * Tint;
                Colour top = isOutline ? fill : fill * _look.GradientTop;
                Colour bottom = isOutline ? fill : fill * _look.GradientBottom;
                SignPainter.Paint(context, typeface.Draw(letter), at, placed.Size, thickness, top, bottom);
            }
            else if (!isOutline && placed.Sprite < Sprites.Count)
            {
                // Sprites are painted around their middle, half a size to the right of where they
                // are placed. A number without a sprite leaves its gap empty.
                Vector2 middle = at + new Vector2(placed.Size * 0.5f, 0);
                SignPainter.Paint(context, typeface, Sprites[placed.Sprite], middle, new Vector2(placed.Size), Tint);
            }
        }
    }

    private Vector2 Corner(Rect rect, Vector2 size)
    {
        float across = _alignment switch
        {
            TextAlignment.Left => 0,
            TextAlignment.Centre => 0.5f,
            _ => 1,
        };
        Vector2 free = rect.Size - size;
        // The text's upper left corner. In a rectangle from -50 to 50, text 40 high at alignment
        // 0.5 gives -50 + 30 + 40 = 20, so it reaches from 20 down to -20. Text larger than the
        // rectangle has negative free room and sticks out.
        return new Vector2(rect.Min.X + free.X * across, rect.Min.Y + free.Y * VerticalAlignment + size.Y);
    }

    private TextLayout Arranged()
    {
        Vector2 room = Object.Get<Rect>()?.Size ?? new Vector2(float.PositiveInfinity);
        // Text that neither wraps nor shrinks comes out the same in any room, so a resized
        // rectangle doesn't arrange it again.
        if (!_isStale && (room == _arrangedFor || (!_wraps && _smallestSize <= 0)))
            return _layout;
        (_isStale, _arrangedFor) = (false, room);
        FindSize(room);
        EvenOut(room);
        return _layout;
    }

    private void FindSize(Vector2 room)
    {
        Arrange(_look.Size, room);
        if (_smallestSize <= 0 || Fits(room))
            return;
        (float small, float large) = (_smallestSize, _look.Size);
        // Halves the range until it is within half a unit: between 20 and 40 that takes six tries.
        while (large - small > 0.5f)
        {
            float middle = (small + large) * 0.5f;
            Arrange(middle, room);
            (small, large) = Fits(room) ? (middle, large) : (small, middle);
        }
        // The last try may have been too large, so the best size that fitted is arranged again. If
        // none did, this is the smallest size, and the text may stick out.
        Arrange(small, room);
    }

    /// <summary>Makes centred lines about equally long: a last line of one word looks forgotten.</summary>
    private void EvenOut(Vector2 room)
    {
        int lines = _layout.LineCount;
        if (!_wraps || _alignment != TextAlignment.Centre || lines < 2)
            return;
        // Each line is half full on average at the least, or there would be fewer of them.
        (float small, float large) = (_layout.Size.X * 0.5f, MathF.Min(_layout.Size.X, room.X));
        // Looks for the narrowest width that keeps the number of lines: lines of 300 and 60 can
        // move towards 180 each, as far as the words allow.
        while (large - small > _size * 0.25f)
        {
            float middle = (small + large) * 0.5f;
            Arrange(_size, room with { X = middle });
            // A word longer than the width can stick out without adding a line, so the widest line
            // is checked too.
            bool isEnough = _layout.LineCount == lines && _layout.Size.X <= middle;
            (small, large) = isEnough ? (small, middle) : (middle, large);
        }
        // Goes back to the last width that was good enough, since the final try may have failed.
        Arrange(_size, room with { X = large });
    }

    private bool Fits(Vector2 room) => _layout.Size.X <= room.X && _layout.Size.Y <= room.Y;

    private void Arrange(float size, Vector2 room)
    {
        _size = size;
        float width = _wraps ? room.X : float.PositiveInfinity;
        _layout.Arrange(Stage.Of(Loop).Typeface, _text.AsSpan(0, _length), size, width, _alignment);
    }

    /// <summary>
    /// Doesn't compare as SetText does: an equal value, too, has the text arranged again.
    /// </summary>
    private void Change<T>(ref T field, T value)
    {
        field = value;
        _isStale = true;
    }
}
