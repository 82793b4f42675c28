/*
 * Sets pets, alone or followed by the body skins, in centred rows on one floor. Both exhibits go
 * through Show, which takes the names from the sculptures and asks Models for the meshes; more
 * columns need a wider reach to stay in view.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Sculpting;
using Game.Looks;
using Game.Looks.Pets;

namespace Gallery.Exhibits;

/// <summary>All that the wardrobe holds. Each pet has to be a joke that is understood at a glance.</summary>
internal static class PetExhibits
{
    public static readonly Exhibit[] All =
    [
        new("pets", room => Show(room, PetModels.All, columns: 5, reach: 26)) { Width = 1600, Height = 1100 },
        new("pets/with-skins", room => Show(room, [.. PetModels.All, .. Skins], columns: 9, reach: 48))
        {
            Width = 1900,
            Height = 1200,
        },
    ];

    private static IEnumerable<Sculpture> Skins =>
        Sculptures.All.Where(sculpture => sculpture.Name.StartsWith("skin-", StringComparison.Ordinal));

    private static void Show(Room room, Sculpture[] models, int columns, float reach)
    {
        // Rounds up, so a part-filled last row counts: 12 models in 5 columns give 16 / 5 = 3
        // rows.
        int rows = (models.Length + columns - 1) / columns;
        room.AddFloor(18);
        room.Look(new Vector3(0, 10, 13), new Vector3(0, .4f, .2f), reach);
        for (int i = 0; i < models.Length; i++)
        {
            // Row 0 is farthest from the camera. A short last row starts at the left and is not
            // centred.
            var place = new Vector3((i % columns - (columns - 1) / 2f) * 1.75f, 0, (i / columns - (rows - 1) / 2f) * 2.5f);
            room.Show(Models.Get(models[i].Name), place, 12);
        }
    }
}
