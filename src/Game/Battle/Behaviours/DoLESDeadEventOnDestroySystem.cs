using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Stats;
using Game.Battle.Views;

namespace Game.Battle.Behaviours;

/// <summary>Tells a view that its entity dies, unless the blow throws the body: that one speaks up when it lands.</summary>
public sealed class DoLESDeadEventOnDestroySystem(World world, LESFeedbacksAspect feedbacks) : ISystem
{
    private readonly Pool<DeadAnimPresets> _falls = world.Pool<DeadAnimPresets>();
    private readonly Pool<FatalDamaged> _blows = world.Pool<FatalDamaged>();
    private readonly Filter _dying = world.Filter<DestroyRequest>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _dying)
            if (!_falls.Has(entity) || !_blows.Has(entity) || _blows.Get(entity).deadType == UnitDeadAnimPreset.Type.None)
                feedbacks.InvokeEvent(entity, SurvUnitFeedback.OnDead);
    }
}
