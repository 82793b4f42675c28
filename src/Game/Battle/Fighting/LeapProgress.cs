using System.Numerics;
using Engine.Worlds;
using Game.Battle.Navigation;
using Game.Battle.Places;

namespace Game.Battle.Fighting;

/// <summary>What dashes and jumps have in common: a body that the crowd has no say over until it arrives.</summary>
internal sealed class LeapProgress(World world)
{
    private readonly Pool<NavAgent> _agents = world.Pool<NavAgent>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();

    /// <summary>One without any speed lands where it stands, instead of hanging there for ever.</summary>
    public static (Vector3 End, float Duration) Plan(Vector3 start, Vector3 end, float speed) =>
        speed > 0 ? (end, Vector3.Distance(start, end) / speed) : (start, 0);

    /// <summary>Without a duration it is over at once.</summary>
    /// <param name="t">The share of the way that lies behind it.</param>
    /// <param name="height">Half-way, above the straight line.</param>
    /// <returns>Whether it has landed.</returns>
    public bool Move(int entity, ref float t, float step, float duration, Vector3 start, Vector3 end, float height = 0)
    {
        t = duration > 0 ? Math.Clamp(t + step / duration, 0, 1) : 1;
        Vector3 pos = Vector3.Lerp(start, end, t) + Vector3.UnitY * (height * (1 - MathF.Abs(2 * t - 1)));
        _places.Get(entity).pos = pos;
        if (_agents.Has(entity))
        {
            ref NavAgent walker = ref _agents.Get(entity);
            walker.destination = end;
            if (walker.agent is { } agent)
                agent.Position = pos;
        }
        return t >= 1;
    }
}
