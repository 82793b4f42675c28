using System.Numerics;
using Engine.Worlds;
using Game.Battle.Cameras;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Rooms;
using Game.Battle.Shots;
using Game.Battle.Signals;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Looks.Sounds;
using Gloomhold;

namespace Game.Modes.Floors.Levels;

/// <summary>
/// A boss comes and goes like one: all look where it will rise; when it falls the battle holds its breath, its people fall
/// with it, and then the way out is shown.
/// </summary>
internal sealed class BossScene(LevelContext context, RoomFraming framing)
{
    private const float Pace = 0.25f;
    private const float SlowTime = 0.7f;
    private const float LookAtExit = 1.4f;
    private const float LookAtFall = 0.8f;

    /// <summary>As long as a trap's warning lasts: whoever watches the boss fall doesn't look at the ground.</summary>
    private const float SafeTime = 2;

    private readonly Pool<TRS> _places = context.World.Pool<TRS>();
    private readonly Pool<SpawnEnemyWithDelay> _delays = context.World.Pool<SpawnEnemyWithDelay>();
    private readonly Filter _coming = context.World.Filter<SpawnEnemyWithDelay>().With<TRS>().Without<DestroyTag>().Build();
    private readonly Filter _bosses = context.World.Filter<BossMarker>().Build();
    private readonly Filter _living = context.World.Filter<BossMarker>().Without<DestroyTag>().Without<DestroyRequest>().Build();
    private readonly Filter _exits = context.World.Filter<PlatformWinCondition>().With<TRS>().Build();
    private readonly Filter _shots = context.World.Filter<ProjectileMarker>().With<Owner>().Without<DestroyTag>().Build();
    private Vector3 _place;
    private int _alive;
    private bool _isOver;

    public void Tick()
    {
        // While a twin is on its way the first one is to be watched.
        foreach (int mark in _coming)
            if (_living.Count == 0 && _delays.Get(mark).settings.flags.Has(UnitFlags.Boss))
                framing.LookAt(_places.Get(mark).pos, seconds: 0.3f);
        foreach (int boss in _living)
            _place = _places.Get(boss).pos;
        framing.Boss = _living.Count > 0 ? _place : null;
        if (_living.Count > _alive)
            Shake(Effect.BossComes, Tune.Boss);
        else if (_living.Count == 0 && _alive > 0)
            Fall();
        _alive = _living.Count;
        if (!_isOver || _bosses.Count > 0 || context.IsFighting)
            return;
        _isOver = false;
        if (_exits.TryGetFirst(out int exit))
            framing.LookAt(_places.Get(exit).pos, LookAtExit);
    }

    private void Fall()
    {
        _isOver = true;
        context.TimeService.SlowDown(Pace, SlowTime);
        framing.LookAt(_place, LookAtFall);
        Shake(Effect.BossFalls, Tune.Battle);
        context.Events.KillAllUnits();
        // Nobody should be hurt by who has lost.
        foreach (int shot in _shots)
            if (context.World.Pool<Owner>().Get(shot).value != context.Player)
                context.Destroy.ForceKill(shot);
        if (context.World.TryUnpack(context.Player, out int player))
        {
            context.World.Pool<ImmortalTag>().GetOrAdd(player);
            context.World.Pool<ImmortalLifetime>().GetOrAdd(player).value = SafeTime;
        }
        // Those who were still on their way think better of it.
        foreach (int mark in _coming)
            context.Destroy.SoftKill(mark);
    }

    private void Shake(Effect heard, Tune then)
    {
        LookPoint.Instance?.ShakeCamera();
        context.Scene.Loop.TryGet<GameSounds>()?.Play(heard);
        context.Scene.Loop.TryGet<AudioManager>()?.PlayMusic(play: true, then);
    }
}
