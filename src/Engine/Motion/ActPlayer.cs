namespace Engine.Motion;

/// <summary>One act of one body: whether it plays, how far it is and how much it shows.</summary>
internal sealed class ActPlayer(Act act, Animator owner)
{
    private const float BeforeStart = -1;

    private float _passed = BeforeStart;

    public Act Act { get; } = act;
    public bool IsOn { get; private set; }
    public float Progress { get; private set; }
    public float Weight { get; private set; }
    public float Speed { get; set; } = 1;

    public void Enter()
    {
        if (IsOn)
            Leave();
        (IsOn, Progress, _passed) = (true, 0, BeforeStart);
        owner.Announce(this, entered: true);
    }

    public void Leave()
    {
        if (!IsOn)
            return;
        IsOn = false;
        owner.Announce(this, entered: false);
    }

    /// <summary>As if it had never played. Nobody is told.</summary>
    public void Reset() => (IsOn, Progress, Weight, Speed, _passed) = (false, 0, 0, 1, BeforeStart);

    public void Advance(float delta)
    {
        if (IsOn)
            Play(delta);
        Weight = Math.Clamp(Weight + (IsOn ? delta : -delta) / MathF.Max(Act.Fade, 1e-4f), 0, 1);
    }

    private void Play(float delta)
    {
        float now = Progress + delta * Speed / MathF.Max(Act.Clip.Length, 1e-4f);
        // A callback may leave or restart this act; then the rest of this pass is void.
        while (now >= 1 && Act.Clip.Loops)
        {
            if (!Reach(1))
                return;
            (now, _passed) = (now - 1, BeforeStart);
        }
        if (!Reach(MathF.Min(now, 1)))
            return;
        if (now >= 1 && Act.While is null)
            Leave();
    }

    /// <summary>Calls every moment since the last call up to this one.</summary>
    private bool Reach(float now)
    {
        float before = _passed;
        (Progress, _passed) = (now, now);
        foreach (Moment moment in Act.Clip.Moments)
        {
            if (moment.At <= before || moment.At > now)
                continue;
            owner.Announce(moment);
            if (!IsOn || _passed != now)
                return false;
        }
        return true;
    }
}
