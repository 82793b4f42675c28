using Engine.Scenes;

namespace Game.Battle.Traps;

/// <summary>Spikes that rise out of the ground again and again. They show themselves before they can hurt.</summary>
public sealed class SpikeTrap : ATrap
{
    private Transform _spikeParent = null!;
    private float _time;

    public float StartDelay { get; set; }
    public float HideDelay { get; set; } = 0.8f;
    public float MoveInDuration { get; set; } = 0.5f;
    public float ShowDelay { get; set; } = 0.6f;
    public float MoveOutDuration { get; set; } = 0.3f;
    public float MinYValue { get; set; } = -5;
    public float MaxYValue { get; set; }

    /// <summary>0 is in the ground, 1 is all the way up.</summary>
    public float Height { get; private set; }

    protected override bool IsDangerous => Height >= 1;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        SceneObject parent = Object.AddChild("Spikes");
        _spikeParent = parent.Transform;
        foreach (SceneObject child in Object.Children.Where(static child => child.Get<SpikeModel>() is not null).ToArray())
            child.SetParent(parent);
    }

    protected override void Move(float seconds)
    {
        _time += seconds;
        float cycle = HideDelay + MoveInDuration + ShowDelay + MoveOutDuration;
        float at = _time < StartDelay ? 0 : (_time - StartDelay) % cycle - HideDelay;
        float sinks = at - MoveInDuration - ShowDelay;
        Height = sinks > 0 ? 1 - sinks / MoveOutDuration : Math.Clamp(at / MoveInDuration, 0, 1);
        _spikeParent.LocalPosition = _spikeParent.LocalPosition with { Y = float.Lerp(MinYValue, MaxYValue, Height) };
    }
}

/// <summary>Marks what rises out of the ground.</summary>
public sealed class SpikeModel : Component;
