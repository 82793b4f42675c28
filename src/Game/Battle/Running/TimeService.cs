using Engine.Composition;
using Engine.Scenes;
using Toolkit.Utils;

namespace Game.Battle.Running;

/// <summary>The battle's own clock: it can stand still while menus and effects move on.</summary>
public sealed class TimeService : IInitializable, ITickable, IFixedTickable, IDisposable
{
    private readonly Clock _clock;
    private readonly DataProvider<TimeService>? _dataProvider;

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

    public void Initialize() { }

    public void Tick() => deltaTime = _clock.Delta * timeScale;

    public void FixedTick()
    {
        deltaTime = _clock.FixedDelta * timeScale;
        timeSinceCreated += deltaTime;
    }

    /// <summary>A newer battle may have its clock in the slot already.</summary>
    public void Dispose()
    {
        if (_dataProvider?.Value == this)
            _dataProvider.SetValue(null);
    }
}
