/*
 * Passes animation calls on to an entity's binder, together with the animator it is to drive. Both
 * components must be present, and the binder reference itself may still be null; either gap makes
 * a call do nothing.
 */
using Engine.Motion;
using Engine.Worlds;

namespace Game.Battle.Views;

/// <summary>Plays acts on whatever body an entity has; without one nothing happens.</summary>
public sealed class AnimatorAspect(World world)
{
    public Pool<Ref<Animator>> Animator { get; } = world.Pool<Ref<Animator>>();
    public Pool<Ref<SurvACBinder>> ACBinder { get; } = world.Pool<Ref<SurvACBinder>>();

    public bool HasAnimator(int entity) => Animator.Has(entity) && ACBinder.Has(entity);

    public bool Has<T>(int entity)
        where T : struct => HasAnimator(entity) && world.Pool<T>().Has(entity);

    public void SetupAnim(int entity, AnimBindData data, bool boolValue, float floatValue = 0, bool isDuration = false)
    {
        if (HasAnimator(entity))
            ACBinder.Get(entity).value?.SetupAnim(Animator.Get(entity).value, data.id.value, boolValue, floatValue, isDuration);
    }

    /// <summary>
    /// Gives 0 when a component or the binder is missing, so a caller can't tell that from an empty
    /// clip.
    /// </summary>
    public float GetClipLength(int entity, AnimBindData data) =>
        HasAnimator(entity) ? ACBinder.Get(entity).value?.GetAnimLength(Animator.Get(entity).value, data.id.value) ?? 0 : 0;
}
