using System.Numerics;
using Game.Battle.Rooms.Maps;

namespace Game.Modes.Floors.Levels;

/// <summary>What becomes of a floor when the road has come round to it once more: it lies the other way round, in other stone.</summary>
public static class FloorAgain
{
    private static readonly string[] s_names = ["", " II", " III", " IV", " V", " VI", " VII", " VIII", " IX", " X"];

    /// <param name="round">0: it is the first time.</param>
    public static FloorData Turn(FloorData floor, int round)
    {
        if (round == 0)
            return floor;
        FloorData again = floor with
        {
            Name = floor.Name + s_names[Math.Min(round, s_names.Length - 1)],
            Mood = Turn(floor.Mood, round),
        };
        if (round % 2 == 0)
            return again;
        int width = floor.Map.Max(row => row.Length);
        return again with
        {
            Map = [.. floor.Map.Select(row => string.Concat(row.PadRight(width).Reverse().Select(Turn)))],
            Rooms = [.. floor.Rooms.Select(Turn)],
        };
    }

    /// <summary>By day anything may follow; a night shift stays at night.</summary>
    private static Mood Turn(Mood mood, int round)
    {
        int first = mood < Mood.Moonlight ? 0 : (int)Mood.Moonlight;
        return (Mood)(first + ((int)mood - first + round) % (Enum.GetValues<Mood>().Length - first));
    }

    private static char Turn(char sign) =>
        sign switch
        {
            '[' => ']',
            ']' => '[',
            _ => sign,
        };

    private static RoomSettings Turn(RoomSettings room) =>
        room with
        {
            wavesImmediate = [.. room.wavesImmediate.Select(Turn)],
            waves = [.. room.waves.Select(Turn)],
            chests = [.. room.chests.Select(group => group with { entities = [.. group.entities.Select(Turn)] })],
        };

    private static WaveSettings Turn(WaveSettings wave) => wave with { enemies = [.. wave.enemies.Select(Turn)] };

    private static T Turn<T>(T thing)
        where T : AObjectInfo =>
        thing with
        {
            localPositions = [.. thing.localPositions.Select(place => place * new Vector3(-1, 1, 1))],
        };
}
