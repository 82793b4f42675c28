/*
 * Pins down the results of small helpers for hash keys, enumerations, arrays, records of floats
 * and everyday mathematics. The tests are independent of one another and mostly compare a call
 * with a fixed number, so a changed key or rounding rule shows at once. The private types are
 * shaped for their tests: an enumeration with a gap and a negative value, and records of five and
 * of two floats.
 */
using System.Numerics;
using Engine.Diagnostics;
using Toolkit.Utils;

namespace Game.Tests.Toolkit;

public class UtilsTests
{
    private enum Odd
    {
        Last = -1,
        First = 1,

        [InspectorName("the seventh")]
        Seventh = 7,
    }

    private readonly record struct Stats(float A, float B, float C, float D, float E);

    private readonly record struct Pair(float A, float B);

    [Theory]
    [InlineData(null, 0)]
    [InlineData("", 0)]
    [InlineData("abc", 0x48B0FCD76AD04747)]
    public void Texts_become_fixed_keys(string? text, ulong key) => Assert.Equal(key, HashCodeUtils.GetHashCode(text));

    /// <summary>
    /// The rows fit one rule: a number n becomes 2n, or -2n - 1 when negative; the pair A, B gives
    /// A*A + A + B if A &gt;= B, else B*B + A; the half of that is the key, turned into -key - 1
    /// when the signs differ. For 1 and 2: A = 2, B = 4, 16 + 2 = 18, key 9. Swapped they give 11,
    /// so order counts.
    /// </summary>
    [Theory]
    [InlineData(1, 2, 9)]
    [InlineData(2, 1, 11)]
    [InlineData(-1, 0, -2)]
    [InlineData(0, -1, -1)]
    [InlineData(-1, -1, 1)]
    [InlineData(3, -2, -23)]
    [InlineData(100, 3, 20103)]
    [InlineData(100, -4, -20104)]
    [InlineData(5, 1000, 2000005)]
    [InlineData(-7, 2, -94)]
    [InlineData(-7, -2, 92)]
    public void Two_integers_become_one_key(int a, int b, long key) => Assert.Equal(key, HashCodeUtils.HashTwoInts(a, b));

    [Fact]
    public void Combined_integers_keep_their_halves()
    {
        Assert.Equal(16370, HashCodeUtils.HashTwoIntsToInt(1, 2));
        // The first number fills the upper 32 bits and the second the lower. A negative second
        // number brings its sign bits along, which set the upper half as well.
        Assert.Equal((3L << 32) + 5, HashCodeUtils.CombineTwoInts(3, 5));
        Assert.Equal((-1L << 32) + 3, HashCodeUtils.CombineTwoInts(-1, 3));
        Assert.Equal(-1L, HashCodeUtils.CombineTwoInts(3, -1));
    }

    [Fact]
    public void Members_of_an_enumeration_are_found_by_value_place_and_name()
    {
        // Values are ordered as unsigned numbers, so -1 comes last although it is declared first.
        Assert.Equal([Odd.First, Odd.Seventh, Odd.Last], EnumUtils<Odd>.Values);
        Assert.Equal(2, EnumUtils<Odd>.GetArrayIndex(Odd.Last));
        Assert.Equal("the seventh", EnumUtils<Odd>.GetInspectorName(Odd.Seventh));
        Assert.Equal("First", EnumUtils<Odd>.GetInspectorName(Odd.First));
        Assert.Null(EnumUtils<Odd>.GetName((Odd)2));
        // The index of this method and of GetValueByIndex is the number behind the member, not its
        // place in Values: 7 finds Seventh, and 0 finds nothing because no member has that number.
        Assert.False(EnumUtils<Odd>.TryGetValueByIndex(0, out _));
        Assert.Equal(Odd.Seventh, EnumUtils<Odd>.GetValueByIndex(7));
    }

    [Fact]
    public void Arrays_grow_and_shrink_in_place()
    {
        string[]? array = null;
        // The array is passed by ref because a change of length means a new array; null counts as
        // an empty one.
        ArrayEx.Add(ref array, "a");
        ArrayEx.Add(ref array, "b");
        ArrayEx.Insert(ref array, 1, "x");
        Assert.Equal(["a", "x", "b"], array);
        // Index 3 lies just past the end of three elements, and the call leaves the array as it
        // is.
        ArrayEx.RemoveAt(ref array, 3);
        ArrayEx.RemoveAt(ref array, 0);
        Assert.Equal(["x", "b"], array);
    }

    [Fact]
    public void Sorting_stops_once_all_is_in_order()
    {
        int asked = 0;
        int[] numbers = [1, 2, 3, 4];
        // The left side is true on each call and serves to count. Four ordered numbers need three
        // comparisons of neighbours, so a needless second pass would show.
        numbers.SortByIncrease((a, b) => ++asked > 0 && a > b);
        Assert.Equal(3, asked);
        numbers = [4, 1, 3, 2];
        numbers.SortByIncrease((a, b) => a > b);
        Assert.Equal([1, 2, 3, 4], numbers);
    }

