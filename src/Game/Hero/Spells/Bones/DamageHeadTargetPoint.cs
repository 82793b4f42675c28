/*
 * Holds one target place per head for SpiralDamage, whose tween moves this object while LookAt
 * keeps it turned to the middle. OnShow spreads the places into a row, and OnReturn folds them up
 * for the next launch.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;

namespace Game.Hero.Spells.Bones;

/// <summary>Runs along the spiral and carries the places that the heads keep to, in a row towards the middle.</summary>
internal sealed class DamageHeadTargetPoint : Component
{
    private const float SpreadTime = 0.5f;

    private readonly List<Transform> _targetPoints = [];
    private SpiralDamage _spiralDamageSpell = null!;

    public IReadOnlyList<Transform> TargetPoints => _targetPoints;

    public void Init(SpiralDamage spell, int count)
    {
        _spiralDamageSpell = spell;
        for (int i = 0; i < count; i++)
            _targetPoints.Add(Object.AddChild("Point").Transform);
    }

    public void OnShow(float offset, float delay)
    {
        // With an offset of 0.35 three places end at 0, 0.35 and 0.7 along the local Z axis; the
        // first stays on the spiral itself.
        for (int i = 0; i < _targetPoints.Count; i++)
            _targetPoints[i].MoveLocalTo(new Vector3(0, 0, i * offset), SpreadTime, _spiralDamageSpell.Tweens).After(delay);
    }

    public void OnReturn()
    {
        foreach (Transform point in _targetPoints)
            point.LocalPosition = Vector3.Zero;
    }

    public void LookAt(Vector3 middle) => Transform.Rotation = Facing.Towards(middle - Transform.Position);
}
