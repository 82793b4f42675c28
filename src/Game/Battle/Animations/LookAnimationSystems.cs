using Engine.Worlds;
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
            fade.setter.SetAlpha(fade.curve?.At(fade.t) ?? fade.t);
        }
    }
}
