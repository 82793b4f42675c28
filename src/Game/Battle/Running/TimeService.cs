using Engine.Composition;
using Engine.Scenes;
using Toolkit.Utils;

namespace Game.Battle.Running;

/// <summary>The battle's own clock: it can stand still while menus and effects move on.</summary>
public sealed class TimeService : IInitializable, ITickable, IFixedTickable, IDisposable
{
    private const float HitStopPace = 0.05f;
    private const float HitStopTime = 0.07f;
    private const float BetweenHitStops = 0.8f;

    private readonly Clock _clock;
    private readonly DataProvider<TimeService>? _dataProvider;
    private float _slowPace = 1;
    private float _slowLeft;

    public TimeService(GameLoop loop, DataProvider<TimeService>? dataProvider = null)
    {
        (_clock, _dataProvider) = (loop.Clock, dataProvider);
        _dataProvider?.SetValue(this);
    }

    /// <summary>0 while the battle waits.</summary>
    public float timeScale { get; set; } = 1;

    /// <summary>Of the frame or step that runs.</summary>
    public float deltaTime { get; private set; }

    /// <summary>Moves on in steps.</summary>
    public float timeSinceCreated { get; private set; }

    private float Pace => _slowLeft > 0 ? _slowPace : 1;

    public void Initialize() { }

    /// <summary>For a moment that deserves a look. It neither stops a battle that runs nor starts one that waits.</summary>
    /// <param name="seconds">Of the game's time.</param>
    public void SlowDown(float pace, float seconds) => (_slowPace, _slowLeft) = (pace, seconds);

    /// <summary>A heavy blow stops everything for a blink. Blows that follow at once don't, or the battle would stutter.</summary>
    public void HitStop()
    {
        if (_slowLeft < -BetweenHitStops)
            SlowDown(HitStopPace, HitStopTime);
    }

    public void Tick() => deltaTime = _clock.Delta * timeScale * Pace;

    public void FixedTick()
    {
        _slowLeft -= _clock.FixedDelta;
        deltaTime = _clock.FixedDelta * timeScale * Pace;
        timeSinceCreated += deltaTime;
    }

    /// <summary>A newer battle may have its clock in the slot already.</summary>
    public void Dispose()
    {
        if (_dataProvider?.Value == this)
            _dataProvider.SetValue(null);
    }
}
