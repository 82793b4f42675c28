using Toolkit.Lists;

namespace Toolkit.Animations;

/// <summary>What the updater needs to know of an animation.</summary>
public interface ICoroutineAnimation
{
    bool IsPlaying { get; }
    float CurrAnimationTime { get; }
    UpdateMethod UpdateMethod { get; }
    void OnStarted();
    void OnStopped();
    void Tick();
}
