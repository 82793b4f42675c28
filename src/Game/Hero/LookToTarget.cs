using Engine.Scenes;

namespace Game.Hero;

/// <summary>Whom the hero has its eyes on.</summary>
public sealed class LookToTarget
{
    public Transform? Target { get; private set; }

    public void SetTarget(Transform target) => Target = target;

    public void StopLook() => Target = null;
}
