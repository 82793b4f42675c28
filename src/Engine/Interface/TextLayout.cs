using System.Numerics;
using Engine.Drawing;

namespace Engine.Interface;

public enum TextAlignment
{
    Left,
    Centre,
    Right,
}

/// <summary>One sign of a laid-out text: the left end of its baseline from the text's top left, y down.</summary>
public record struct PlacedLetter(Letter? Letter, int Sprite, Vector2 At, float Size, Colour? Colour);

/// <summary>Breaks rich text into lines and places its letters. It keeps its memory, so that a counter can change every frame.</summary>
public sealed class TextLayout
{
    private const float SpriteRise = 0.26f;

    private readonly List<PlacedLetter> _letters = [];
    private Typeface _typeface = null!;
    private Letter? _previous;
    private float _pen;
    private float _lineTop;
    private float _lineHeight;
    private int _lineStart;
    private int _wordStart;
    private float _wordPen;
    private float _widthBeforeWord;

    public IReadOnlyList<PlacedLetter> Letters => _letters;

    /// <summary>What the text takes up.</summary>
    public Vector2 Size { get; private set; }

    public int LineCount { get; private set; }

    /// <summary>Lines longer than <paramref name="width"/> are broken between words; an endless width never breaks.</summary>
    public void Arrange(Typeface typeface, ReadOnlySpan<char> text, float size, float width, TextAlignment alignment)
    {
        _typeface = typeface;
        _letters.Clear();
        (Size, LineCount, _lineTop) = (Vector2.Zero, 0, 0);
        BeginLine(0, size);
        var markup = new Markup(text, size);
        for (MarkupKind kind = markup.Next(); kind != MarkupKind.End; kind = markup.Next())
        {
            if (kind == MarkupKind.Break)
            {
                EndLine(_letters.Count, _pen, alignment);
                BeginLine(_letters.Count, markup.Size);
                continue;
            }
            Letter? letter = kind == MarkupKind.Letter ? typeface.Find(markup.Value) : null;
            bool isBlank = kind == MarkupKind.Letter && markup.Value == ' ';
            float advance = (letter?.Advance ?? 1) * markup.Size;
            if (letter is not null && _previous is not null)
                _pen += Kerning.Between(_previous.CodePoint, letter.CodePoint) * markup.Size;
            if (!isBlank && _pen + advance > width && _wordStart > _lineStart)
                Wrap(alignment, markup.Size);
            _lineHeight = MathF.Max(_lineHeight, markup.Size);
            int sprite = kind == MarkupKind.Sprite ? markup.Value : -1;
            if (isBlank && _wordStart < _letters.Count)
                _widthBeforeWord = _pen;
            _letters.Add(new PlacedLetter(letter, sprite, new Vector2(_pen, 0), markup.Size, markup.Colour));
            _pen += advance;
            _previous = letter;
            if (isBlank)
                (_wordStart, _wordPen) = (_letters.Count, _pen);
        }
        EndLine(_letters.Count, _pen, alignment);
        AlignLines(alignment);
    }

    private void BeginLine(int start, float size)
    {
        (_lineStart, _wordStart, _pen, _wordPen, _widthBeforeWord) = (start, start, 0, 0, 0);
        (_lineHeight, _previous) = (size, null);
    }

    /// <summary>Ends the line before the word at hand and takes that word along to the next one.</summary>
    private void Wrap(TextAlignment alignment, float size)
    {
        (int word, float from, float pen) = (_wordStart, _wordPen, _pen);
        EndLine(word, _widthBeforeWord, alignment);
        BeginLine(word, size);
        for (int i = word; i < _letters.Count; i++)
        {
            _letters[i] = _letters[i] with { At = new Vector2(_letters[i].At.X - from, 0) };
            _lineHeight = MathF.Max(_lineHeight, _letters[i].Size);
        }
        _pen = pen - from;
    }

    private void EndLine(int end, float lineWidth, TextAlignment alignment)
    {
        float baseline = _lineTop + _typeface.Ascent * _lineHeight;
        for (int i = _lineStart; i < end; i++)
        {
            float rise = _letters[i].Letter is null ? SpriteRise * _letters[i].Size : 0;
            // Until all lines are known, a line's letters stand right of zero by what the alignment wants.
            float shift = alignment switch
            {
                TextAlignment.Left => 0,
                TextAlignment.Centre => -lineWidth * 0.5f,
                _ => -lineWidth,
            };
            _letters[i] = _letters[i] with { At = new Vector2(_letters[i].At.X + shift, baseline - rise) };
        }
        _lineTop += _lineHeight;
        LineCount++;
        Size = new Vector2(MathF.Max(Size.X, lineWidth), _lineTop);
    }

    private void AlignLines(TextAlignment alignment)
    {
        float shift = alignment switch
        {
            TextAlignment.Left => 0,
            TextAlignment.Centre => Size.X * 0.5f,
            _ => Size.X,
        };
        for (int i = 0; i < _letters.Count && shift != 0; i++)
            _letters[i] = _letters[i] with { At = _letters[i].At + new Vector2(shift, 0) };
    }
}
