/*
 * Turns spawn events into circles and lines, each an entity of its own with a view and a lifetime.
 * A fan is not drawn itself: its system sends one line event per line, and the line system picks
 * these up, so it has to run after the fan system if they are to appear in the same pass. Lines
 * that follow or grow carry a RefreshLineRendererState and are redrawn on each run of the last
 * system. AreaEffectOwners holds what circles and lines share: tying an effect to its owner and
 * fading it in.
 */
using System.Numerics;
using Engine.Worlds;
using Game.Battle.Animations;
using Game.Battle.Lifecycle;
using Game.Battle.Places;
using Game.Battle.Providers;
using Game.Battle.Running;
using Game.Battle.Views;

namespace Game.Battle.Effects;

public sealed class SpawnCircleAreaEffectSystem(World world, EventBus events, WorldObjectAspect objects) : ISystem
{
    private readonly AreaEffectOwners _owners = new(world);
    private readonly Pool<Lifetime> _lifetimes = world.Pool<Lifetime>();
    private readonly Pool<AnimScale> _growths = world.Pool<AnimScale>();

    public void Run()
    {
        foreach (ref SpawnCircleAreaEffectEvent wanted in events.Take<SpawnCircleAreaEffectEvent>())
        {
            bool follows = AreaEffectOwners.Follows(wanted.TargetType);
            // Only a circle that follows needs a living target. One that stays put uses TargetPos
            // alone, so its target may be gone.
            if (wanted.prefab is not null && (!follows || world.IsAlive(wanted.TargetEntity)))
                Spawn(wanted, follows);
        }
    }

    private void Spawn(in SpawnCircleAreaEffectEvent wanted, bool follows)
    {
        int circle = world.Create();
        if (objects.CreateView(circle, wanted.prefab, wanted.TargetPos, Quaternion.Identity) is not DamageAreaEffect view)
            return;
        _lifetimes.Add(circle).value = wanted.lifeTime;
        if (follows)
            _owners.Attach(circle, wanted.TargetEntity);
        var size = new Vector3(wanted.radius);
        // Growth lasts as long as the circle itself, so the full radius is reached just as its
        // time runs out.
        if (wanted.animType.Has(AnimType.Scale))
            _growths.Add(circle) = new AnimScale { duration = wanted.lifeTime, to = size };
        // Without a first size it would flash at full size for a frame.
        objects.TRS.Get(circle).scale = wanted.animType.Has(AnimType.Scale) ? default : size;
        view.Reach = wanted.radius;
        _owners.FadeIn(circle, view, wanted.animType, wanted.lifeTime);
    }
}

public sealed class SpawnMultLineAreaEffectEventSystem(World world, EventBus events) : ISystem
{
    private const float ToRadians = MathF.PI / 180;

    private readonly Pool<TRS> _places = world.Pool<TRS>();

    public void Run()
    {
        // Both entities must still exist, even though each line starts at only one of them.
        // Otherwise the whole fan is dropped.
        foreach (ref SpawnMultLineAreaEffectEvent fan in events.Take<SpawnMultLineAreaEffectEvent>())
            if (world.TryUnpack(fan.TargetEntity, out int target) && world.TryUnpack(fan.CreatorEntity, out int creator))
                for (int i = 0; i < fan.count; i++)
                    Send(fan, i, creator, target);
    }

    private void Send(in SpawnMultLineAreaEffectEvent fan, int index, int creator, int target)
    {
        // The lines are spread evenly from minus half the range to plus half: 60 degrees and 3
        // lines give steps of 30, so -30, 0 and 30. The test keeps a single line from dividing by
        // zero.
        float between = fan.count > 1 ? fan.range / (fan.count - 1) : 0;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, (between * index - fan.range / 2) * ToRadians);
        bool aims = fan.spawnSettings.rotType == RotationType.ToTargetDir;
        // Turns the fan so that its middle points from the creator to the target. If either has no
        // place, only the line's own angle remains.
        if (aims && _places.Has(creator) && _places.Has(target))
            turn = _places.Get(creator).GetLookRotationYToPos(_places.Get(target).pos) * turn;
        // An aimed line starts at the creator, any other at the target. The copied settings have
        // their addRotate replaced by the angle worked out here, so one set in the fan's event has
        // no effect.
        events.New<SpawnLineAreaEffectEvent>() = new SpawnLineAreaEffectEvent
        {
            spawnOnEntity = aims ? fan.CreatorEntity : fan.TargetEntity,
            spawnSettings = fan.spawnSettings,
            settings = fan.settings with { addRotate = turn },
        };
    }
}

public sealed class SpawnLineAreaEffectSystem(World world, EventBus events, WorldObjectAspect objects) : ISystem
{
    private readonly AreaEffectOwners _owners = new(world);
    private readonly Pool<Lifetime> _lifetimes = world.Pool<Lifetime>();
    private readonly Pool<RotateAsOwnerTag> _turning = world.Pool<RotateAsOwnerTag>();
    private readonly Pool<RefreshLineRendererState> _redrawn = world.Pool<RefreshLineRendererState>();

