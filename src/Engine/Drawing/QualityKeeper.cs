using System.Runtime.InteropServices;

namespace Engine.Drawing;

/// <summary>
/// Turns the quality down while frames come too slowly. It turns up again after a long steady time, and waits far longer
/// each time that proves too much, so that the picture doesn't keep changing.
/// </summary>
public sealed class QualityKeeper
{
    private const float SlowFrame = 1 / 28f;
    private const float SecondsJudged = 1.5f;
    private const int FewestJudged = 8;
    private const int Lightest = 3;

    /// <summary>Beyond this it was no frame: something was loading or the window was dragged.</summary>
    private const float LongestFrame = 0.5f;

    /// <summary>From what a weak card notices first to what an eye notices last.</summary>
    private static readonly GraphicsQuality[] s_limits =
    [
        GraphicsQuality.Best,
        new(0, 1024),
        new(0, 1024, HasFineLight: false),
        new(0, 0, HasFineLight: false, HasSmoothEdges: false),
    ];

    private readonly List<float> _frames = [];
    private float _judged;
    private float _steady;
    private float _patience = 60;

    /// <param name="isSoftware">The processor draws, so the best is out of reach from the start.</param>
    public QualityKeeper(bool isSoftware = false) => Limit = isSoftware ? 2 : 0;

    public static ReadOnlySpan<GraphicsQuality> Limits => s_limits;

    /// <summary>How far the quality is turned down.</summary>
    public int Limit { get; private set; }

    /// <summary>What is wanted, as far as the machine keeps up with it.</summary>
    public GraphicsQuality Allow(GraphicsQuality wanted)
    {
        GraphicsQuality limit = s_limits[Limit];
        return new GraphicsQuality(
            Math.Min(wanted.Samples, limit.Samples),
            Math.Min(wanted.ShadowSize, limit.ShadowSize),
            wanted.HasFineLight && limit.HasFineLight,
            wanted.HasSmoothEdges && limit.HasSmoothEdges
        );
    }

    /// <summary>Tells how long the last frame took, drawing and waiting for the screen included.</summary>
    /// <param name="hasFocus">A desktop lets a window wait that lies hidden behind others: that says nothing about the machine.</param>
    /// <returns>Whether the quality is another now.</returns>
    public bool Note(float seconds, bool hasFocus)
    {
        if (!hasFocus)
            return false;
        seconds = MathF.Min(seconds, LongestFrame);
        _frames.Add(seconds);
        _judged += seconds;
        if (_judged < SecondsJudged || _frames.Count < FewestJudged)
            return false;
        int before = Limit;
        Judge();
        _frames.Clear();
        _judged = 0;
        return Limit != before;
    }

    /// <summary>Single slow frames say nothing: most of them must agree.</summary>
    private void Judge()
    {
        Span<float> frames = CollectionsMarshal.AsSpan(_frames);
        frames.Sort();
        float usual = frames[frames.Length / 2];
        if (usual > SlowFrame)
        {
            // What was tried again and failed is left alone for a long time.
            bool isOnTrial = _steady < 0;
            if (isOnTrial)
                _patience *= 4;
            Limit = Math.Min(Limit + (usual > SlowFrame * 2 && !isOnTrial ? 2 : 1), Lightest);
            _steady = 0;
        }
        else if (frames[frames.Length * 9 / 10] > SlowFrame)
            _steady = MathF.Min(_steady, 0);
        else if ((_steady += _judged) > _patience && Limit > 0)
        {
            Limit--;
            // Below nothing: the new step is on trial until it has lasted as long again.
            _steady = -_patience;
        }
    }
}
