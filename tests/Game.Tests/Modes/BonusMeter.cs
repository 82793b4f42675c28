using System.Numerics;
using Engine.Worlds;
using Game.Battle.Loot;
using Game.Battle.Stats;
using Game.Battle.Units;

namespace Game.Tests.Modes;

/// <summary>What a hero in the arena is worth just now, by single blows, and by what a stretch of the same waves does to both sides.</summary>
internal sealed class BonusMeter(ArenaGame game)
{
    /// <summary>Whoever is healed by so much at once has stepped on a heart, which is mere luck.</summary>
    private const float Bonus = 0.2f;

    private readonly StatsAspect _stats = game.Services.Resolve<StatsAspect>();
    private readonly Dictionary<int, float> _health = [];

    /// <summary>Its share of all health; the meter keeps it there.</summary>
    public float Health { get; set; } = 0.6f;

    private int Hero => game.Hero.Entity.Id;

    public readonly record struct Worth(float Blow, float Wound, float MostHealth, float Speed, float Reach);

    /// <param name="Healed">In shares of all health.</param>
    public readonly record struct Fight(float Damage, float Wounds, float Healed, float Ground, int Kills);

    public Worth Read()
    {
        Pin();
        game.Game.Run(0.1f);
        int dummy = game.World.Create();
        var body = new StatsBase { hp = 1000 };
        _stats.ApplyTo(dummy, ref body);
        float blow = Lose(dummy, Hero);
        float wound = Lose(Hero, dummy);
        game.World.Destroy(dummy);
        return new Worth(
            blow,
            wound,
            _stats.MaxHealth.Get(Hero).value,
            _stats.Curr.Get(Hero).moveSpeed,
            game.World.Pool<CollectablesCollector>().Get(Hero).range * (1 + game.Hero.PlayerSharedData.magnetRadius)
        );
    }

    /// <summary>The hero runs the same way each time, and can't fall.</summary>
    public Fight Play(float seconds)
    {
        Filter units = game.World.Filter<UnitMarker>().With<StatsCurr>().Build();
        (float damage, float wounds, float healed, float ground, int kills) = (0, 0, 0, 0, game.Kills);
        Vector3 place = game.Hero.Position;
        float end = game.SecondsPlayed + seconds;
        Pin();
        game.Play(() =>
        {
            float most = _stats.MaxHealth.Get(Hero).value;
            float change = _stats.Curr.Get(Hero).hp - Health * most;
            wounds += MathF.Max(-change, 0);
            healed += change > 0 && change < Bonus * most ? change / most : 0;
            Pin();
            ground += Vector3.Distance(game.Hero.Position, place);
            place = game.Hero.Position;
            foreach (int unit in units)
            {
                float now = _stats.Curr.Get(unit).hp;
                if (_health.TryGetValue(unit, out float before) && now < before)
                    damage += before - MathF.Max(now, 0);
                _health[unit] = now;
            }
            return game.SecondsPlayed >= end;
        });
        return new Fight(damage, wounds, healed, ground, game.Kills - kills);
    }

    /// <returns>How long a boss stands.</returns>
    public float Beat()
    {
        float begin = game.SecondsPlayed;
        game.Play(
            () =>
            {
                Pin();
                return game.Run.CurrSubWave?.IsBoss != true;
            },
            atMost: 90
        );
        return game.SecondsPlayed - begin;
    }

    private void Pin() => _stats.Curr.Get(Hero).hp = Health * _stats.MaxHealth.Get(Hero).value;

    private float Lose(int target, int from)
    {
        float before = _stats.Curr.Get(target).hp;
        game.Services.Resolve<EventBus>().New<AttackSingleTargetEvent>() = new AttackSingleTargetEvent
        {
            target = game.World.Pack(target),
            atkData = new AttackData { damage = 0.5f, from = game.World.Pack(from) },
        };
        game.Game.Loop.RunFrame(0.02f);
        return before - _stats.Curr.Get(target).hp;
    }
}
