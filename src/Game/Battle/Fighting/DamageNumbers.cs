using System.Numerics;
using Engine.Worlds;
using Game.Battle.Views;

namespace Game.Battle.Fighting;

/// <summary>
/// Shows one number for all that was struck in the same spot within a moment. In a crowd single hits would bury everybody,
/// the hero too.
/// </summary>
internal sealed class DamageNumbers(EventBus events, FloatingTextPreset dealt)
{
    private const float SpotSize = 14;
    private const float Moment = 0.4f;

    /// <summary>From this size on a body would be hidden behind its numbers: they stand beside it.</summary>
    private const float LargeBody = 4;

    /// <summary>Whoever fights at arm's length would lose himself behind what he deals.</summary>
    private const float Clear = 10;

    /// <summary>More at once are only noise. The greatest count.</summary>
    private const int MostAtOnce = 4;

    /// <summary>From so many spots on the player is in the midst of a horde, and has to see it.</summary>
    private const int Crowd = 9;
    private const int MostInCrowd = 2;

    private readonly Dictionary<(int, int), (float Sum, Vector3 First)> _spots = [];
    private readonly List<(float Sum, Vector3 First)> _shown = [];
    private float _sinceShown;

    public void Add(Vector3 place, float damage, float bodyRadius)
    {
        if (bodyRadius > LargeBody)
            place.X += bodyRadius * 1.8f;
        (int, int) spot = ((int)MathF.Floor(place.X / SpotSize), (int)MathF.Floor(place.Z / SpotSize));
        (float sum, Vector3 first) = _spots.GetValueOrDefault(spot, (0, place));
        _spots[spot] = (sum + damage, first);
    }

    /// <param name="hero">Where the player's own hero is.</param>
    public void Run(float seconds, Vector3? hero)
    {
        _sinceShown += seconds;
        if (_sinceShown < Moment)
            return;
        _sinceShown = 0;
        _shown.AddRange(_spots.Values);
        _spots.Clear();
        int most = _shown.Count > Crowd ? MostInCrowd : MostAtOnce;
        if (_shown.Count > most)
            _shown.Sort(static (one, other) => other.Sum.CompareTo(one.Sum));
        for (int i = 0; i < Math.Min(_shown.Count, most); i++)
            events.New<FloatingTextEvent>().CreateFrom(dealt, Beside(hero, _shown[i].First)).AppendNum(_shown[i].Sum);
        _shown.Clear();
    }

    private static Vector3 Beside(Vector3? hero, Vector3 place)
    {
        if (hero is not { } him || MathF.Abs(place.X - him.X) > Clear || MathF.Abs(place.Z - him.Z) > Clear * 1.5f)
            return place;
        return place with { X = him.X + (place.X < him.X ? -Clear : Clear) };
    }
}
