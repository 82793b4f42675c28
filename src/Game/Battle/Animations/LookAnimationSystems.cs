/*
 * Runs timed changes of an entity's scale, alpha and text tint. The component holds its own t,
 * which Progress.Advance moves towards 1 and a curve turns into the value written. The end is
 * tested before the step, so the run that reaches 1 still writes the last value and the component
 * goes on the next run.
 */
using Engine.Worlds;
using Game.Battle.Effects;
using Game.Battle.Places;
using Game.Battle.Running;

namespace Game.Battle.Animations;

public sealed class AnimScaleSystem(World world, TimeService time) : ISystem
{
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Pool<AnimScale> _growths = world.Pool<AnimScale>();
    private readonly Filter _growing = world.Filter<AnimScale>().With<TRS>().Build();

    public void Run()
    {
        foreach (int entity in _growing)
        {
            ref AnimScale growth = ref _growths.Get(entity);
            if (growth.t >= 1)
            {
                // Remove resets the slot behind growth, so that ref must not be used afterwards.
                // The filter only leaves a hole while this foreach runs, so its indices stand
                // still.
                _growths.Remove(entity);
                continue;
            }
            growth.t = Progress.Advance(growth.t, time.deltaTime, growth.duration);
            float share = growth.curve?.At(growth.t) ?? growth.t;
            _places.Get(entity).scale = growth.from + (growth.to - growth.from) * share;
        }
    }
}

public sealed class AnimAlphaSystem(World world, TimeService time) : ISystem
{
    private readonly Pool<AnimAlpha> _fades = world.Pool<AnimAlpha>();
    private readonly Filter _fading = world.Filter<AnimAlpha>().Build();

    public void Run()
    {
        foreach (int entity in _fading)
        {
            ref AnimAlpha fade = ref _fades.Get(entity);
            if (fade.t >= 1 || fade.setter is null)
            {
                _fades.Remove(entity);
                continue;
            }
            fade.t = Progress.Advance(fade.t, time.deltaTime, fade.duration);
            // Without a curve alpha equals t and can only rise; fading out takes a curve that
            // falls.
            fade.setter.SetAlpha(fade.curve?.At(fade.t) ?? fade.t);
        }
    }
}

/// <summary>Outlines fade with the letters they surround.</summary>
public sealed class AnimRichTextColorSystem(World world, TimeService time) : ISystem
{
    private readonly Pool<AnimRichTextColor> _changes = world.Pool<AnimRichTextColor>();
    private readonly Pool<RichTextRef> _texts = world.Pool<RichTextRef>();
    private readonly Filter _changing = world.Filter<AnimRichTextColor>().With<RichTextRef>().Build();

    public void Run()
    {
        foreach (int entity in _changing)
        {
            ref AnimRichTextColor change = ref _changes.Get(entity);
            // There is no fallback to t here: a missing gradient or text ends the change before
            // Tint is touched.
            if (change.t >= 1 || change.curve is null || _texts.Get(entity).value is not { } text)
            {
                _changes.Remove(entity);
                continue;
            }
            change.t = Progress.Advance(change.t, time.deltaTime, change.duration);
            text.Tint = change.curve.At(change.t);
        }
    }
}
