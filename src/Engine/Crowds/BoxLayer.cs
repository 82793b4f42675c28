/*
 * Holds axis-aligned boxes column by column and finds those that overlap or touch an area, eight
 * at a time. It is emptied with Clear, filled with Add and then, if wanted, put in order by Sort,
 * whose strip table covers just the boxes added before it. NextIn goes through the places from a
 * given index, sorted or not, while In gives an enumerator that keeps to the strips in question
 * after a Sort. One place in the four columns and in Ids belongs to one box, so they have to be
 * rearranged together.
 */
using System.Numerics;
using System.Runtime.Intrinsics;

namespace Engine.Crowds;

/// <summary>The boxes of one layer, side by side in memory so that several are compared at once.</summary>
internal sealed class BoxLayer
{
    private const int Strips = 128;

    private float[] _minX = new float[64];
    private float[] _minY = new float[64];
    private float[] _maxX = new float[64];
    private float[] _maxY = new float[64];
    private float[] _spare = [];
    private int[] _spareIds = [];
    private int[] _order = [];
    /// <summary>
    /// Entry s is the place of the first box in strip s and entry s + 1 is that strip's end, which
    /// is why there is one entry more than strips.
    /// </summary>
    private readonly int[] _strips = new int[Strips + 1];
    private float _left;
    private float _stripsAUnit;
    /// <summary>
    /// Boxes are filed by their left edge, so a query starts this much further left: if the widest
    /// is 3, a box from 7 to 10 still touches an area that begins at 10.
    /// </summary>
    private float _widest;
    private bool _isSorted;

    public int Count { get; private set; }

    public int[] Ids { get; private set; } = new int[64];

    public FlatBox this[int index] => new(new(_minX[index], _minY[index]), new(_maxX[index], _maxY[index]));

    public void Clear() => (Count, _isSorted) = (0, false);

    /// <summary>
    /// Puts the boxes strip by strip from left to right, so that a query looks at a few strips only. Worth it where as many
    /// ask as there are boxes. They change their places, and <see cref="Ids"/> go along.
    /// </summary>
    public void Sort()
    {
        // The scratch arrays get the full capacity because Arrange swaps them with the live
        // columns, which must stay equally long.
        if (_order.Length < Ids.Length)
            (_order, _spareIds, _spare) = (new int[Ids.Length], new int[Ids.Length], new float[Ids.Length]);
        (_left, _widest, float right) = (float.MaxValue, 0, float.MinValue);
        for (int index = 0; index < Count; index++)
        {
            (_left, right) = (MathF.Min(_left, _minX[index]), MathF.Max(right, _minX[index]));
            _widest = MathF.Max(_widest, _maxX[index] - _minX[index]);
        }
        // Counting the span as 1 at least avoids a division by zero when all left edges are equal.
        // Edges from 0 to 64 give 2 strips a unit, so 10 falls into strip 20.
        _stripsAUnit = Strips / MathF.Max(right - _left, 1);
        Array.Clear(_strips);
        // A counting sort: each size goes one entry up, so that the running sums make entry s + 1
        // the end of strip s. Two boxes in strip 0 and one in strip 1 turn 0, 2, 1 into 0, 2, 3.
        for (int index = 0; index < Count; index++)
            _strips[StripOf(_minX[index]) + 1]++;
        for (int strip = 0; strip < Strips; strip++)
            _strips[strip + 1] += _strips[strip];
        // Each strip's end is where the next begins, once all have found their places.
        for (int index = Count - 1; index >= 0; index--)
            _order[--_strips[StripOf(_minX[index]) + 1]] = index;
        // Placing the boxes counted each end down to its strip's start, one entry too high, so 0,
        // 0, 2, 3 moves down to 0, 2, 3.
        for (int strip = 0; strip < Strips; strip++)
            _strips[strip] = _strips[strip + 1];
        _strips[Strips] = Count;
        Arrange(ref _minX, ref _spare);
        Arrange(ref _minY, ref _spare);
        Arrange(ref _maxX, ref _spare);
        Arrange(ref _maxY, ref _spare);
        int[] ids = Ids;
        Arrange(ref ids, ref _spareIds);
        Ids = ids;
        _isSorted = true;
    }

    public void Add(int id, in FlatBox box)
    {
        if (Count == Ids.Length)
            Grow(Count * 2);
        Ids[Count] = id;
        (_minX[Count], _minY[Count]) = (box.Min.X, box.Min.Y);
        (_maxX[Count], _maxY[Count]) = (box.Max.X, box.Max.Y);
        Count++;
    }

