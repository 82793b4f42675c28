/*
 * Turns code points and icons into letters, measured in shares of the text size. Find sets a
 * glyph's advance, which is enough for layout; Draw must follow before its bounds or its place in
 * the atlas are used. Both keep what they have made, so a code point is looked up in the font only
 * once per typeface.
 */
using System.Numerics;
using StbTrueTypeSharp;

namespace Engine.Interface;

/// <summary>
/// The game's font. Measuring needs no device and draws nothing; a letter's distance field is made when it is first painted.
/// </summary>
public sealed unsafe class Typeface
{
    private const int DrawnSize = 64;
    private const int Rim = (int)(DrawnSize * LetterAtlas.Reach);

    private static readonly Lazy<byte[]> s_file = new(() =>
        File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "fonts", "OpenSans-ExtraBold.ttf"))
    );

    private readonly StbTrueType.stbtt_fontinfo _font;
    private readonly float _unit;
    private readonly Dictionary<int, Letter> _letters = [];
    private readonly Dictionary<Icon, Letter> _icons = [];

    public Typeface()
    {
        _font = StbTrueType.CreateFont(s_file.Value, 0) ?? throw new InvalidDataException("The font file can't be read.");
        // Makes the font's height from ascent to descent 1, so a measure times the text size gives
        // units.
        _unit = StbTrueType.stbtt_ScaleForPixelHeight(_font, 1);
        int ascent;
        int descent;
        int gap;
        StbTrueType.stbtt_GetFontVMetrics(_font, &ascent, &descent, &gap);
        Ascent = ascent * _unit;
    }

    public LetterAtlas Letters { get; } = new();

    /// <summary>From a line's top to its baseline, as a share of the size.</summary>
    public float Ascent { get; }

    public Letter Find(int codePoint)
    {
        if (_letters.TryGetValue(codePoint, out Letter? known))
            return known;
        int glyph = StbTrueType.stbtt_FindGlyphIndex(_font, codePoint);
        // Glyph 0 means that the font lacks the sign; except for the arrow, its own glyph 0 is
        // then shown.
        if (glyph == 0 && codePoint == '→')
            return _letters[codePoint] = Borrow(Icons.Arrow);
        int advance;
        int bearing;
        StbTrueType.stbtt_GetGlyphHMetrics(_font, glyph, &advance, &bearing);
        return _letters[codePoint] = new Letter
        {
            CodePoint = codePoint,
            Glyph = glyph,
            Advance = advance * _unit,
        };
    }

    /// <summary>Makes sure that the letter is in the atlas.</summary>
    public Letter Draw(Letter letter)
    {
        if (letter.IsDrawn)
            return letter;
        // Set before the outcome is known: a blank has no field and would otherwise be tried again
        // at every call.
        letter.IsDrawn = true;
        int width;
        int height;
        int left;
        int top;
        // The outline has the value 128 and each pixel outwards takes off 128 / Rim, so the field
        // reaches 0 at the end of the padding.
        byte* pixels = StbTrueType.stbtt_GetGlyphSDF(
            _font,
            _unit * DrawnSize,
            letter.Glyph,
            Rim,
            128,
            128f / Rim,
            &width,
            &height,
            &left,
            &top
        );
        if (pixels == null)
            return letter;
        Letters.Place(letter, new ReadOnlySpan<byte>(pixels, width * height), width, height);
        StbTrueType.stbtt_FreeSDF(pixels, null);
        // The bounds run through the centres of the outermost pixels: left -8 and width 40 give
        // -7.5 / 64 and 31.5 / 64.
        letter.Min = new Vector2(left + 0.5f, top + 0.5f) / DrawnSize;
        letter.Max = new Vector2(left + width - 0.5f, top + height - 0.5f) / DrawnSize;
        return letter;
    }

    public Letter Draw(Icon icon)
    {
        if (!_icons.TryGetValue(icon, out Letter? letter))
            _icons[icon] = letter = icon.Render(Letters);
        return letter;
    }

    /// <summary>The font has no such letter, so an icon stands in, as high as a capital.</summary>
    private Letter Borrow(Icon icon)
    {
        const float Height = 0.7f;
        // With x at 0.44, half the advance of 0.88, the icon's origin stands midway; y is down, so
        // -0.26 lifts it above the baseline.
        var middle = new Vector2(Height * 0.5f + 0.09f, -0.26f);
        Letter drawn = Draw(icon);
        return new Letter
        {
            Advance = Height + 0.18f,
            IsDrawn = true,
            Min = drawn.Min * Height + middle,
            Max = drawn.Max * Height + middle,
            Source = drawn.Source,
            Page = drawn.Page,
        };
    }
}
