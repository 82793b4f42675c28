/*
 * Regroups equally long records by byte position and stores each byte's difference from the record
 * before; reading adds them up again, given the same length and count, which aren't stored.
 */
namespace Engine.Storage;

/// <summary>Writes like bytes of all items side by side, as differences: that packs to little more than half.</summary>
internal static class Columns
{
    public static void WriteColumns(this BinaryWriter writer, ReadOnlySpan<byte> items, int count)
    {
        var columns = new byte[items.Length];
        int width = count == 0 ? 0 : items.Length / count;
        int at = 0;
        for (int column = 0; column < width; column++)
        {
            byte before = 0;
            for (int i = column; i < items.Length; i += width)
            {
                // With two records of width 2, 10 200 12 201 becomes 10 2 200 1.
                columns[at++] = (byte)(items[i] - before);
                before = items[i];
            }
        }
        writer.Write(columns);
    }

    public static void ReadColumns(this BinaryReader reader, Span<byte> items, int count)
    {
        var columns = new byte[items.Length];
        // Fills the whole array even when the stream hands out less at a time, and throws if it
        // ends early.
        reader.BaseStream.ReadExactly(columns);
        int width = count == 0 ? 0 : items.Length / count;
        int at = 0;
        for (int column = 0; column < width; column++)
        {
            byte value = 0;
            // Sums wrap at 256 as the differences did: 250 then 5 was stored as 250 and 11, and
            // 261 wraps to 5.
            for (int i = column; i < items.Length; i += width)
                items[i] = value += columns[at++];
        }
    }
}
