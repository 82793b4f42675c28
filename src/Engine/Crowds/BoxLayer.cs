using System.Numerics;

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
        {
            Grow(Count * 2);
        }
        Ids[Count] = id;
        (_minX[Count], _minY[Count]) = (box.Min.X, box.Min.Y);
        (_maxX[Count], _maxY[Count]) = (box.Max.X, box.Max.Y);
        Count++;
    }

    /// <summary>The next box at or after <paramref name="index"/> that overlaps or touches the area, or -1.</summary>
    public int NextIn(in FlatBox area, int index)
    {
        var areaMinX = new Vector<float>(area.Min.X);
        var areaMinY = new Vector<float>(area.Min.Y);
        var areaMaxX = new Vector<float>(area.Max.X);
        var areaMaxY = new Vector<float>(area.Max.Y);
        while (index + Vector<float>.Count <= Count)
        {
            Vector<int> meets =
                Vector.LessThanOrEqual(new Vector<float>(_minX, index), areaMaxX)
                & Vector.GreaterThanOrEqual(new Vector<float>(_maxX, index), areaMinX)
                & Vector.LessThanOrEqual(new Vector<float>(_minY, index), areaMaxY)
                & Vector.GreaterThanOrEqual(new Vector<float>(_maxY, index), areaMinY);
            if (meets != Vector<int>.Zero)
            {
                break;
            }
            index += Vector<float>.Count;
        }
        for (; index < Count; index++)
        {
            if (this[index].Overlaps(area))
            {
                return index;
            }
        }
        return -1;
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
