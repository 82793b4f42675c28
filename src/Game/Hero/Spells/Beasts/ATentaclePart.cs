using Engine.Scenes;
using Engine.Worlds;
using Game.Hero.Assembly;

namespace Game.Hero.Spells.Beasts;

/// <summary>One of the tentacles that a part grows. Its spell tells it when to strike, and whom.</summary>
public abstract class ATentaclePart : Component
{
    /// <summary>Where something may sit on it; by default at its root.</summary>
    public Transform SubPartAnchor
    {
        get => field ?? Transform;
        set;
    }
    public SubUnitPart? SubUnitPart { get; private set; }

    public abstract void Init(AAdditionalSpell spell, int level);

    public abstract void AttackTarget(Entity target);

    public virtual void SetSkin(int index) { }

    /// <summary>Every battle step, in battle time.</summary>
    public virtual void DoUpdate(float deltaTime) { }

    public void SetSubPart(SubUnitPart subPart) => SubUnitPart = subPart;
}
