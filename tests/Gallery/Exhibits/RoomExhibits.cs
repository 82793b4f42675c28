/*
 * Builds a square piece of the keep and fills it in two ways: a furnished corner with a door and
 * lights, and a crowd of 200 creatures. Both set the atmosphere and camera and then call Build,
 * which centres the tiles on the origin and walls in the back and the left. Furniture is placed by
 * fixed coordinates, so those in ShowRoom hold just for its three tiles.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Looks;

namespace Gallery.Exhibits;

/// <summary>A corner of the keep with creatures in it, and how many of them the renderer carries.</summary>
internal static class RoomExhibits
{
    private const float Tile = 2;

    public static readonly Exhibit[] All =
    [
        new("room", ShowRoom, 0.5f) { Width = 1200, Height = 900 },
        new("crowd", ShowCrowd) { Width = 1080, Height = 1080 },
    ];

    private static void ShowRoom(Room room)
    {
        room.Visuals.Atmosphere = Atmosphere.Dungeon;
        room.Look(new Vector3(7, 8.4f, 12), new Vector3(0, 0.55f, 0.2f), 25);
        // Three tiles of 2 put the back wall at z -3 and leave its gap at x 0, where the door
        // frame below stands.
        Build(room, 3);
        room.Show(Models.Get("door-frame"), new Vector3(0, 0, -3));
        room.Show(Models.Get("door-leaf"), new Vector3(-0.76f, 0, -3));
        foreach (float x in (float[])[-1.9f, 1.9f])
            AddTorch(room, new Vector3(x, 0, -2.84f), 0);
        room.Show(Models.Get("chest"), new Vector3(2.2f, 0, -1.9f), -20);
        room.Show(Models.Get("crystal"), new Vector3(-2.3f, 0, -2.1f));
        AddLamp(room, new Vector3(-2.2f, 0.6f, -1.7f), Palette.Teal, 1.6f);
        room.Show(Models.Get("barrel"), new Vector3(-2.4f, 0, 0.4f));
        room.Show(Models.Get("mushroom", detail: 0.6f), new Vector3(1.3f, 0, 0.7f), 10);
        room.Show(Models.Get("bat", detail: 0.6f), new Vector3(0.1f, 0.3f, -1.2f), 20);
        HeroExhibits.Show(room, Models.Hero("monster", "robot", "sweet", "skull"), new Vector3(-0.9f, 0, 0.8f), 25);
    }

    private static void ShowCrowd(Room room)
    {
        room.Visuals.Atmosphere = Atmosphere.Dungeon;
        room.Look(new Vector3(0, 26, 24), new Vector3(0, 0, 0), 26);
        Build(room, 8);
        ModelMesh[] crowd = Models.Get([new ModelKey("mushroom", 0, 0.3f), new ModelKey("bat", 0, 0.3f)]);
        for (int i = 0; i < 200; i++)
        {
            // Twenty to a row and ten rows, 0.75 apart, so the crowd reaches 7.125 to either side
            // and 3.375 to front and back.
            var at = new Vector3(i % 20 - 9.5f, 0, i / 20 - 4.5f) * 0.75f;
            // Adding the row number shifts each row by one, so the two kinds alternate like a
            // chessboard: 0 and 1 differ, and so do 0 and 20. The turn lies from -30 to 29 degrees
            // and repeats after 60 creatures; numbers 1, 2 and 3 get 7, -16 and 21.
            ModelView view = room.Show(crowd[(i + i / 20) % 2], at, i * 37 % 60 - 30);
            view.Transform.LocalScale = new Vector3(0.45f);
        }
    }

    /// <summary>Floor and two walls; the near sides stay open.</summary>
    private static void Build(Room room, int tiles)
    {
        float half = tiles * Tile / 2;
        // The number of the floor model runs from 1 to 3. A step in x adds 2 and a step in z adds
        // 1 before the remainder, so tiles that share an edge never have the same model.
        for (int x = 0; x < tiles; x++)
        for (int z = 0; z < tiles; z++)
            room.Show(Models.Get($"floor-{(x * 2 + z) % 3 + 1}"), At(x, z));
        for (int i = 0; i < tiles; i++)
        {
            // Leaves one wall out of the back for a door: tile 1 of 3, or tile 4 of 8. The left
            // side is closed.
            if (i != tiles / 2)
                Wall(At(i, 0) with { Z = -half }, 0);
            Wall(At(0, i) with { X = -half }, 90);
        }
        room.Show(Models.Get("wall-corner"), new Vector3(-half, 0, -half));
        // Gives the middle of a tile. With three tiles, 0, 1 and 2 land on -2, 0 and 2; the walls
        // replace one coordinate to move out to the edge.
        Vector3 At(int x, int z) => new(x * Tile - half + Tile / 2, 0, z * Tile - half + Tile / 2);
        void Wall(Vector3 at, float turn) => room.Show(Models.Get([new("wall"), new("wall-top")]), at, turn);
    }

    private static void AddTorch(Room room, Vector3 at, float turn)
    {
        room.Show(Models.Get("torch"), at, turn);
        // The light's offset is added in the room's axes and does not follow turn. Both torches
        // have turn 0, where it lies above and in front of the wall.
        AddLamp(room, at + new Vector3(0, 1.35f, 0.3f), Palette.Orange, 2.2f);
    }

    private static void AddLamp(Room room, Vector3 at, int colour, float radius)
    {
        SceneObject lamp = room.Scene.Create("Lamp");
        lamp.Transform.Position = at;
        lamp.Add<Lamp>(light => (light.Colour, light.Radius) = (Colour.FromRgb(colour), radius));
    }
}
