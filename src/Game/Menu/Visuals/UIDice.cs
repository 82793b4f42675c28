using Engine.Motion;
using Engine.Scenes;

namespace Game.Menu.Visuals;

/// <summary>Shakes when a celebration is over: there is something new to roll for.</summary>
public sealed class UIDice : Component
{
    private const float StepTime = 0.115f;

    public void Shake()
    {
        Loop.Get<Tweens>().KillAll(Transform);
        Transform.ScaleTo(0.9f, StepTime).WhenDone(() => Transform.ScaleTo(1.1f, StepTime).WhenDone(Settle));
    }

    protected override void WhenEnabled() => Gloomhold.Services.OnScreenAnimationComplete += Shake;

    protected override void WhenDisabled() => Gloomhold.Services.OnScreenAnimationComplete -= Shake;

    private void Settle() => Transform.ScaleTo(1, StepTime);
}
