using System.Numerics;
using Engine.Worlds;
using Game.Battle.Views;

namespace Game.Battle.Fighting;

/// <summary>
/// Shows one number for all that was struck in the same spot within a moment. In a crowd single hits would bury everybody,
/// the hero too.
/// </summary>
internal sealed class DamageNumbers(EventBus events, FloatingTextPreset preset)
{
    private const float SpotSize = 14;
    private const float Moment = 0.3f;

    private readonly Dictionary<(int, int), (float Sum, Vector3 First)> _spots = [];
    private float _sinceShown;

    public void Add(Vector3 place, float damage)
    {
        (int, int) spot = ((int)MathF.Floor(place.X / SpotSize), (int)MathF.Floor(place.Z / SpotSize));
        (float sum, Vector3 first) = _spots.GetValueOrDefault(spot, (0, place));
        _spots[spot] = (sum + damage, first);
    }

    public void Run(float seconds)
    {
        _sinceShown += seconds;
        if (_sinceShown < Moment)
            return;
        _sinceShown = 0;
        foreach ((float sum, Vector3 first) in _spots.Values)
            events.New<FloatingTextEvent>().CreateFrom(preset, first).AppendNum(sum);
        _spots.Clear();
    }
}
