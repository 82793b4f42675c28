using System.Numerics;
using Engine.Worlds;
using Game.Battle.Fighting;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Battle.Space;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Hero;
using Game.Kinds;
using Game.Looks.Sounds;
using Game.Profile.Streak;
using Game.Shell.Mediation;
using Game.Shell.Popups;
using Toolkit.Windows;

namespace Game.Battle.Players;

/// <summary>
/// Spends the lives of a hero without health: first those that cost nothing, then those on offer. Whoever has none left, or
/// turns the offer down, is left to the check of health that follows, and the battle is lost.
/// </summary>
public sealed class PlayerRevivalSystem(
    World world,
    StatsAspect stats,
    DestroyAspect destroy,
    EcsPhysics physics,
    LevelBoundsService levelBounds,
    CurrentGamemode gamemode,
    BattleHold hold,
    PopupsService? popupsService = null,
    WinStreakService? winStreakService = null
) : ISystem
{
    private const string Holder = "revival";
    private const string Placement = AdConstants.PLAYER_REVIVAL;
    private const float ImmortalTime = 2;
    private const float PushDistance = 15;
    private const float PushSpeed = 45;

    /// <summary>Only the floors have a streak to lose.</summary>
    private readonly WinStreakService? _streak = gamemode.Type == Gamemode.Floors ? winStreakService : null;
    private readonly Pool<PlayerMarker> _players = world.Pool<PlayerMarker>();
    private readonly Pool<ExtraLife> _lives = world.Pool<ExtraLife>();
    private readonly Pool<ImmortalLifetime> _immortalTimes = world.Pool<ImmortalLifetime>();
    private readonly Pool<DisableMovementTag> _still = world.Pool<DisableMovementTag>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<UnitMarker> _units = world.Pool<UnitMarker>();
    private readonly Pool<GuardBehavior> _guards = world.Pool<GuardBehavior>();
    private readonly Pool<JumpToTarget> _jumps = world.Pool<JumpToTarget>();
    private readonly Pool<DashToPoint> _dashes = world.Pool<DashToPoint>();
    private readonly DashEndPositionCorrector _corrector = new(world, levelBounds, physics);
    private readonly Filter _hurt = world
        .Filter<PlayerMarker>()
        .With<MaxHealth>()
        .With<StatsCurr>()
        .With<ExtraLife>()
        .With<HealthChangedTag>()
        .Without<DestroyTag>()
        .Build();

    public void Run()
    {
        foreach (int entity in _hurt)
        {
            if (stats.Curr.Get(entity).hp > 0)
                continue;
            ref ExtraLife lives = ref _lives.Get(entity);
            if (lives.freeCount >= 1)
            {
                lives.freeCount--;
                if (lives.freeCount == 0)
                    HeroOf(entity)?.RogueLike?.RemoveExtraLife();
                Revive(world.Pack(entity));
            }
            else if (lives.adCount >= 1)
            {
                lives.adCount--;
                ChangeVisualToDead(entity);
                ShowReviveOffer(world.Pack(entity));
            }
            else
                _lives.Remove(entity);
        }
    }

    /// <summary>The offer stays open longer than a step: the hero must neither be destroyed nor walk about meanwhile.</summary>
    private void ChangeVisualToDead(int entity)
    {
        stats.Curr.Get(entity).hp = float.Epsilon;
        stats.ImmortalTag.GetOrAdd(entity);
        _still.GetOrAdd(entity);
        HeroOf(entity)?.OnLoseState();
    }

    private void Revive(Entity packed)
    {
        if (!world.TryUnpack(packed, out int entity))
            return;
        _still.Remove(entity);
        if (HeroOf(entity) is { } hero)
        {
            hero.OnReborn();
            hero.Loop.TryGet<GameSounds>()?.Play(Effect.Heal);
        }
        stats.HealthChangedTag.GetOrAdd(entity);
        stats.Curr.Get(entity).hp = stats.MaxHealth.Get(entity).value;
        stats.ImmortalTag.GetOrAdd(entity);
        _immortalTimes.GetOrAdd(entity).value = ImmortalTime;
    }

    /// <summary>The battle stands still while the player thinks about it.</summary>
    private void ShowReviveOffer(Entity packed)
    {
        AdsManager.trackRewardedOffer(Placement);
        hold.Hold(Holder);
        bool isShown =
            UIEvents.TryGetUIManager<PopupsType>(out _)
            && popupsService?.ShowCountDownerConfirmation(
                _streak is null ? CountDownerConfirmationPreset.Revive : CountDownerConfirmationPreset.ReviveStrike,
                () => ReviveOffer_Accept(packed),
                () => ReviveOffer_Decline(packed),
                _streak is null ? null : new CountDownerStrikeData(_streak.GetCurrentWinStreakLevel())
            ) == true;
        // Nobody can answer what nobody sees.
        if (!isShown)
            ReviveOffer_Decline(packed);
    }

    private void ReviveOffer_Accept(Entity packed) =>
        AdsManager.showRewarded(
            Placement,
            isEarned =>
            {
                if (!isEarned)
                {
                    popupsService.TellNotReady();
                    ReviveOffer_Decline(packed);
                    return;
                }
                Revive(packed);
                if (world.TryUnpack(packed, out int entity))
                    MoveEnemiesAwayFromPlayer(entity);
                hold.LetGo(Holder);
            }
        );

    private void ReviveOffer_Decline(Entity packed)
    {
        hold.LetGo(Holder);
        if (!world.TryUnpack(packed, out int entity))
            return;
        _lives.Remove(entity);
        stats.Curr.Get(entity).hp = 0;
        stats.HealthChangedTag.GetOrAdd(entity);
        // Something may heal him before his health is looked at, and he would stand there for ever.
        destroy.SoftKill(entity);
    }

    /// <summary>Whoever gets up amid those who felled him would fall again at once. They go back to him by themselves.</summary>
    private void MoveEnemiesAwayFromPlayer(int player)
    {
        if (!_places.Has(player))
            return;
        Vector3 center = _places.Get(player).pos;
        // A list of its own: whatever stands in their way is asked for meanwhile.
        HashSet<int> near = [];
        physics.OverlapCircle(PhysicsLayer.Enemy, center, PushDistance, near);
        foreach (int enemy in near)
        {
            if (!world.IsAlive(enemy) || !_places.Has(enemy) || !_units.Has(enemy) || _guards.Has(enemy))
                continue;
            // Who is in the air comes down where he was going to.
            if (_jumps.Has(enemy) || _dashes.Has(enemy))
                continue;
            Vector3 place = _places.Get(enemy).pos;
            Vector3 away = (place - center) with { Y = 0 };
            away = away.LengthSquared() > 1e-6f ? Vector3.Normalize(away) : Vector3.UnitZ;
            var push = new DashToPointPrepair { settings = { lenth = PushDistance }, endPos = place + away * PushDistance };
            _corrector.Correct(enemy, ref push, place);
            (Vector3 end, float duration) = LeapProgress.Plan(place, push.endPos, PushSpeed);
            _dashes.Add(enemy) = new DashToPoint
            {
                duration = duration,
                startPos = place,
                endPos = end,
            };
        }
    }

    private PlayerHero? HeroOf(int entity) => _players.Get(entity).playerHero is { IsDestroyed: false } hero ? hero : null;
}
