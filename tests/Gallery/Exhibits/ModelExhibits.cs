/*
 * Makes one exhibit for each sculpture, with its levels side by side, and one that gathers all
 * icons in a grid. The list is drawn from the sculptures themselves, so a new one appears without
 * a change here. Floor, spacing and camera are worked out from the model's bounds, as the sizes
 * differ.
 */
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
        // At most four levels are shown: a sculpture with six appears at levels 0 to 3.
        ModelMesh[] levels =
        [
            .. Enumerable.Range(0, Math.Min(sculpture.Levels, 4)).Select(level => Models.Get(sculpture.Name, level)),
        ];
        // The last level shown sets the spacing for all of them.
        Vector3 size = levels[^1].Bounds.High - levels[^1].Bounds.Low;
        float apart = size.X * 1.25f;
        // The wider of the row and 2.6 times the height decides. Four models 2 wide and 1 high
        // stand 2.5 apart, which gives a reach of 10.
        float reach = MathF.Max(apart * levels.Length, size.Y * 2.6f);
        room.AddFloor(reach * 1.3f);
        room.Look(new Vector3(0, size.Y / 2 + reach * .7f, reach * 2.9f), new Vector3(0, size.Y / 2, 0), 11);
        // The row is centred on zero, and each model is lifted by its own lowest point so that it
        // stands on the floor.
        for (int i = 0; i < levels.Length; i++)
            room.Show(levels[i], new Vector3((i - (levels.Length - 1) / 2f) * apart, -levels[i].Bounds.Low.Y, 0), 12);
    }

    private static void ShowIcons(Room room)
    {
        // Cells run from -3 to 3 both ways, starting at the upper left; icon 8 lands at (-2, 2).
        // More than 49 icons would run on below the square.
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

    /// <summary>
    /// Hands and backs are modelled as pairs, and their icon shows the left half alone.
    /// </summary>
    private static bool IsPair(string name) =>
        name.EndsWith("-hands", StringComparison.Ordinal) || name.EndsWith("-back", StringComparison.Ordinal);
}
