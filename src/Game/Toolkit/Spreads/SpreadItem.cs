/*
 * Computes the flight of one pooled item: Launch fixes start, direction and spin, and each Fly
 * advances the progress and derives the position from it afresh.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Game.Toolkit.Utils;
using Orix.Pool;

namespace Orix.ItemsSpread;

/// <summary>One thing in flight.</summary>
public sealed class SpreadItem : PoolableComponent<SpreadItem>
{
    private float _progress;
    private Vector3 _start;
    private Vector3 _direction;
    private Vector3 _spin;

    /// <summary>Particle effects for the two ends of the path.</summary>
    public Template? StartPathFX { get; set; }
    public Template? EndPathFX { get; set; }

    /// <summary>
    /// Tested before the next Fly, so an item stays at its end for one frame before it is
    /// collected.
    /// </summary>
    internal bool HasArrived => _progress >= 1;

    internal void Launch(Transform from, SpreadSettings settings)
    {
        Chance chance = Loop.Chance;
        // A reused item still has the progress of its last flight and would count as arrived.
        _progress = 0;
        _start = from.Position;
        // The right-hand factor acts first: sideways about the world's up axis, then up or down
        // about the source's right.
        Quaternion turn =
            Quaternion.CreateFromAxisAngle(from.Right, settings.VerticalSpreadRange.RandomRange() * MathF.PI / 180)
            * Quaternion.CreateFromAxisAngle(Vector3.UnitY, settings.HorizontalSpreadRange.RandomRange() * MathF.PI / 180);
        _direction = Vector3.Transform(from.Forward, turn);
        _spin =
            new Vector3(chance.NextSingle() - 0.5f, chance.NextSingle() - 0.5f, chance.NextSingle() - 0.5f)
            * (2 * settings.RotateSpeedRange.RandomRange());
    }

    internal void Fly(Transform target, SpreadSettings settings, float delta)
    {
        _progress = settings.ItemFlyDuration > 0 ? MathF.Min(_progress + delta / settings.ItemFlyDuration, 1) : 1;
        // Only the Lerp clamps this value; the other curves get it raw. The target's position is
        // read anew each time, so a moving target is followed.
        float way = settings.SpeedCurve.At(_progress);
        Transform.Position =
            Vector3.Lerp(_start, target.Position, Math.Clamp(way, 0, 1))
            + Vector3.UnitY * settings.YOffsetOverTime.At(way)
            + _direction * settings.DirSpreadPowerOverTime.At(way);
        Transform.LocalScale = new Vector3(settings.ScaleOverTime.At(way));
        Transform.LocalRotation *= Angles.ToRotation(_spin * (settings.RotationPowerOverTime.At(way) * delta));
    }
}