    [Fact]
    public void Records_of_floats_are_reckoned_float_by_float()
    {
        var from = new Stats(1, 2, 3, 4, 5);
        var to = new Stats(10, 20, 30, 40, 50);
        // Bits 0 and 2 of the mask choose A and C, which become 1 + 10 and 3 + 30; the other
        // fields are taken from the second record. SetWithMask chooses the same way but takes A
        // and C from the first.
        Assert.Equal(new Stats(11, 20, 33, 40, 50), UnsafeUtils.AddWithMask<Stats, Stats, Stats>(0b101, from, to));
        Assert.Equal(new Stats(1, 20, 3, 40, 50), UnsafeUtils.SetWithMask<Stats, Stats, Stats>(0b101, from, to));
        Assert.Equal(new Stats(9, 18, 27, 36, 45), UnsafeUtils.Sub(to, from));
        Assert.Equal(new Stats(2, 2, 3, 4, 4), UnsafeUtils.Clamp(from, new(2, 2, 2, 2, 2), new(4, 4, 4, 4, 4)));
        // Records of five and of two floats cannot be paired field by field, so the call throws.
        Assert.Throws<InvalidOperationException>(() => UnsafeUtils.Add<Stats, Pair, Stats>(from, default));
    }

    [Fact]
    public void A_field_outside_the_record_is_refused()
    {
        var lines = new List<LogLine>();
        using IDisposable capture = Log.Capture(lines);
        var pair = new Pair(1, 2);
        // The last argument is an offset in bytes. Pair has 8 bytes, so a float at 4 ends exactly
        // at the edge, while one at 5 or at -1 would reach outside: the write is dropped, the read
        // gives 0, and each logs a line.
        UnsafeUtils.SetValue(ref pair, 5f, 4);
        UnsafeUtils.SetValue(ref pair, 9f, 5);
        Assert.Equal(5, UnsafeUtils.GetValue<Pair, float>(pair, 4));
        Assert.Equal(0, UnsafeUtils.GetValue<Pair, float>(pair, -1));
        Assert.Equal(["Out of range.", "Out of range."], lines.Select(l => l.Text));
    }

    [Theory]
    [InlineData(1, 0, 0, 0)]
    [InlineData(0, 1, 90, 90)]
    [InlineData(-1, 0, 180, 180)]
    [InlineData(0, -1, -90, 270)]
    [InlineData(0, 0, 0, 0)]
    public void Directions_have_angles(float x, float y, float angle, float fullAngle)
    {
        // The centre lies off the origin, so the angle must come from the difference of the two
        // points. Two equal points have no direction and give 0.
        var center = new Vector2(3, 4);
        Assert.Equal(angle, MathfEx.Angle(center, center + new Vector2(x, y)), 1e-3);
        Assert.Equal(fullAngle, MathfEx.Angle360(center, center + new Vector2(x, y)), 1e-3);
    }

    [Theory]
    [InlineData(-1.25, 1, -1.3)]
    [InlineData(1.29, 1, 1.2)]
    [InlineData(1999.9, 0, 1999)]
    public void Decimals_are_cut_off_downwards(double value, int decimals, double rounded)
    {
        // The cut goes towards minus infinity: -1.25 becomes -1.3, where dropping digits would
        // give -1.2.
        Assert.Equal(rounded, MathfEx.RoundNumber(value, decimals), 1e-9);
        Assert.Equal((float)rounded, MathfEx.RoundNumber((float)value, decimals), 1e-5f);
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(999, 999, 0)]
    [InlineData(1000, 1, 1)]
    [InlineData(25_500_000, 25.5, 2)]
    [InlineData(0.25, 0.25, 0)]
    public void Numbers_are_shortened_by_thousands(double number, double shortened, int thousands)
    {
        // The second result counts the divisions by 1000: 25,500,000 takes two to become 25.5, and
        // 999 takes none.
        Assert.Equal(shortened, MathfEx.GetShortNumber(number, out int times), 1e-9);
        Assert.Equal(thousands, times);
    }

    [Fact]
    public void A_thing_thrown_with_the_ballistic_velocity_comes_down_on_its_target()
    {
        (Vector3 from, Vector3 to) = (new(1, 2, 3), new(9, 4, -3));
        Vector3 velocity = MathfEx.GetBallisticVelocityFromTo(from, to, 60);
        // The target is 8 and -6 away on the ground, a distance of 10, and horizontal speed stays
        // constant, so distance over speed gives the flight time. Gravity is added below and so
        // has to carry its own negative sign.
        float seconds = 10 / new Vector2(velocity.X, velocity.Z).Length();
        Vector3 end = from + velocity * seconds + Vector3.UnitY * (MathfEx.Gravity * seconds * seconds / 2);
        Assert.True(Vector3.Distance(end, to) < 1e-3f, $"{end}");
    }
}
