using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Running;
using Game.Battle.Signals;
using Game.Battle.Stats;
using Game.Battle.Views;
using Toolkit.Utils;

namespace Game.Battle.Shots;

/// <summary>A line that ties its target to the shooter and hurts it as long as it holds.</summary>
public struct ElectroArc
{
    public Line? line;
    public float cooldown;
    public float timeleft;
    public Entity target;
}

public struct SpawnElectroBulletEvent : IEventReplicant
{
    /// <summary>A <see cref="BulletView"/> with a line.</summary>
    public IEntityView? originBullet;

    /// <summary>The part of the shooter where the arc begins.</summary>
    public Transform? spawnpoint;
    public Entity? target;
    public StatsCurr stats;
    public float lifetime;
    public float cooldown;
    public Entity fromEntity;
}

public sealed class SpawnElectroArcBulletSystem(World world, EventBus events, BulletAspect bullets, WorldObjectAspect objects)
    : ISystem
{
    private readonly Pool<ElectroArc> _arcs = world.Pool<ElectroArc>();

    public void Run()
    {
        foreach (ref SpawnElectroBulletEvent shot in events.Take<SpawnElectroBulletEvent>())
            if (shot.target is { } target && shot.spawnpoint is { } start)
                Spawn(shot, target, start);
    }

    private void Spawn(in SpawnElectroBulletEvent shot, Entity target, Transform start)
    {
        int arc = world.Create();
        IEntityView? view = bullets.CreateBullet(
            arc,
            shot.originBullet,
            start.Position,
            Quaternion.Identity,
            shot.lifetime,
            shot.fromEntity,
            1
        );
        if (view is null)
            return;
        bullets.ApplyStats(arc, UnsafeUtils.Cast<StatsCurr, StatsBase>(shot.stats));
        objects.TransformRef.Get(arc).value = start;
        objects.Static.GetOrAdd(arc);
        _arcs.Add(arc) = new ElectroArc
        {
            line = (view as BulletView)?.LineRenderer,
            cooldown = shot.cooldown,
            target = target,
        };
    }
}

public sealed class ElectroArcSystem(
    World world,
    EventBus events,
    TimeService time,
    BulletAspect bullets,
    WorldObjectAspect objects,
    DestroyAspect destroy
) : ISystem
{
    private readonly Pool<ElectroArc> _arcs = world.Pool<ElectroArc>();
    private readonly Filter _burning = world
        .Filter<ElectroArc>()
        .With<Ref<Transform>>()
        .With<ProjectileMarker>()
        .Without<DestroyTag>()
        .Build();

    public void Run()
    {
        if (!(time.deltaTime > 0))
            return;
        foreach (int entity in _burning)
        {
            ref ElectroArc arc = ref _arcs.Get(entity);
            Transform? start = objects.TransformRef.Get(entity).value;
            if (!world.TryUnpack(arc.target, out int target) || start is null || !start.Object.Exists())
            {
                destroy.SoftKill(entity);
                continue;
            }
            if (arc.line is { } line)
                Draw(line, start.Position, PlaceOf(target));
            arc.timeleft -= time.deltaTime;
            if (arc.timeleft > 0)
                continue;
            arc.timeleft += arc.cooldown;
            events.New<AttackSingleTargetEvent>() = new AttackSingleTargetEvent
            {
                atkData = new AttackData
                {
                    from = bullets.GetOwnerOrSelf(entity),
                    damageType = DamageType.Electric,
                    damage = objects.StatsCurr.Has(entity) ? objects.StatsCurr.Get(entity).damage : 0,
                },
                target = arc.target,
            };
        }
    }

    /// <summary>Jagged, and never twice the same way.</summary>
    private void Draw(Line line, Vector3 from, Vector3 to)
    {
        const int bends = 9;
        const float width = 1.5f;
        const float changesPerSecond = 16;
        var flicker = MathF.Floor(time.timeSinceCreated * changesPerSecond);
        Vector3 across = MathfEx.LookDirectionXZNormalized(from, to);
        across = new Vector3(-across.Z, 0.5f, across.X) * width;
        line.Points.Clear();
        for (int i = 0; i <= bends; i++)
        {
            float swing = i is 0 or bends ? 0 : MathF.Sin(i * 2.4f + flicker * 5.1f);
            line.Points.Add(Vector3.Lerp(from, to, i / (float)bends) + across * swing);
        }
    }

    /// <summary>Where it is seen, which may be off its place while it hops or hovers.</summary>
    private Vector3 PlaceOf(int target)
    {
        Vector3 middle = Vector3.UnitY * (objects.StatsCurr.Has(target) ? objects.StatsCurr.Get(target).bodyRadius : 0);
        if (objects.PoolableView.Has(target) && objects.PoolableView.Get(target).value?.ModelTransform is { } model)
            return model.Position + middle;
        return objects.TRS.Has(target) ? objects.TRS.Get(target).pos + middle : default;
    }
}
