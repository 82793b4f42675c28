namespace Engine.Scenes;

/// <summary>
/// Game time (scaled, steps through physics and frames) and real time (never scaled).
/// The battle keeps a third clock of its own. All values hold still within a frame.
/// </summary>
public sealed class Clock
{
    /// <summary>The longest frame the game admits to: after a hitch it slows down instead of leaping.</summary>
    public const float LongestFrame = 0.25f;

    private float _scale = 1;
    private double _unsteppedTime;
    private float _frameDelta;

    /// <summary>Seconds of one physics step.</summary>
    public float FixedDelta { get; init; } = 0.02f;

    /// <summary>How fast game time runs. At 0 there are no physics steps and scaled waits stand still.</summary>
    public float Scale
    {
        get => _scale;
        set =>
            _scale =
                float.IsFinite(value) && value >= 0 ? value : throw new ArgumentOutOfRangeException(nameof(value), value, null);
    }

    /// <summary>Scaled seconds of this frame; inside a physics step, the step's length.</summary>
    public float Delta { get; private set; }

    public float RealDelta { get; private set; }

    /// <summary>Scaled seconds since the game started.</summary>
    public double Now { get; private set; }

    public double RealNow { get; private set; }

    public long Frame { get; private set; }

    public bool InFixedStep { get; private set; }

    internal void BeginFrame(float realSeconds)
    {
        Frame++;
        RealDelta = Math.Clamp(realSeconds, 0, LongestFrame);
        RealNow += RealDelta;
        _frameDelta = RealDelta * Scale;
        Delta = _frameDelta;
        Now += Delta;
        _unsteppedTime += Delta;
    }

    /// <summary>Takes one physics step off the time that has passed, if a whole one is due.</summary>
    internal bool TryBeginStep()
    {
        if (Scale <= 0 || _unsteppedTime < FixedDelta - 1e-6)
            return false;
        _unsteppedTime -= FixedDelta;
        Delta = FixedDelta;
        InFixedStep = true;
        return true;
    }

    internal void EndSteps()
    {
        InFixedStep = false;
        Delta = _frameDelta;
    }
}
