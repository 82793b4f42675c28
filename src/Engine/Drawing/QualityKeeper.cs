namespace Engine.Drawing;

/// <summary>
/// Turns the quality down while frames come too slowly. It turns up again after a long steady time, and waits longer
/// each time that proves too much, so that the picture doesn't keep changing.
/// </summary>
public sealed class QualityKeeper
{
    private const float SlowFrame = 1 / 28f;
    private const float Hitch = 0.5f;
    private const int FramesJudged = 40;

    /// <summary>From what a weak card notices first to what an eye notices last.</summary>
    private static readonly GraphicsQuality[] s_limits =
    [
        GraphicsQuality.Best,
        new(0, 1024),
        new(0, 1024, 0.75f, HasSoftShadows: false),
        new(0, 1024, 0.6f, HasSoftShadows: false),
    ];

    private int _frames;
    private int _slow;
    private float _steady;
    private float _patience = 20;

    /// <param name="isSoftware">The processor draws, so the best is out of reach from the start.</param>
    public QualityKeeper(bool isSoftware = false) => Limit = isSoftware ? 2 : 0;

    /// <summary>How far the quality is turned down.</summary>
    public int Limit { get; private set; }

    /// <summary>What is wanted, as far as the machine keeps up with it.</summary>
    public GraphicsQuality Allow(GraphicsQuality wanted)
    {
        GraphicsQuality limit = s_limits[Limit];
        return new GraphicsQuality(
            Math.Min(wanted.Samples, limit.Samples),
            Math.Min(wanted.ShadowSize, limit.ShadowSize),
            MathF.Min(wanted.Scale, limit.Scale),
            wanted.HasSoftShadows && limit.HasSoftShadows
        );
    }

    /// <summary>Tells how long the last frame took, drawing and waiting for the screen included.</summary>
    public void Note(float seconds)
    {
        // Something was loading or the window was dragged.
        if (seconds > Hitch)
            return;
        _frames++;
        _steady += seconds;
        if (seconds > SlowFrame)
            _slow++;
        if (_frames < FramesJudged)
            return;
        bool isSlow = _slow > FramesJudged / 2;
        bool isSmooth = _slow <= FramesJudged / 10;
        (_frames, _slow) = (0, 0);
        if (isSlow && Limit < s_limits.Length - 1)
        {
            Limit++;
            _patience *= 2;
            _steady = 0;
        }
        else if (!isSmooth)
            _steady = 0;
        else if (_steady > _patience && Limit > 0)
        {
            Limit--;
            _steady = 0;
        }
    }
}
