/*
 * Raises damaging tails where random enemies stand, in timed series. OnUpdate runs the timer and
 * then the tails that are up; the timer calls Launch, which takes a tail from the pool, or builds
 * one if the pool is empty, and shows it. Tails call back through MakeDamage to strike and
 * OnTailHide to return to the pool, so a tail is never in the list and the pool at once.
 */
using System.Numerics;
using Engine.Drawing;
using Game.Looks;

namespace Game.Hero.Spells.Bones;

public struct BoneTailSettings()
{
    /// <summary>What rises.</summary>
    public string originTail = "bone-tail";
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
    /// <summary>Those that are up.</summary>
    private readonly List<DamageTail> _tails = [];
    private readonly Stack<DamageTail> _itemsPool = [];
    private Timer _spawnTimer = null!;
    private int _activeTailsCount;

    public override void PauseAttack() { }

    public override void OnUpdate(float deltaTime)
    {
        _spawnTimer.Update(deltaTime);
        // Backwards, so that a tail can leave the list through OnTailHide during its own update
        // without another being skipped.
        for (int i = _tails.Count - 1; i >= 0; i--)
            _tails[i].OnUpdate(deltaTime);
    }

    internal void MakeDamage(Vector3 at, float radius)
    {
        Strike(at, radius, Settings.damage);
        Flash(at + Vector3.UnitY, radius);
    }

    internal void OnTailHide(DamageTail tail)
    {
        if (_tails.Remove(tail))
            _itemsPool.Push(tail);
    }

    protected override void OnInit() => _spawnTimer = new Timer(Launch, 1);

    private void Launch()
    {
        if (!IsActive)
            return;
        // With a tailCount of 3 the waits are 0.25, 0.25 and then the cooldown of 1, after which
        // the count starts again at 0.
        bool isLast = _activeTailsCount + 1 >= Settings.tailCount;
        // Set before the search for an enemy, so a launch that finds nobody still takes its turn
        // in the series.
        _spawnTimer.Reset(isLast ? Settings.cooldown : Settings.delayBetweenShowTails);
        _activeTailsCount = isLast ? 0 : _activeTailsCount + 1;
        if (Battle.GetRandomEnemies(Loop.Chance) is not { } enemy)
            return;
        if (!_itemsPool.TryPop(out DamageTail? tail))
            tail = new DamageTail(this, AddProp("Tail"));
        tail.Show(enemy.Position with { Y = Center.Y }, Loop.Chance.NextSingle() * 360);
        _tails.Add(tail);
    }
}
