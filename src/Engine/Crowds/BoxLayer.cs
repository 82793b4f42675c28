using System.Numerics;
using System.Runtime.Intrinsics;

namespace Engine.Crowds;

/// <summary>The boxes of one layer, side by side in memory so that several are compared at once.</summary>
internal sealed class BoxLayer
{
    private float[] _minX = new float[64];
    private float[] _minY = new float[64];
    private float[] _maxX = new float[64];
    private float[] _maxY = new float[64];

    public int Count { get; private set; }

    public int[] Ids { get; private set; } = new int[64];

    public FlatBox this[int index] => new(new(_minX[index], _minY[index]), new(_maxX[index], _maxY[index]));

    public void Clear() => Count = 0;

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

    private static Vector256<float> At(float[] values, int index) => Vector256.Create(values.AsSpan(index));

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
