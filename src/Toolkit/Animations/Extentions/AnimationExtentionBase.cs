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

/// <summary>Leads one value of its target along a way, and knows what that was at first.</summary>
public abstract class ValueAnimation<T>(Func<float, T> way) : AnimationExtentionBase
{
    protected T Original { get; private set; } = default!;

    protected abstract T Value { get; set; }

    public override void SetTime(float t) => Value = way(t);

    public override void ResetState() => Value = Original;

    protected override void OnInit() => Original = Value;
}
