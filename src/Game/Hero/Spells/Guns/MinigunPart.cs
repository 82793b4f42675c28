using Engine.Scenes;
using Game.Kinds;
using Toolkit.LocalEvents;

namespace Game.Hero.Spells.Guns;

/// <summary>One barrel. It fires for the first spell of its part that shows up on its own hero.</summary>
public sealed class MinigunPart : Component
{
    private MinigunSpell? _spell;
    private Timer? _timer;
    private bool _attack;

    /// <summary>The part that it belongs to.</summary>
    public PartType PartType { get; set; }

    /// <summary>How much earlier than others it first fires, in shots (0 to 1), so that barrels take turns.</summary>
    public float HeadStart { get; set; }

    /// <summary>Shots follow the enemy.</summary>
    public bool UseHardTarget { get; set; }

    /// <summary>Its hero hears of what it does, by the events below.</summary>
    public bool UseAggregator { get; set; }
    public LESDoEventSelector? OnShotEvent { get; set; }
    public LESDoEventSelector? OnStartEvent { get; set; }
    public LESDoEventSelector? OnEndEvent { get; set; }
    public LESDoEventSelector? OnHandDownEvent { get; set; }

    public void Attack()
    {
        _attack = true;
        Tell(OnStartEvent);
    }

    public void Diactivate()
    {
        if (IsDestroyed)
            return;
        Tell(OnEndEvent);
        Tell(OnHandDownEvent);
        _attack = false;
    }

    public void OnUpdate(float deltaTime)
    {
        if (_attack)
            _timer?.Update(deltaTime);
    }

    protected override void WhenEnabled() => Gloomhold.Services.OnMinigunInit += OnSpellReady;

    protected override void WhenDisabled() => Gloomhold.Services.OnMinigunInit -= OnSpellReady;

    private void OnSpellReady(MinigunSpell spell)
    {
        // Everybody's barrels hear of everybody's spells.
        if (
            _spell is not null
            || spell.EnemyType != PartType
            || spell.SpellManager != Object.GetInParents<AdditionalSpellManager>()
        )
            return;
        _spell = spell;
        _timer = new Timer(Shot, spell.Settings.delayBetweenShot);
        _timer.Update(spell.Settings.delayBetweenShot * HeadStart);
        spell.AddMinigun(this);
    }

    private void Shot()
    {
        _spell!.Fire(Transform.Position, UseHardTarget);
        Tell(OnShotEvent);
    }

    private void Tell(LESDoEventSelector? told)
    {
        if (UseAggregator)
            told?.DoEvent(_spell?.SpellManager.PlayerAggregator, oneCallPerFrame: true);
    }
}
