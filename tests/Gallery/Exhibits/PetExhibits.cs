using System.Numerics;
using Engine.Drawing;
using Game.Looks.Pets;

namespace Gallery.Exhibits;

/// <summary>All pets side by side: each has to be a joke that is understood at a glance.</summary>
internal static class PetExhibits
{
    private const int Columns = 5;

    public static readonly Exhibit[] All = [new("pets", ShowAll) { Width = 1600, Height = 1100 }];

    private static void ShowAll(Room room)
    {
        string[] names = [.. PetModels.All.Select(pet => pet.Name)];
        room.AddFloor(12);
        room.Look(new Vector3(0, 7, 13), new Vector3(0, .5f, -.1f), 26);
        for (int i = 0; i < names.Length; i++)
            room.Show(Models.Get(names[i]), new Vector3((i % Columns - 2) * 1.7f, 0, i / Columns * 2.7f - 3), 15);
    }
}
