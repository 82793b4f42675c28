using System.Numerics;
using Engine.Drawing;
using Engine.Sculpting;
using Game.Looks;

namespace Gallery.Exhibits;

/// <summary>Every sculpture of the game at each of its levels, and the icons made from them.</summary>
internal static class ModelExhibits
{
    public static readonly Exhibit[] All =
    [
        .. Sculptures.All.Select(sculpture => new Exhibit($"models/{sculpture.Name}", room => ShowLevels(room, sculpture))
        {
            Width = 1200,
            Height = 600,
        }),
        new("icons", ShowIcons) { Width = 1200, Height = 1200 },
    ];

    private static void ShowLevels(Room room, Sculpture sculpture)
    {
        room.AddFloor(5);
        room.Look(new Vector3(0, 2.4f, 12), new Vector3(0, 1, 0), 16);
        for (int level = 0; level < sculpture.Levels; level++)
            room.Show(Models.Get(sculpture.Name, level), new Vector3((level - (sculpture.Levels - 1) / 2f) * 2.2f, 0, 0), 12);
    }

    private static void ShowIcons(Room room)
    {
        const int Columns = 7;
        room.Look(new Vector3(0, 0, 10), Vector3.Zero, 40);
        ModelMesh[] meshes = Models.Get(Sculptures.All.Select(sculpture => new ModelKey(sculpture.Name)));
        for (int i = 0; i < meshes.Length; i++)
        {
            var at = new Vector3(i % Columns - Columns / 2, Columns / 2 - i / Columns, 0);
            Sprite icon = room.Scene.Create("Icon").Add<Sprite>();
            icon.Transform.Position = at;
            icon.Picture = new ModelSurface(256, 256, [IsPair(meshes[i].Name) ? MeshHalf.Left(meshes[i]) : meshes[i]]);
            icon.Size = new Vector2(0.92f);
        }
    }

    private static bool IsPair(string name) =>
        name.EndsWith("-hands", StringComparison.Ordinal) || name.EndsWith("-back", StringComparison.Ordinal);
}