    public void Run()
    {
        // A line needs a prefab and a living owner with a place, because it takes its start from
        // there. Without them the event is passed over before any entity is created.
        foreach (ref SpawnLineAreaEffectEvent wanted in events.Take<SpawnLineAreaEffectEvent>())
            if (
                wanted.spawnSettings.prefab is not null
                && world.TryUnpack(wanted.spawnOnEntity, out int owner)
                && objects.TRS.Has(owner)
            )
                Spawn(wanted, objects.TRS.Get(owner));
    }

    private void Spawn(in SpawnLineAreaEffectEvent wanted, TRS place)
    {
        LineEffectSpawnSettings how = wanted.spawnSettings;
        int line = world.Create();
        if (objects.CreateView(line, how.prefab, place.pos, Quaternion.Identity) is not DamageAreaEffect view)
            return;
        bool follows = AreaEffectOwners.Follows(how.targetType);
        bool grows = how.animType.Has(AnimType.Scale);
        _lifetimes.Add(line).value = how.lifeTime;
        // Only a line that changes needs this state. One that neither follows nor grows is drawn a
        // single time in the last branch below. Growing starts at length 0, anything else at full
        // length.
        if (follows || grows)
            _redrawn.Add(line) = new RefreshLineRendererState
            {
                view = view,
                settings = wanted.settings,
                scaleDuration = how.lifeTime,
                scale01T = grows ? 0 : 1,
            };
        _owners.FadeIn(line, view, how.animType, how.lifeTime);
        if (follows)
        {
            _owners.Attach(line, wanted.spawnOnEntity);
            // Only a forward line turns with its owner. An aimed one starts without rotation and
            // has its direction in addRotate already, so turning it with the owner would swing it
            // away from the target.
            if (how.rotType == RotationType.Forward)
                _turning.Add(line);
        }
        else
        {
            view.RefreshLine(place.pos, wanted.settings.GetToPos(place.pos, place.rot, 1), wanted.settings.width);
        }
    }
}

public sealed class RefreshLineRendererStateSystem(World world, TimeService time) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<RefreshLineRendererState> _states = world.Pool<RefreshLineRendererState>();
    private readonly Filter _lines = world.Filter<RefreshLineRendererState>().With<TRS>().Build();

    public void Run()
    {
        foreach (int line in _lines)
        {
            ref RefreshLineRendererState state = ref _states.Get(line);
            state.scale01T = Progress.Advance(state.scale01T, time.deltaTime, state.scaleDuration);
            // This is the line's own place, not the owner's. A line that follows depends on its
            // place having been brought up to date before this runs, or it is drawn where the
            // owner was.
            TRS place = _places.Get(line);
            // The progress scales the length only: a height of 6 at 0.5 ends 3 units from the
            // start, while the width stays the same.
            Vector3 end = state.settings.GetToPos(place.pos, place.rot, state.scale01T);
            state.view?.RefreshLine(place.pos, end, state.settings.width);
        }
    }
}

/// <summary>What circles and lines have in common.</summary>
internal sealed class AreaEffectOwners(World world)
{
    private readonly Pool<DestroyIfOwnerDeadTag> _bound = world.Pool<DestroyIfOwnerDeadTag>();
    private readonly Pool<PositionAsOwnerTag> _following = world.Pool<PositionAsOwnerTag>();
    private readonly Pool<Owner> _owners = world.Pool<Owner>();
    private readonly Pool<AnimAlpha> _fades = world.Pool<AnimAlpha>();

    /// <summary>
    /// With any other target type the effect stays where it was spawned and does not depend on its
    /// owner's life.
    /// </summary>
    public static bool Follows(TargetType type) => type is TargetType.Self or TargetType.Target;

    /// <summary>
    /// Meant for a new effect and called once for it, since all three components are added without
    /// looking whether they exist. Owner says whom the two tags refer to.
    /// </summary>
    public void Attach(int effect, Entity owner)
    {
        _bound.Add(effect);
        _owners.Add(effect).value = owner;
        _following.Add(effect);
    }

    public void FadeIn(int effect, DamageAreaEffect view, AnimType type, float duration)
    {
        bool fades = type.Has(AnimType.Alpha);
        // Set at once, so that a fading view is not seen at full strength before the animation
        // first touches it. Without a fade it is simply opaque, and no component is needed.
        view.SetAlpha(fades ? 0 : 1);
        if (!fades)
            return;
        // The view itself receives the alpha. Both callers pass the effect's lifetime as the
        // duration, so it is strongest at the very end.
        ref AnimAlpha fade = ref _fades.GetOrAdd(effect);
        (fade.setter, fade.duration) = (view, duration);
    }
}
