/*
 * Draws a curve between two transforms as a line with moving arrows. ShowLine with two points
 * stores them and switches the line on; the overload without any recomputes the curve from where
 * they stand now. Only the arrows move by themselves, so a caller whose things move must call
 * ShowLine again. HideLine forgets both ends.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Looks;

namespace Game.Menu.Lessons;

/// <summary>A bow over the table from one thing to another, with arrows that run along it.</summary>
public sealed class TutorialLine : Component
{
    private const int _segments = 10;

    /// <summary>Above the table, towards the camera.</summary>
    private const float Lift = 1;
    private const float ArrowsASecond = 2;

    private Line _line = null!;
    private Transform? _startPoint;
    private Transform? _endPoint;

    public void ShowLine(Transform startPoint, Transform targetPoint)
    {
        (_startPoint, _endPoint) = (startPoint, targetPoint);
        _line.Enabled = true;
        ShowLine();
    }

    /// <summary>Follows things that have moved.</summary>
    public void ShowLine()
    {
        // Does nothing before two ends are given or after HideLine.
        if (_startPoint is not { } start || _endPoint is not { } end)
            return;
        Vector3 up = Vector3.UnitY * Lift;
        (Vector3 from, Vector3 to) = (start.Position + up, end.Position + up);
        // The inner points stand a quarter of the distance higher. Over a distance of 8 that is 2,
        // and the bow's middle rises three quarters of it, 1.5 above its ends.
        Vector3 rise = up * Vector3.Distance(from, to) / 4;
        _line.Points.Clear();
        // Both ends are included, so ten segments take eleven points.
        for (int i = 0; i <= _segments; i++)
            _line.Points.Add(Bow(from, from + rise, to + rise, to, i / (float)_segments));
    }

    public void HideLine()
    {
        (_startPoint, _endPoint) = (null, null);
        _line.Enabled = false;
    }

    protected override void WhenCreated()
    {
        _line = Object.Add<Line>();
        (_line.Colour, _line.Width, _line.Glow, _line.Enabled) = (Colour.FromRgb(Palette.Sun), 0.7f, 0.3f, false);
    }

    /// <summary>
    /// The remainder is taken in double before the cast, which keeps the float small and the arrows
    /// smooth however long the game has run.
    /// </summary>
    protected override void EveryFrame() => _line.Arrows = (float)(Clock.RealNow * ArrowsASecond % 1000);

    /// <summary>
    /// A cubic Bézier curve: it starts at a for share 0, ends at d for share 1, and is only drawn
    /// towards b and c.
    /// </summary>
    private static Vector3 Bow(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float share)
    {
        float rest = 1 - share;
        return a * (rest * rest * rest)
            + b * (3 * rest * rest * share)
            + c * (3 * rest * share * share)
            + d * (share * share * share);
    }
}
