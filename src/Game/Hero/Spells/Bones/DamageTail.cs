/*
 * Plays one blow of a tail as a function of the time since Show. OnUpdate strikes once on the way,
 * scales the model, and at the end hides it and reports to the spell through OnTailHide. After
 * that it needs another Show before it is updated again, or it would report a second time.
 */
using System.Numerics;
using Engine.Scenes;
using Game.Looks;

namespace Game.Hero.Spells.Bones;

/// <summary>Rises, whips down once, and sinks back.</summary>
internal sealed class DamageTail
{
    private const float HitTime = 0.28f;
    private const float HideTime = 0.75f;

    /// <summary>At a scale of 1.</summary>
    private const float Radius = 0.5f;

    private readonly TailAttackSpell _attackSpell;
    private readonly SceneObject _tail;
    private float _time;

    public DamageTail(TailAttackSpell attackSpell, SceneObject tail)
    {
        (_attackSpell, _tail) = (attackSpell, tail);
        tail.Add<Furnishing>(look => look.Model = new(attackSpell.Settings.originTail));
        tail.ActiveSelf = false;
    }

    private float Scale => _attackSpell.Settings.scaleTail;

    public void Show(Vector3 at, float turn)
    {
        _time = 0;
        Quaternion rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(turn));
        _tail.Transform.SetLocal(at, rotation, new Vector3(0.01f));
        _tail.ActiveSelf = true;
    }

    public void OnUpdate(float deltaTime)
    {
        // Taken before the time moves on, so the hit falls in the one update that crosses 0.28
        // seconds, even a long one that also ends the blow.
        bool hasHit = _time >= HitTime;
        _time += deltaTime;
        if (!hasHit && _time >= HitTime)
            OnHit();
        if (_time >= HideTime)
        {
            OnHide();
            return;
        }
        float risen = MathF.Min(_time / HitTime, 1);
        // Stays at 1 for the first half of the way down, until 0.515 seconds, then falls to 0 at
        // 0.75.
        float left = MathF.Min((HideTime - _time) / (HideTime - HitTime) * 2, 1);
        // Up like a whip, a little beyond its size, and quietly down.
        float height = risen < 1 ? risen * risen * 1.25f : 1 + 0.25f * MathF.Max(0, left * 2 - 1);
        _tail.Transform.LocalScale = new Vector3(left, height * left, left) * (Scale * 0.8f);
    }

    private void OnHit() => _attackSpell.MakeDamage(_tail.Transform.Position, Radius * Scale);

    private void OnHide()
    {
        _tail.ActiveSelf = false;
        _attackSpell.OnTailHide(this);
    }
}
