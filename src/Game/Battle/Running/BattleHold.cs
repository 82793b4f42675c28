using Engine.Composition;
using Engine.Scenes;
using Game.Shell.Pause;
using Toolkit.Events;

namespace Game.Battle.Running;

/// <summary>
/// Who wants the battle to stand still, each under a name of its own: it goes on when nobody does. The game's clock runs on,
/// since windows move by it. Who doesn't know the battle raises a <see cref="SetGamePauseStateEvent"/>.
/// </summary>
public sealed class BattleHold(GameLoop loop) : IInitializable, IFixedTickable
{
    private readonly HashSet<string> _holders = [];
    private readonly List<SetGamePauseStateEvent> _later = [];

    /// <summary>From held to free or back.</summary>
    public event Action? Changed;

    public bool IsHeld => _holders.Count > 0;

    public void Initialize() => EventAggregator.AddListener<SetGamePauseStateEvent>(this, WhenAsked);

    public void Hold(string holder) => Set(holder, isHeld: true);

    public void LetGo(string holder) => Set(holder, isHeld: false);

    public void Set(string holder, bool isHeld)
    {
        bool wasHeld = IsHeld;
        if (isHeld)
            _holders.Add(holder);
        else
            _holders.Remove(holder);
        if (IsHeld != wasHeld)
            Changed?.Invoke();
    }

    public void FixedTick()
    {
        for (int i = _later.Count - 1; i >= 0; i--)
        {
            SetGamePauseStateEvent asked = _later[i];
            asked = asked with { delayBeforeActivate = asked.delayBeforeActivate - loop.Clock.FixedDelta };
            if (asked.delayBeforeActivate > 0)
                _later[i] = asked;
            else
                WhenAsked(asked);
        }
    }

    /// <summary>A holder's newest wish replaces the one that still waits.</summary>
    private void WhenAsked(SetGamePauseStateEvent asked)
    {
        _later.RemoveAll(other => other.Holder == asked.Holder);
        if (asked.delayBeforeActivate > 0)
            _later.Add(asked);
        else
            Set(asked.Holder, asked.isPaused);
    }
}
