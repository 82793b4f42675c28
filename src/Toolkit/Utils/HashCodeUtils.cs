namespace Toolkit.Utils;

/// <summary>Keys made of texts and pairs of numbers. Saves and data files hold some of them, so the sums never change.</summary>
public static class HashCodeUtils
{
    private const ulong TextStart = 0x2AAAAAAAAAAAAB67;
    private const ulong TextFactor = 0x2AAAAAAAAAAAAB6F;

    public static ulong GetHashCode(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return 0;
        ulong hash = TextStart;
        foreach (char unit in text)
            hash = unchecked((hash + unit) * TextFactor);
        return hash;
    }

    /// <summary>Pairs two integers of any sign into one key that no other pair has (as far as 64 bits reach).</summary>
    public static long HashTwoInts(int a, int b)
    {
        ulong x = ZigZag(a);
        ulong y = ZigZag(b);
        ulong paired = unchecked(x >= y ? x * x + x + y : x + y * y) >> 1;
        return a < 0 == b < 0 ? (long)paired : ~(long)paired;
    }

    public static int HashTwoIntsToInt(int a, int b) => unchecked(31 * a + b + 16337);

    /// <summary>The first in the high half, the second in the low one; a negative second fills the high half with ones.</summary>
    public static long CombineTwoInts(int a, int b) => ((long)a << 32) | (long)b;

    public static long CombineTwoInts<TFirst, TSecond>(TFirst a, TSecond b)
        where TFirst : unmanaged, Enum
        where TSecond : unmanaged, Enum => CombineTwoInts(UnsafeUtils.ToInt(a), UnsafeUtils.ToInt(b));

    private static ulong ZigZag(int value) => (ulong)(value >= 0 ? 2L * value : -2L * value - 1);
}
