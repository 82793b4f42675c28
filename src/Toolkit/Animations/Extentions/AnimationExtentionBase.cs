namespace Toolkit.Animations.Extentions;

/// <summary>An extension that is set up with its animation instead of being a component.</summary>
public abstract class AnimationExtentionBase : ICoAnimationExtention
{
    private bool _isInited;

    public void Init()
    {
        if (_isInited)
            return;
        _isInited = true;
        OnInit();
    }

    public abstract void SetTime(float t);

    public abstract void ResetState();

    protected abstract void OnInit();
}
