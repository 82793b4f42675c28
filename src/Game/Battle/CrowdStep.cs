using Engine.Crowds;
using Engine.Scenes;

namespace Game.Battle;

/// <summary>Lets everyone take the step that was planned last time, then plans the next.</summary>
internal sealed class CrowdStep : Component
{
    public Crowd Crowd { get; set; } = null!;

    protected override void EveryStep()
    {
        Crowd.Collect();
        Crowd.Schedule(Clock.FixedDelta);
    }
}
