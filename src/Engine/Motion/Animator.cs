using Engine.Scenes;

namespace Engine.Motion;

/// <summary>
/// Brings a body to life: its gait follows how the object really moves, parameters play the acts of its
/// <see cref="BodyKind"/>, the head follows what it looks at. Models that share <see cref="Pose"/> move as one.
/// </summary>
public sealed class Animator : Component
{
    private readonly Dictionary<int, double> _parameters = [];
    private ActPlayer[] _acts = [];
    private BodyKind _kind = Bodies.Walker;

    /// <summary>Whose joints move. Assign a new rig by <c>Pose.Fit</c> when parts are swapped.</summary>
    public Pose Pose { get; set; } = new(new Rig());

    public BodyKind Kind
    {
        get => _kind;
        set
        {
            _kind = value;
            _acts = MakeActs();
        }
    }

    public Stride Stride { get; } = new();
    public Gaze Gaze { get; } = new();

    /// <summary>Leaves time to whoever calls <see cref="Advance"/>, as a battle with its own clock does.</summary>
    public bool IsManual { get; set; }

    public event Action<Moment>? Reached;

    /// <summary>An act began, and how far its clip was (0 to 1).</summary>
    public event Action<Act, float>? Entered;

    /// <summary>An act ended or was broken off, and how far its clip had come.</summary>
    public event Action<Act, float>? Left;

    /// <summary>The number of a parameter's name, the same in every run.</summary>
    public static int Id(string name)
    {
        uint hash = 2166136261;
        foreach (char letter in name)
            hash = (hash ^ letter) * 16777619;
        return (int)hash;
    }

    public float GetFloat(int id) => (float)_parameters.GetValueOrDefault(id);

    public float GetFloat(string name) => GetFloat(Id(name));

    public void SetFloat(int id, float value) => _parameters[id] = value;

    public void SetFloat(string name, float value) => SetFloat(Id(name), value);

    public int GetInt(int id) => (int)_parameters.GetValueOrDefault(id);

    public int GetInt(string name) => GetInt(Id(name));

    public void SetInt(int id, int value) => _parameters[id] = value;

    public void SetInt(string name, int value) => SetInt(Id(name), value);

    public bool GetBool(int id) => _parameters.GetValueOrDefault(id) != 0;

    public bool GetBool(string name) => GetBool(Id(name));

    public void SetBool(int id, bool value) => _parameters[id] = value ? 1 : 0;

    public void SetBool(string name, bool value) => SetBool(Id(name), value);

    /// <summary>Stays set until the act that waits for it begins.</summary>
    public void SetTrigger(int id) => _parameters[id] = 1;

    public void SetTrigger(string name) => SetTrigger(Id(name));

    public void ResetTrigger(int id) => _parameters[id] = 0;

    public void ResetTrigger(string name) => ResetTrigger(Id(name));

    /// <summary>Seconds of an act's clip at normal speed; 0 if the body has no such act.</summary>
    public float LengthOf(string act) => Find(act)?.Act.Clip.Length ?? 0;

    public void SetSpeed(string act, float speed)
    {
        if (Find(act) is { } player)
            player.Speed = MathF.Max(0, speed);
    }

    public bool IsPlaying(string act) => Find(act)?.IsOn ?? false;

    /// <summary>How far an act's clip is, 0 to 1.</summary>
    public float ProgressOf(string act) => Find(act)?.Progress ?? 0;

    /// <summary>As if it had never moved: for a body that is used again.</summary>
    public void Reset()
    {
        _parameters.Clear();
        foreach (ActPlayer player in _acts)
            player.Reset();
    }

    protected internal override void WhenCreated()
    {
        // Two that stand side by side must not breathe and blink as one.
        Stride.Begin(Shake.Noise(Object.Id, 1) * 30);
        if (_acts.Length == 0)
            _acts = MakeActs();
    }

    protected internal override void EveryFrameLate()
    {
        if (!IsManual)
            Advance(Clock.Delta);
    }

    /// <summary>Moves everything on and takes the new pose.</summary>
    public void Advance(float delta)
    {
        ActPlayer[] acts = _acts;
        SwitchActs(acts);
        foreach (ActPlayer player in acts)
            player.Advance(delta);
        float leastEffort = GetBool(Parameters.Run) ? MathF.Max(GetFloat(Parameters.MoveSpeed), 0.6f) : 0;
        Stride.Advance(delta, Transform.Position, Transform.Rotation, Transform.WorldScale.Y, _kind, leastEffort);
        Gaze.Advance(delta, Transform, Pose);
        TakePose(acts);
    }

    internal void Announce(Moment moment) => Reached?.Invoke(moment);

    internal void Announce(ActPlayer player, bool entered) => (entered ? Entered : Left)?.Invoke(player.Act, player.Progress);

    private void SwitchActs(ActPlayer[] acts)
    {
        foreach (ActPlayer player in acts)
        {
            Act act = player.Act;
            if (act.Trigger is not null && GetBool(act.TriggerId))
            {
                ResetTrigger(act.TriggerId);
                player.Enter();
            }
            if (act.While is null || GetBool(act.WhileId) == player.IsOn)
                continue;
            if (player.IsOn)
                player.Leave();
            else
                player.Enter();
        }
    }

    private void TakePose(ActPlayer[] acts)
    {
        Pose.Clear();
        float open = 1;
        foreach (ActPlayer player in acts)
        {
            if (player.Weight <= 0)
                continue;
            Pose.Weight = open * player.Weight;
            player.Act.Clip.Shape(Pose, player.Progress);
            open *= 1 - player.Act.Covers * player.Weight;
        }
        Pose.Weight = open;
        if (open > 0)
        {
            _kind.Gait(Pose, Stride);
            Gaits.Blink(Pose, Stride.Time);
            Gaze.Apply(Pose);
        }
        // Tails have a life of their own, but not much of it once their owner lies there.
        Pose.Weight = MathF.Max(open, 0.3f);
        Gaits.Sway(Pose, Stride);
    }

    private ActPlayer? Find(string act)
    {
        foreach (ActPlayer player in _acts)
            if (player.Act.Name == act)
                return player;
        return null;
    }

    private ActPlayer[] MakeActs() => [.. _kind.Acts.Select(act => new ActPlayer(act, this))];

    private static class Parameters
    {
        public static readonly int Run = Id("run");
        public static readonly int MoveSpeed = Id("moveSpeed");
    }
}
