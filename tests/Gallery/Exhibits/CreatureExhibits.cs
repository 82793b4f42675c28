using System.Numerics;
using Engine.Drawing;
using Game.Looks.Creatures;

namespace Gallery.Exhibits;

/// <summary>All enemies side by side, to tell them apart by their outlines.</summary>
internal static class CreatureExhibits
{
    public static readonly Exhibit[] All = [new("creatures", ShowAll) { Width = 1500, Height = 800 }];

    private static void ShowAll(Room room)
    {
        // In two rows, however many there are.
        int columns = (CreatureModels.All.Length + 1) / 2;
        room.Visuals.Atmosphere = Atmosphere.Dungeon;
        room.AddFloor(columns * 2.7f);
        room.Look(new Vector3(0, 9, 11) * (columns / 6f), new Vector3(0, .3f, 0), 32);
        for (int i = 0; i < CreatureModels.All.Length; i++)
            room.Show(
                Models.Get(CreatureModels.All[i].Name),
                new Vector3((i % columns - (columns - 1) / 2f) * 2.1f, 0, i / columns * 3.4f - 2),
                15
            );
    }
}
