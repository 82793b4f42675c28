using System.Numerics;
using Engine.Sculpting;
using Game.Looks;

namespace Gallery.Exhibits;

/// <summary>Every sculpture of the game at each of its levels, and the monster hero put together.</summary>
internal static class ModelExhibits
{
    public static readonly Exhibit[] All =
    [
        .. Sculptures.All.Select(sculpture => new Exhibit($"models/{sculpture.Name}", room => ShowLevels(room, sculpture))
        {
            Width = 1200,
            Height = 600,
        }),
        new("hero/monster", ShowMonster),
    ];

    private static void ShowLevels(Room room, Sculpture sculpture)
    {
        room.AddFloor(5);
        room.Look(new Vector3(0, 2.4f, 12), new Vector3(0, 1, 0), 16);
        for (int level = 0; level < sculpture.Levels; level++)
            room.Show(Sculptor.Bake(sculpture, level), new Vector3((level - (sculpture.Levels - 1) / 2f) * 2.2f, 0, 0), 12);
    }

    private static void ShowMonster(Room room)
    {
        room.AddFloor();
        room.Look(new Vector3(0, 2.2f, 8.6f), new Vector3(0, 1.05f, 0), 18);
        room.Show(
            Sculptures.All.Where(s => s.Name.StartsWith("monster-", StringComparison.Ordinal)).Select(s => Sculptor.Bake(s, 1)),
            turn: 12
        );
    }
}
