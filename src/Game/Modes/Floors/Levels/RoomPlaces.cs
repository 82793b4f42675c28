using System.Numerics;

namespace Game.Modes.Floors.Levels;

/// <summary>Finds places in a room for those whose level file names none: spread out, and away from the gates.</summary>
public sealed class RoomPlaces
{
    private const float FromGates = 22;

    private readonly Vector3[] _free;

    public RoomPlaces(FloorMap map, int room)
    {
        Vector2 middle = map.MiddleOf(room);
        Vector2[] free = [.. map.CellsOf(room).Where(cell => !map.IsThing(cell)).Select(map.PlaceOf)];
        Vector2[] calm = [.. free.Where(place => map.Gates.All(gate => Vector2.Distance(gate.Place, place) >= FromGates))];
        _free = [.. (calm.Length > 0 ? calm : free).OrderBy(place => Vector2.DistanceSquared(place, middle)).Select(ToLocal)];
        Vector3 ToLocal(Vector2 place) => new(place.X - middle.X, 0, place.Y - middle.Y);
    }

    /// <summary>The free place nearest to the room's middle.</summary>
    public Vector3 Middle => _free.Length > 0 ? _free[0] : Vector3.Zero;

    /// <summary>
    /// Adds places, each as far from all others as can be. <paramref name="turn"/> says where to begin, so that waves
    /// don't all come up in the same spots.
    /// </summary>
    public Vector3[] Spread(int count, List<Vector3> taken, int turn)
    {
        var places = new Vector3[count];
        for (int i = 0; i < count; i++)
        {
            places[i] = taken.Count == 0 ? _free[turn * 7 % _free.Length] : _free.MaxBy(Distance);
            // In a full room two share a place, side by side.
            if (taken.Contains(places[i]))
                places[i] += new Vector3(i % 3 - 1, 0, i / 3 % 3 - 1) * 3;
            taken.Add(places[i]);
        }
        return places;

        float Distance(Vector3 place) => taken.Min(other => Vector3.DistanceSquared(other, place));
    }
}
