using System.Buffers.Binary;
using System.Numerics;

namespace Engine.Interface;

/// <summary>
/// How much closer two neighbouring letters of a font stand. Read here because the font keeps its pairs
/// in extension tables, which the font library passes over.
/// </summary>
internal sealed class Kerning
{
    private const int PairLookup = 2;
    private const int ExtensionLookup = 9;
    private const int AdvanceBit = 4;

    private readonly byte[] _font;
    private readonly List<int> _pairTables = [];

    public Kerning(byte[] font)
    {
        _font = font;
        if (FindTable("GPOS"u8) is not { } positions)
            return;
        int lookups = positions + Word(positions + 8);
        for (int i = 0; i < Word(lookups); i++)
        {
            int lookup = lookups + Word(lookups + 2 + 2 * i);
            int kind = Word(lookup);
            for (int j = 0; j < Word(lookup + 4); j++)
            {
                int table = lookup + Word(lookup + 6 + 2 * j);
                bool isExtension = kind == ExtensionLookup;
                if ((isExtension ? Word(table + 2) : kind) == PairLookup)
                    _pairTables.Add(isExtension ? table + BinaryPrimitives.ReadInt32BigEndian(_font.AsSpan(table + 4)) : table);
            }
        }
    }

    /// <summary>In the font's own units, negative for closer.</summary>
    public int Between(int left, int right)
    {
        foreach (int table in _pairTables)
        {
            int covered = CoverageIndex(table + Word(table + 2), left);
            int format = Word(table + 4);
            if (covered < 0 || (format & AdvanceBit) == 0)
                continue;
            // A record holds one word for each bit of its format, in the order of the bits.
            int size = 2 * (BitOperations.PopCount((uint)format) + BitOperations.PopCount((uint)Word(table + 6)));
            int advance = 2 * BitOperations.PopCount((uint)format & (AdvanceBit - 1));
            if (Word(table) == 1)
            {
                int pairs = table + Word(table + 10 + 2 * covered);
                int found = Search(pairs + 2, Word(pairs), size + 2, 0, right);
                if (found >= 0)
                    return Signed(pairs + 2 + found * (size + 2) + 2 + advance);
                continue;
            }
            int leftClass = Class(table + Word(table + 8), left);
            int rightClass = Class(table + Word(table + 10), right);
            return Signed(table + 16 + (leftClass * Word(table + 14) + rightClass) * size + advance);
        }
        return 0;
    }

    private int CoverageIndex(int table, int glyph)
    {
        int count = Word(table + 2);
        if (Word(table) == 1)
            return Search(table + 4, count, 2, 0, glyph);
        int range = Search(table + 4, count, 6, 2, glyph);
        return range < 0 ? -1 : Word(table + 4 + range * 6 + 4) + glyph - Word(table + 4 + range * 6);
    }

    private int Class(int table, int glyph)
    {
        if (Word(table) == 1)
        {
            int index = glyph - Word(table + 2);
            return index >= 0 && index < Word(table + 4) ? Word(table + 6 + 2 * index) : 0;
        }
        int range = Search(table + 4, Word(table + 2), 6, 2, glyph);
        return range < 0 ? 0 : Word(table + 4 + range * 6 + 4);
    }

    /// <summary>Finds the record whose span, from its first word to the one at <paramref name="last"/>, holds the glyph.</summary>
    private int Search(int records, int count, int size, int last, int glyph)
    {
        (int low, int high) = (0, count - 1);
        while (low <= high)
        {
            int middle = (low + high) / 2;
            int record = records + middle * size;
            if (glyph < Word(record))
                high = middle - 1;
            else if (glyph > Word(record + last))
                low = middle + 1;
            else
                return middle;
        }
        return -1;
    }

    private int? FindTable(ReadOnlySpan<byte> name)
    {
        for (int entry = 12; entry < 12 + 16 * Word(4); entry += 16)
            if (_font.AsSpan(entry, 4).SequenceEqual(name))
                return BinaryPrimitives.ReadInt32BigEndian(_font.AsSpan(entry + 8));
        return null;
    }

    private int Word(int at) => BinaryPrimitives.ReadUInt16BigEndian(_font.AsSpan(at));

    private int Signed(int at) => BinaryPrimitives.ReadInt16BigEndian(_font.AsSpan(at));
}
