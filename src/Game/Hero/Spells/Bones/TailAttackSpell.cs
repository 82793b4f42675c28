using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Battle.Stats;
using Game.Battle.Units;
using Game.Looks;

namespace Game.Hero.Spells.Bones;

public struct BoneTailSettings()
{
    public int tailCount = 1;
    public float delayBetweenShowTails = 0.25f;

    /// <summary>How large a tail is, and how far it hits.</summary>
    public float scaleTail = 10;
    public float damage = 10;
    public float cooldown = 1;
}

/// <summary>Tails break out of the floor below random enemies. It goes on when the hero has nobody to look at.</summary>
public sealed class TailAttackSpell : AttackSpell<BoneTailSettings>
{
    private readonly List<DamageTail> _tails = [];
    private Timer _spawnTimer = null!;
    private int _activeTailsCount;

    public override void PauseAttack() { }

    public override void OnUpdate(float deltaTime)
    {
        _spawnTimer.Update(deltaTime);
        foreach (DamageTail tail in _tails)
            tail.OnUpdate(deltaTime);
    }

    internal void OnHit(Vector3 at, float radius)
    {
        Strike(at, radius, Settings.damage);
        Flash(at + Vector3.UnitY, radius, Colour.FromRgb(Palette.Ghost));
    }

    protected override void OnInit() => _spawnTimer = new Timer(Launch, 1);

    private void Launch()
    {
        if (!IsActive)
            return;
        bool isLast = _activeTailsCount + 1 >= Settings.tailCount;
        _spawnTimer.Reset(isLast ? Settings.cooldown : Settings.delayBetweenShowTails);
        _activeTailsCount = isLast ? 0 : _activeTailsCount + 1;
        if (Battle.GetRandomEnemies(Loop.Chance) is { } enemy)
            TakeTail().Show(enemy.Position with { Y = Center.Y }, Loop.Chance.NextSingle() * 360, Settings.scaleTail);
    }

    private DamageTail TakeTail()
    {
        if (_tails.Find(tail => !tail.IsShown) is { } idle)
            return idle;
        var made = new DamageTail(this, AddProp("Bone tail"));
        _tails.Add(made);
        return made;
    }
}
