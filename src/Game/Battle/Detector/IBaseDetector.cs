using Engine.Scenes;
using Toolkit.States;

namespace Detector;

/// <summary>What a place that waits for somebody does, whichever state it is in.</summary>
public interface IBaseDetector : IBaseState
{
    Action<ITarget>? OnDetect { set; }

    void OnEnterTrigger(SceneObject collider);

    void StartWork();

    void StopWork();
}

/// <summary>A place that waits for somebody.</summary>
public interface IDetectable : IStateObject<IBaseDetector>;
