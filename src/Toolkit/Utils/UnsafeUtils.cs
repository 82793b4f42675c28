/*
 * Does arithmetic on unmanaged structs by viewing their memory as a span of floats, without
 * knowing their fields. The operations go through Floats, which sits on Bytes, and those spans
 * point at the record itself, so writing to one changes it. Methods that take records by value
 * work on their own copies and return a result; those that take a ref change the caller's record.
 * Where several record types meet, RequireSameSize runs first, since one record's length then
 * drives the index into the others. GetValue and SetValue instead reach a single value by its byte
 * offset.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Diagnostics;

namespace Toolkit.Utils;

/// <summary>
/// Sums over records that are nothing but floats, such as the battle's stats: each is treated as an array of its floats.
/// </summary>
public static class UnsafeUtils
{
    public static T Add<T>(T a, T b)
        where T : unmanaged => Add<T, T, T>(a, b);

    public static TResult Add<T1, T2, TResult>(T1 a, T2 b)
        where T1 : unmanaged
        where T2 : unmanaged
        where TResult : unmanaged
    {
        // Must come before the loop, which counts the result's floats and uses the same index for
        // both inputs.
        RequireSameSize<T1, T2, TResult>();
        TResult result = default;
        Span<float> sums = Floats(ref result);
        for (int i = 0; i < sums.Length; i++)
            sums[i] = Floats(ref a)[i] + Floats(ref b)[i];
        return result;
    }

    public static T Sub<T>(T a, T b)
        where T : unmanaged
    {
        // The parameter is already a copy, so it can hold the result while the caller's record
        // stays as it was.
        Span<float> floats = Floats(ref a);
        for (int i = 0; i < floats.Length; i++)
            floats[i] -= Floats(ref b)[i];
        return a;
    }

    public static T Mult<T>(T a, T b)
        where T : unmanaged => Mult<T, T, T>(a, b);

    public static TResult Mult<T1, T2, TResult>(T1 a, T2 b)
        where T1 : unmanaged
        where T2 : unmanaged
        where TResult : unmanaged
    {
        RequireSameSize<T1, T2, TResult>();
        TResult result = default;
        Span<float> products = Floats(ref result);
        // Float by float, not a vector or matrix product: (2, 3) times (4, 5) gives (8, 15).
        for (int i = 0; i < products.Length; i++)
            products[i] = Floats(ref a)[i] * Floats(ref b)[i];
        return result;
    }

    public static T Mult<T>(T a, float factor)
        where T : unmanaged
    {
        // The ref variable writes through to the record; a plain one would only scale a copy of
        // each float.
        foreach (ref float value in Floats(ref a))
            value *= factor;
        return a;
    }

    /// <summary>Adds those floats of <paramref name="from"/> whose bit is set in the mask.</summary>
    public static TResult AddWithMask<T1, T2, TResult>(int mask, T1 from, T2 to)
        where T1 : unmanaged
        where T2 : unmanaged
        where TResult : unmanaged
    {
        RequireSameSize<T1, T2, TResult>();
        // Starts as a copy of the second record, so floats whose bit is clear keep their value
        // from there.
        TResult result = Cast<T2, TResult>(to);
        Span<float> sums = Floats(ref result);
        for (int i = 0; i < sums.Length; i++)
            if (IsSet(mask, i))
                sums[i] += Floats(ref from)[i];
        return result;
    }

    /// <summary>Takes those floats from <paramref name="from"/> whose bit is set in the mask, the others from <paramref name="to"/>.</summary>
    public static TResult SetWithMask<T1, T2, TResult>(int mask, T1 from, T2 to)
        where T1 : unmanaged
        where T2 : unmanaged
        where TResult : unmanaged
    {
        RequireSameSize<T1, T2, TResult>();
        TResult result = Cast<T2, TResult>(to);
        Span<float> floats = Floats(ref result);
        // Masked floats are overwritten, not added: with mask 2, (1, 2) set onto (7, 8) gives (7,
        // 2).
        for (int i = 0; i < floats.Length; i++)
            if (IsSet(mask, i))
                floats[i] = Floats(ref from)[i];
        return result;
    }

    public static T Clamp<T>(T value, T min, T max)
        where T : unmanaged
    {
        Span<float> floats = Floats(ref value);
        // The upper limit is applied last and wins if the limits cross: 5 with min 8 and max 3
        // becomes 8, then 3. A NaN stays NaN.
        for (int i = 0; i < floats.Length; i++)
            floats[i] = MathF.Min(MathF.Max(floats[i], Floats(ref min)[i]), Floats(ref max)[i]);
        return value;
    }

    public static void FillMemoryByFloats<T>(ref T record, float value)
        where T : unmanaged => Floats(ref record).Fill(value);

    public static T FillMemoryByFloats<T>(float value)
        where T : unmanaged
    {
        T record = default;
        FillMemoryByFloats(ref record, value);
        return record;
    }

    /// <summary>The same bits as another record of the same size.</summary>
    public static TResult Cast<TFrom, TResult>(TFrom value)
        where TFrom : unmanaged
        where TResult : unmanaged => Unsafe.BitCast<TFrom, TResult>(value);

    /// <summary>
    /// Four-byte enums are reinterpreted without boxing, so an unsigned 4294967295 comes out as -1.
    /// Other sizes go through a long and keep its low 32 bits: 4294967297 gives 1.
    /// </summary>
    public static int ToInt<TEnum>(TEnum value)
        where TEnum : unmanaged, Enum =>
        Unsafe.SizeOf<TEnum>() == sizeof(int)
            ? Unsafe.BitCast<TEnum, int>(value)
            : unchecked((int)((IConvertible)value).ToInt64(null));

    /// <summary>
    /// The offset counts bytes, not floats, so the second float of a record is at 4. An offset out
    /// of range is logged and gives the default value.
    /// </summary>
    public static TValue GetValue<TRecord, TValue>(TRecord record, int byteOffset)
        where TRecord : unmanaged
        where TValue : unmanaged =>
        IsInRange<TRecord, TValue>(byteOffset) ? MemoryMarshal.Read<TValue>(Bytes(ref record)[byteOffset..]) : default;

    /// <summary>
    /// An offset out of range is logged and leaves the record unchanged.
    /// </summary>
    public static void SetValue<TRecord, TValue>(ref TRecord record, TValue value, int byteOffset)
        where TRecord : unmanaged
        where TValue : unmanaged
    {
        if (IsInRange<TRecord, TValue>(byteOffset))
            MemoryMarshal.Write(Bytes(ref record)[byteOffset..], value);
    }

    private static bool IsInRange<TRecord, TValue>(int byteOffset)
        where TRecord : unmanaged
        where TValue : unmanaged
    {
        // The whole value must fit: a 4-byte value in a 12-byte record may start at 0 to 8. A
        // value larger than the record makes the limit negative, so no offset passes.
        if (byteOffset >= 0 && byteOffset <= Unsafe.SizeOf<TRecord>() - Unsafe.SizeOf<TValue>())
            return true;
        Log.Error("Out of range.");
        return false;
    }

    private static bool IsSet(int mask, int bit) => (mask & (1 << bit)) != 0;

    /// <summary>
    /// The cast rounds down, so bytes after the last whole float are in no span: a 10-byte record
    /// shows two floats.
    /// </summary>
    private static Span<float> Floats<T>(ref T record)
        where T : unmanaged => MemoryMarshal.Cast<byte, float>(Bytes(ref record));

    /// <summary>
    /// The span is a view of the variable behind the ref and must not be used after that variable
    /// is gone.
    /// </summary>
    private static Span<byte> Bytes<T>(ref T record)
        where T : unmanaged => MemoryMarshal.AsBytes(MemoryMarshal.CreateSpan(ref record, 1));

    private static void RequireSameSize<T1, T2, TResult>()
        where T1 : unmanaged
        where T2 : unmanaged
        where TResult : unmanaged
    {
        if (Unsafe.SizeOf<T1>() != Unsafe.SizeOf<T2>() || Unsafe.SizeOf<T1>() != Unsafe.SizeOf<TResult>())
            throw new InvalidOperationException(
                $"Can't unsafe mult {typeof(T1).FullName} with {typeof(T2).FullName} and result {typeof(TResult).FullName}"
            );
    }
}
