using Engine.Diagnostics;
using Engine.Interface;
using Engine.Scenes;
using Orix.Pool;
using Toolkit.Animations;

namespace Game.Shell.Effects;

/// <summary>
/// A piece of the interface that plays its animation once and goes back to its pool.
/// What moves hangs below it, so that it can be put anywhere.
/// </summary>
public abstract class UIAnimatedObj<T> : PoolableComponent<T>
    where T : UIAnimatedObj<T>
{
    private CoroutineAnimation? _animation;

    public Rect RectTransform { get; private set; } = null!;

    protected internal override void OnCreated()
    {
        RectTransform = Object.Require<Rect>();
        _animation = Object.GetInChildren<CoroutineAnimation>();
        if (_animation is not null)
            _animation.OnAnimationEnd += _ => ReturnToPool();
    }

    protected internal override void OnActivated()
    {
        if (_animation is not null)
        {
            _animation.Play();
            return;
        }
        Log.Error("No animation");
        ReturnToPool();
    }

    protected internal override void OnDeactivated() => _animation?.Stop();
}
