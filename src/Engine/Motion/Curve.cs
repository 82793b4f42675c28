using System.Text.Json.Serialization;

namespace Engine.Motion;

/// <summary>A point that a curve passes through, and how steeply it comes and goes.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn, float SlopeOut);

/// <summary>
/// A value drawn over time through keys; outside them it holds the nearest one. A curve without keys is 0.
/// In data files: a preset's name or a list of keys, each <c>[time, value]</c> (straight lines),
/// <c>[time, value, slope]</c> or <c>[time, value, slopeIn, slopeOut]</c>.
/// </summary>
[JsonConverter(typeof(CurveJson))]
public sealed class Curve
{
    private readonly CurveKey[] _keys;

    public Curve(params ReadOnlySpan<CurveKey> keys)
    {
        for (int i = 0; i < keys.Length; i++)
        {
            CurveKey key = keys[i];
            if (!float.IsFinite(key.Time + key.Value + key.SlopeIn + key.SlopeOut))
                throw new ArgumentException($"Key {i} of a curve holds a number that is not finite.");
            if (i > 0 && key.Time < keys[i - 1].Time)
                throw new ArgumentException($"Key {i} of a curve lies before the one in front of it.");
        }
        _keys = keys.ToArray();
    }

    public static Curve Empty { get; } = new();

    /// <summary>Ready-made curves that data files may call by name.</summary>
    public static IReadOnlyDictionary<string, Curve> Presets { get; } =
        new Dictionary<string, Curve>
        {
            ["zero"] = Flat(0),
            ["one"] = Flat(1),
            ["linear"] = Straight((0, 0), (1, 1)),
            ["fall"] = Straight((0, 1), (1, 0)),
            ["smooth"] = Smooth((0, 0), (1, 1)),
            ["smoothFall"] = Smooth((0, 1), (1, 0)),
            ["easeIn"] = new(new CurveKey(0, 0, 0, 0), new CurveKey(1, 1, 2, 2)),
            ["easeOut"] = new(new CurveKey(0, 0, 2, 2), new CurveKey(1, 1, 0, 0)),
            ["bump"] = Smooth((0, 0), (0.5f, 1), (1, 0)),
        };

    public ReadOnlySpan<CurveKey> Keys => _keys;
    public float FirstTime => _keys.Length == 0 ? 0 : _keys[0].Time;
    public float LastTime => _keys.Length == 0 ? 0 : _keys[^1].Time;

    public static Curve Flat(float value) => new(new CurveKey(0, value, 0, 0));

    /// <summary>Straight lines from key to key.</summary>
    public static Curve Straight(params ReadOnlySpan<(float Time, float Value)> points)
    {
        var keys = new CurveKey[points.Length];
        for (int i = 0; i < points.Length; i++)
            keys[i] = new CurveKey(points[i].Time, points[i].Value, Slope(points, i - 1), Slope(points, i));
        return new Curve(keys);
    }

    /// <summary>
    /// One flowing line. Peaks, valleys and both ends are level, so that it never leaves the range of its keys.
    /// </summary>
    public static Curve Smooth(params ReadOnlySpan<(float Time, float Value)> points)
    {
        var keys = new CurveKey[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            (float before, float after) = (Slope(points, i - 1), Slope(points, i));
            float slope = before * after <= 0 ? 0 : 2 * before * after / (before + after);
            keys[i] = new CurveKey(points[i].Time, points[i].Value, slope, slope);
        }
        return new Curve(keys);
    }

    public float At(float time)
    {
        CurveKey[] keys = _keys;
        if (keys.Length == 0)
            return 0;
        if (!(time > keys[0].Time))
            return keys[0].Value;
        if (time >= keys[^1].Time)
            return keys[^1].Value;
        int next = 1;
        while (keys[next].Time <= time)
            next++;
        return Between(keys[next - 1], keys[next], time);
    }

    private static float Between(in CurveKey from, in CurveKey to, float time)
    {
        float span = to.Time - from.Time;
        float share = (time - from.Time) / span;
        float rest = 1 - share;
        float line = from.Value * rest * rest * (1 + 2 * share) + to.Value * share * share * (3 - 2 * share);
        return line + span * share * rest * (from.SlopeOut * rest - to.SlopeIn * share);
    }

    /// <summary>The slope of the line that leaves a point; level where there is none.</summary>
    internal static float Slope(ReadOnlySpan<(float Time, float Value)> points, int from)
    {
        if (from < 0 || from + 1 >= points.Length)
            return 0;
        float span = points[from + 1].Time - points[from].Time;
        return span > 0 ? (points[from + 1].Value - points[from].Value) / span : 0;
    }
}
