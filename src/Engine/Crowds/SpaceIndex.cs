using System.Numerics;

namespace Engine.Crowds;

/// <summary>What a ray met first.</summary>
public readonly record struct RayHit(int Id, Vector2 Point, float Distance);

/// <summary>
/// Finds things on the ground by place. Up to 32 layers of boxes are emptied and refilled each step; a query asks the layers
/// in its mask (bit 0 is layer 0) one after the other. Results are added to the caller's collection: give a set when an id
/// may stand in several layers. For a few thousand boxes, flat arrays beat any tree that has to be rebuilt.
/// </summary>
public sealed class SpaceIndex
{
    private static readonly BoxLayer Unasked = new(); // stays empty

    private const float Endless = 1e9f;

    private readonly BoxLayer[] _layers;
    private readonly HashSet<int> _found = [];
    private ulong[] _ranking = new ulong[64];

    public SpaceIndex(int layerCount)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(layerCount, 32);
        _layers = [.. Enumerable.Range(0, layerCount).Select(_ => new BoxLayer())];
    }

    public void Clear()
    {
        foreach (BoxLayer layer in _layers)
            layer.Clear();
    }

    public void Add(int layer, int id, in FlatBox box) => _layers[layer].Add(id, box);

    /// <summary>The things whose centres are nearest, nearest first within each layer. Earlier layers fill up the count first.</summary>
    public int NearestByCenter(uint mask, Vector2 point, float maxDistance, int maxCount, ICollection<int> results) =>
        Nearest(mask, point, maxDistance, maxCount, byBox: false, results);

    /// <summary>As <see cref="NearestByCenter"/>, measured to the edge of each box: 0 when the point is inside.</summary>
    public int NearestByBox(uint mask, Vector2 point, float maxDistance, int maxCount, ICollection<int> results) =>
        Nearest(mask, point, maxDistance, maxCount, byBox: true, results);

    /// <summary>Everything that a circle touches on its way from one point to another.</summary>
    public void CircleCast(uint mask, Vector2 from, Vector2 to, float radius, ICollection<int> results)
    {
        var reach = new Vector2(radius);
        var area = new FlatBox(Vector2.Min(from, to) - reach, Vector2.Max(from, to) + reach);
        for (int slot = 0; slot < _layers.Length; slot++)
        {
            BoxLayer layer = Asked(mask, slot);
            for (int index = -1; Next(layer, area, ref index); )
            {
                if (layer[index].DistanceSquaredToSegment(from, to) <= radius * radius)
                    results.Add(layer.Ids[index]);
            }
        }
    }

    /// <summary>Everything that meets the circle, each thing taken as a circle as wide as its box is along x.</summary>
    public void OverlapCircle(uint mask, Vector2 center, float radius, ICollection<int> results)
    {
        FlatBox area = FlatBox.Around(center, new Vector2(radius));
        for (int slot = 0; slot < _layers.Length; slot++)
        {
            BoxLayer layer = Asked(mask, slot);
            for (int index = -1; Next(layer, area, ref index); )
            {
                FlatBox box = layer[index];
                float reach = box.HalfSize.X + radius;
                if (Vector2.DistanceSquared(box.Center, center) <= reach * reach)
                    results.Add(layer.Ids[index]);
            }
        }
    }

    public void OverlapBox(uint mask, in FlatBox area, ICollection<int> results)
    {
        for (int slot = 0; slot < _layers.Length; slot++)
        {
            BoxLayer layer = Asked(mask, slot);
            for (int index = -1; Next(layer, area, ref index); )
                results.Add(layer.Ids[index]);
        }
    }

    /// <summary>Whether anything overlaps or touches the area.</summary>
    public bool AnyInBox(uint mask, in FlatBox area)
    {
        for (int slot = 0; slot < _layers.Length; slot++)
        {
            int index = -1;
            if (Next(Asked(mask, slot), area, ref index))
                return true;
        }
        return false;
    }

    /// <summary>Everything the ray meets. The direction has length 1.</summary>
    public void RaycastAll(uint mask, Vector2 origin, Vector2 direction, float maxDistance, ICollection<int> results)
    {
        FlatBox area = AreaOf(origin, direction, maxDistance);
        for (int slot = 0; slot < _layers.Length; slot++)
        {
            BoxLayer layer = Asked(mask, slot);
            for (int index = -1; Next(layer, area, ref index); )
            {
                if (layer[index].Raycast(origin, direction, out float entry) && entry <= maxDistance)
                    results.Add(layer.Ids[index]);
            }
        }
    }

    /// <summary>What the ray meets first in the first layer where it meets anything. The direction has length 1.</summary>
    public bool Raycast(uint mask, Vector2 origin, Vector2 direction, float maxDistance, out RayHit hit)
    {
        FlatBox area = AreaOf(origin, direction, maxDistance);
        for (int slot = 0; slot < _layers.Length; slot++)
        {
            BoxLayer layer = Asked(mask, slot);
            int first = -1;
            float distance = maxDistance;
            for (int index = -1; Next(layer, area, ref index); )
            {
                bool met = layer[index].Raycast(origin, direction, out float entry);
                if (met && (entry < distance || (first < 0 && entry <= distance)))
                    (first, distance) = (index, entry);
            }
            if (first >= 0)
            {
                hit = new RayHit(layer.Ids[first], origin + direction * distance, distance);
                return true;
            }
        }
        hit = default;
        return false;
    }

    /// <summary>Different things of one layer, spread over it from a random start; all of them, in order, when it holds no more.</summary>
    public void PickRandom(int layer, int count, Random random, ICollection<int> results)
    {
        BoxLayer boxes = _layers[layer];
        int picked = Math.Min(count, boxes.Count);
        if (picked <= 0)
            return;
        int start = picked == boxes.Count ? 0 : random.Next(boxes.Count);
        int stride = boxes.Count / picked;
        for (int pick = 0; pick < picked; pick++)
            results.Add(boxes.Ids[(start + pick * stride) % boxes.Count]);
    }

    private int Nearest(uint mask, Vector2 point, float maxDistance, int maxCount, bool byBox, ICollection<int> results)
    {
        _found.Clear();
        for (int slot = 0; slot < _layers.Length && _found.Count < maxCount; slot++)
        {
            BoxLayer layer = Asked(mask, slot);
            ReadOnlySpan<ulong> ranking = Rank(layer, point, maxDistance, byBox, onlyBest: maxCount == 1);
            for (int rank = 0; rank < ranking.Length && _found.Count < maxCount; rank++)
            {
                int id = layer.Ids[(uint)ranking[rank]];
                if (_found.Add(id))
                    results.Add(id);
            }
        }
        return _found.Count;
    }

    /// <summary>
    /// The layer's boxes in reach, nearest first, earlier ones first among equals. A key holds the distance above the index:
    /// the bits of floats that aren't negative sort as the floats do.
    /// </summary>
    private ReadOnlySpan<ulong> Rank(BoxLayer layer, Vector2 point, float maxDistance, bool byBox, bool onlyBest)
    {
        if (_ranking.Length < layer.Count)
            _ranking = new ulong[layer.Count * 2];
        int count = 0;
        FlatBox area = FlatBox.Around(point, new Vector2(maxDistance));
        for (int index = -1; Next(layer, area, ref index); )
        {
            FlatBox box = layer[index];
            float distance = Vector2.DistanceSquared(point, byBox ? box.Clamp(point) : box.Center);
            if (!(distance <= maxDistance * maxDistance))
                continue;
            ulong key = ((ulong)BitConverter.SingleToUInt32Bits(distance) << 32) | (uint)index;
            if (!onlyBest)
            {
                _ranking[count++] = key;
            }
            else if (count == 0 || key < _ranking[0])
            {
                (_ranking[0], count) = (key, 1);
                area = FlatBox.Around(point, new Vector2(MathF.Sqrt(distance))); // what is farther needn't be looked at
            }
        }
        Span<ulong> ranking = _ranking.AsSpan(0, count);
        ranking.Sort();
        return ranking;
    }

    private static FlatBox AreaOf(Vector2 origin, Vector2 direction, float maxDistance)
    {
        Vector2 end = origin + direction * MathF.Min(maxDistance, Endless);
        return new FlatBox(Vector2.Min(origin, end), Vector2.Max(origin, end));
    }

    private BoxLayer Asked(uint mask, int slot) => (mask >> slot & 1) == 0 ? Unasked : _layers[slot];

    private static bool Next(BoxLayer layer, in FlatBox area, ref int index)
    {
        index = layer.NextIn(area, index + 1);
        return index >= 0;
    }
}
