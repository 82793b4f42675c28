using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Hero;
using Toolkit.Events;

namespace Game.Battle.Running;

/// <summary>
/// How far a battle is that one hero is led through, and with it whether the battle lives and whether its clock runs. The
/// one who leads it says when to begin listening.
/// </summary>
public sealed class BattlePace(
    World world,
    EcsStartupService ecs,
    TimeService timeService,
    BattleHold hold,
    HeroBuilderService heroBuilderService
)
{
    private readonly Pool<DestroyTag> _dying = world.Pool<DestroyTag>();

    public PlayerHero? Player => heroBuilderService.ActiveHero?.Value;

    public bool IsPlayerAlive =>
        Player is { IsDestroyed: false } hero && world.TryUnpack(hero.Entity, out int player) && !_dying.Has(player);

    public bool IsPaused => hold.IsHeld;

    /// <summary>The hero has made its entrance. The battle may set itself up from then on, but its clock stands still.</summary>
    public bool IsPlayerReady { get; private set; }

    public GameplayState GameplayState
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>The battle waits until the hero is there.</summary>
    public void Begin()
    {
        hold.Changed += Refresh;
        EventAggregator.AddListener<OnPlayerReady>(
            this,
            _ =>
            {
                IsPlayerReady = true;
                Refresh();
            }
        );
        Refresh();
    }

    private void Refresh()
    {
        bool isRunning = GameplayState == GameplayState.Running;
        ecs.IsActive = !hold.IsHeld && (isRunning || (GameplayState == GameplayState.WaitingForActivation && IsPlayerReady));
        timeService.timeScale = isRunning && !hold.IsHeld ? 1 : 0;
    }
}
