using System.Numerics;
using Engine.Scenes;
using Orix.Pool;

namespace Orix.ItemsSpread;

/// <summary>One thing in flight.</summary>
public sealed class SpreadItem : PoolableComponent<SpreadItem>
{
    private Vector3 _initPrefabScale;

    /// <summary>A particle effect for one end of the path.</summary>
    public sealed record ParticleContainer(Template? Prefab = null)
    {
        public Vector3 Scale { get; init; } = Vector3.One;

        public void Spawn(Vector3 position, float scaleMult)
        {
            if (Prefab is not null && RawFXPool.Instance.UniversalSpawnParticle(Prefab, position) is { } effect)
                effect.LocalScale = Scale * scaleMult;
        }
    }

    public ParticleContainer StartPathFX { get; set; } = new();
    public ParticleContainer EndPathFX { get; set; } = new();

    public Transform MyTransform => Transform;
    public ulong SpreadID { get; internal set; }

    /// <summary>What was handed over when its spread began.</summary>
    public object? Context { get; set; }
    public int CurrencyType { get; set; }
    public float CurrencyAmount { get; set; }

    /// <summary>Ends the flight at the next step, wherever it has come to.</summary>
    public bool ForceDoneInNextUpdate { get; set; }

    /// <summary>Where it flies to. This and what follows may be changed for one item when it sets off.</summary>
    public Transform? EndTransform { get; set; }
    public Vector3 StartPoint { get; set; }
    public Vector3 StartDir { get; set; }
    public Vector3 RotateDir { get; set; }
    public float RotateSpeed { get; set; }

    /// <summary>The share of its time that has passed.</summary>
    public float T { get; set; }

    /// <summary>The spread that lets it fly. Someone may have called it back to its pool, and it may fly for another already.</summary>
    internal object? Owner { get; set; }

    public void RestoreScale() => Transform.LocalScale = _initPrefabScale;

    protected internal override void OnCreated() => _initPrefabScale = Transform.LocalScale;

    protected internal override void OnActivated()
    {
        T = 0;
        ForceDoneInNextUpdate = false;
        RotateDir = PointInBall(Loop.Chance);
    }

    protected internal override void OnDeactivated() => (EndTransform, Owner, Context) = (null, null, null);

    private static Vector3 PointInBall(Chance chance)
    {
        Vector3 point;
        do point = 2 * new Vector3(chance.NextSingle(), chance.NextSingle(), chance.NextSingle()) - Vector3.One;
        while (point.LengthSquared() > 1);
        return point;
    }
}
