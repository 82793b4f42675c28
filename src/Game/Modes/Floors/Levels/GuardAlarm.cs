using System.Numerics;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Signals;
using Game.Battle.Units;

namespace Game.Modes.Floors.Levels;

/// <summary>Goes off when the last lock is open: then all who were left asleep come for the hero, and he had better run.</summary>
internal sealed class GuardAlarm(World world)
{
    /// <summary>How fast the noise goes round, so that the nearest are up first.</summary>
    private const float SpeedOfNoise = 60;

    private readonly Pool<GuardBehavior> _guards = world.Pool<GuardBehavior>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Filter _sleepers = world.Filter<GuardBehavior>().With<TRS>().Without<DestroyTag>().Build();
    private readonly Filter _heroes = world.Filter<PlayerMarker>().With<TRS>().Build();
    private readonly Filter _locks = world.Filter<DoorLock>().Build();
    private bool _isArmed;

    /// <returns>Whether it went off just now.</returns>
    public bool TryRing()
    {
        bool isLocked = _locks.Count > 0;
        bool rings = _isArmed && !isLocked && _sleepers.Count > 0 && _heroes.TryGetFirst(out _);
        _isArmed = isLocked;
        if (rings)
            WakeAll();
        return rings;
    }

    private void WakeAll()
    {
        _heroes.TryGetFirst(out int hero);
        Vector3 source = _places.Get(hero).pos;
        foreach (int sleeper in _sleepers)
        {
            ref GuardBehavior guard = ref _guards.Get(sleeper);
            // Nobody goes back to bed.
            guard.lostTargetDistance = float.MaxValue;
            guard.alarmTimeLeft ??= Vector3.Distance(source, _places.Get(sleeper).pos) / SpeedOfNoise;
        }
    }
}