    /// <summary>The next box at or after <paramref name="index"/> that overlaps or touches the area, or -1.</summary>
    public int NextIn(in FlatBox area, int index)
    {
        Vector256<float> areaMinX = Vector256.Create(area.Min.X);
        Vector256<float> areaMinY = Vector256.Create(area.Min.Y);
        Vector256<float> areaMaxX = Vector256.Create(area.Max.X);
        Vector256<float> areaMaxY = Vector256.Create(area.Max.Y);
        for (; index + Vector256<float>.Count <= Count; index += Vector256<float>.Count)
        {
            // Bit i stands for the box at index + i, so the lowest set bit is the next hit.
            uint meets = (
                Vector256.LessThanOrEqual(At(_minX, index), areaMaxX)
                & Vector256.GreaterThanOrEqual(At(_maxX, index), areaMinX)
                & Vector256.LessThanOrEqual(At(_minY, index), areaMaxY)
                & Vector256.GreaterThanOrEqual(At(_maxY, index), areaMinY)
            ).ExtractMostSignificantBits();
            if (meets != 0)
                return index + BitOperations.TrailingZeroCount(meets);
        }
        for (; index < Count; index++)
        {
            if (this[index].Overlaps(area))
                return index;
        }
        return -1;
    }

    /// <summary>The ids of all boxes that overlap or touch the area, for who goes through them all.</summary>
    public Hits In(in FlatBox area) => new(this, area);

    /// <summary>
    /// Edges beyond either end go to the first or last strip, so that any area gives a range within
    /// the table.
    /// </summary>
    private int StripOf(float minX) => (int)Math.Clamp((minX - _left) * _stripsAUnit, 0, Strips - 1);

    private void Arrange<T>(ref T[] values, ref T[] spare)
    {
        for (int index = 0; index < Count; index++)
            spare[index] = values[_order[index]];
        (values, spare) = (spare, values);
    }

    private static Vector256<float> At(float[] values, int index) => Vector256.Create(values.AsSpan(index));

    /// <summary>Compares eight boxes at once, each but once.</summary>
    public ref struct Hits
    {
        private readonly BoxLayer _layer;
        private readonly FlatBox _area;
        private readonly int _end;
        private int _next;
        private uint _meets;

        public Hits(BoxLayer layer, in FlatBox area)
        {
            (_layer, _area, _end) = (layer, area, layer.Count);
            // The strips from the area's left edge, less the widest box, to its right edge hold
            // every box that can meet it along x.
            if (layer._isSorted)
                (_next, _end) = (
                    layer._strips[layer.StripOf(area.Min.X - layer._widest)],
                    layer._strips[layer.StripOf(area.Max.X) + 1]
                );
        }

        public int Current { get; private set; }

        public readonly Hits GetEnumerator() => this;

        public bool MoveNext()
        {
            while (_meets == 0)
            {
                if (_next >= _end)
                    return false;
                _meets = Compare(_next);
                _next += Vector256<float>.Count;
            }
            // _next is already past the block that _meets belongs to, hence the step back; the
            // line after clears the bit just used.
            Current = _layer.Ids[_next - Vector256<float>.Count + BitOperations.TrailingZeroCount(_meets)];
            _meets &= _meets - 1;
            return true;
        }

        /// <summary>
        /// Sorted queries may start at any place, so a block can stick out of the arrays. With 64
        /// slots, index 60 reads from 56 and shifts the four earlier boxes out; if _end is 62, the
        /// mask then keeps two bits, without later strips or stale slots.
        /// </summary>
        private readonly uint Compare(int index)
        {
            // Close to the end it looks back, so as not to read beyond it.
            int start = Math.Max(Math.Min(index, _layer._minX.Length - Vector256<float>.Count), 0);
            uint meets = (
                Vector256.LessThanOrEqual(At(_layer._minX, start), Vector256.Create(_area.Max.X))
                & Vector256.GreaterThanOrEqual(At(_layer._maxX, start), Vector256.Create(_area.Min.X))
                & Vector256.LessThanOrEqual(At(_layer._minY, start), Vector256.Create(_area.Max.Y))
                & Vector256.GreaterThanOrEqual(At(_layer._maxY, start), Vector256.Create(_area.Min.Y))
            ).ExtractMostSignificantBits();
            meets >>= index - start;
            return _end - index < Vector256<float>.Count ? meets & ((1u << (_end - index)) - 1) : meets;
        }
    }

    private void Grow(int capacity)
    {
        int[] ids = Ids;
        Array.Resize(ref ids, capacity);
        Ids = ids;
        Array.Resize(ref _minX, capacity);
        Array.Resize(ref _minY, capacity);
        Array.Resize(ref _maxX, capacity);
        Array.Resize(ref _maxY, capacity);
    }
}
