/*
 * Turns a string into a stream of pieces, one for each call of Next, without building a parsed
 * copy. Next cuts pieces off the front of the remaining text and hands what stands between angle
 * brackets to Apply, which changes the state, names a piece to show or refuses the tag. Colour and
 * Size, and Value for a letter or sprite, hold for the piece just returned, so a caller reads them
 * before the next call and stops at End. A copy of this struct reads on by itself.
 */
using System.Globalization;
using System.Text;
using Engine.Drawing;

namespace Engine.Interface;

/// <summary>What the next piece of a marked-up text is.</summary>
public enum MarkupKind
{
    End,
    Letter,
    Break,
    Sprite,
}

/// <summary>
/// Reads rich text sign by sign and keeps track of colour and size. Tags are <c>color</c>, <c>size</c>, <c>br</c> and <c>sprite</c>,
/// in any case; bold and italic are passed over, since the font has one weight. Anything else is plain text.
/// </summary>
public ref struct Markup(ReadOnlySpan<char> text, float size)
{
    private const int Depth = 8;

    /// <summary>
    /// Lets the runtime repeat the single field eight times in place, so the stacks need no heap
    /// memory.
    /// </summary>
    [System.Runtime.CompilerServices.InlineArray(Depth)]
    private struct Outer<T>
    {
        private T _first;
    }

    private ReadOnlySpan<char> _rest = text;
    /// <summary>
    /// Null is saved too, so closing the outermost colour tag brings back the label's own colour.
    /// </summary>
    private Outer<Colour?> _outerColours;
    private Outer<float> _outerSizes;
    private int _colourDepth;
    private int _sizeDepth;

    /// <summary>None where the label's own colour holds.</summary>
    public Colour? Colour { get; private set; }
    public float Size { get; private set; } = size;

    /// <summary>The code point or the sprite's number.</summary>
    public int Value { get; private set; }

    public MarkupKind Next()
    {
        while (_rest.Length > 0)
        {
            // The text is cut only once Apply has accepted the tag. Otherwise the opening bracket
            // goes out as a letter and the rest follows sign by sign.
            if (_rest[0] == '<' && _rest.IndexOf('>') is > 0 and var end && Apply(_rest[1..end]) is { } kind)
            {
                _rest = _rest[(end + 1)..];
                // Apply's End stops here, so a caller sees End only when the text is used up.
                if (kind != MarkupKind.End)
                    return kind;
                continue;
            }
            // A surrogate pair becomes one code point of length 2. A lone half becomes the
            // replacement character, length 1, so the loop still moves on.
            Rune.DecodeFromUtf16(_rest, out Rune rune, out int length);
            _rest = _rest[length..];
            // Dropped so that a Windows line end makes one break, not two.
            if (rune.Value == '\r')
                continue;
            Value = rune.Value;
            return rune.Value == '\n' ? MarkupKind.Break : MarkupKind.Letter;
        }
        return MarkupKind.End;
    }

    /// <summary>Nothing if it is no tag; <see cref="MarkupKind.End"/> if the tag shows nothing itself.</summary>
    private MarkupKind? Apply(ReadOnlySpan<char> tag)
    {
        int equals = tag.IndexOf('=');
        ReadOnlySpan<char> name = (equals < 0 ? tag : tag[..equals]).Trim();
        ReadOnlySpan<char> value = equals < 0 ? default : tag[(equals + 1)..].Trim().Trim('"');
        if (Is(name, "br") || Is(name, "br/"))
            return MarkupKind.Break;
        if (
            Is(name, "sprite") && int.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number)
        )
        {
            // A negative one stands for none.
            Value = number;
            return number < 0 ? MarkupKind.End : MarkupKind.Sprite;
        }
        if (Is(name, "color") && TryColour(value, out Colour colour))
        {
            // The remainder keeps the index within 0 to 7; a ninth open tag reuses slot 0.
            _outerColours[_colourDepth++ % Depth] = Colour;
            Colour = colour;
        }
        else if (Is(name, "/color"))
            Colour = _colourDepth > 0 ? _outerColours[--_colourDepth % Depth] : null;
        else if (Is(name, "size") && TrySize(value, out float wanted))
        {
            _outerSizes[_sizeDepth++ % Depth] = Size;
            Size = wanted;
        }
        else if (Is(name, "/size"))
            Size = _sizeDepth > 0 ? _outerSizes[--_sizeDepth % Depth] : Size;
        else if (!(Is(name, "b") || Is(name, "/b") || Is(name, "i") || Is(name, "/i")))
            return null;
        return MarkupKind.End;
    }

    private static bool Is(ReadOnlySpan<char> name, string wanted) => name.Equals(wanted, StringComparison.OrdinalIgnoreCase);

    private readonly bool TrySize(ReadOnlySpan<char> value, out float size)
    {
        bool isShare = value.EndsWith("%");
        bool isStep = value.Length > 0 && value[0] is '+' or '-';
        // Parsing can yield NaN, which the clamp below would let through.
        if (!float.TryParse(isShare ? value[..^1] : value, CultureInfo.InvariantCulture, out size) || !float.IsFinite(size))
            return false;
        // From size 40, 50% gives 20, +10 gives 50 and -10 gives 30, as the sign is parsed along.
        // A percent sign outranks a leading plus or minus.
        size = Math.Clamp(
            isShare ? Size * size / 100
                : isStep ? Size + size
                : size,
            1,
            1000
        );
        return true;
    }

    private static bool TryColour(ReadOnlySpan<char> value, out Colour colour)
    {
        if (value.StartsWith("#"))
            return Drawing.Colour.TryParse(value, out colour);
        // Null marks an unknown name, since black is itself 0.
        int? rgb = value switch
        {
            _ when Is(value, "white") => 0xFFFFFF,
            _ when Is(value, "black") => 0x000000,
            _ when Is(value, "red") => 0xFF4040,
            _ when Is(value, "green") => 0x5CD65C,
            _ when Is(value, "blue") => 0x4F8CFF,
            _ when Is(value, "yellow") => 0xFFD23F,
            _ when Is(value, "orange") => 0xFF9A2E,
            _ when Is(value, "purple") => 0x9A66F0,
            _ when Is(value, "grey") || Is(value, "gray") => 0x9A93A8,
            _ => null,
        };
        colour = Drawing.Colour.FromRgb(rgb ?? 0);
        return rgb is not null;
    }
}
