using System.Numerics;
using Engine.Worlds;
using Game.Battle.Navigation;

namespace Game.Battle.Fighting;

/// <summary>What dashes and jumps have in common: a body that the crowd has no say over until it arrives.</summary>
internal static class LeapProgress
{
    /// <summary>One without any speed lands where it stands, instead of hanging there for ever.</summary>
    public static (Vector3 End, float Duration) Plan(Vector3 start, Vector3 end, float speed) =>
        speed > 0 ? (end, Vector3.Distance(start, end) / speed) : (start, 0);

    /// <summary>Without a duration it is over at once.</summary>
    public static float Advance(float t, float delta, float duration) =>
        duration > 0 ? Math.Clamp(t + delta / duration, 0, 1) : 1;

    public static void TakeAgentAlong(Pool<NavAgent> agents, int entity, Vector3 pos, Vector3 end)
    {
        if (!agents.Has(entity))
            return;
        ref NavAgent walker = ref agents.Get(entity);
        walker.destination = end;
        if (walker.agent is { } agent)
            agent.Position = pos;
    }
}
