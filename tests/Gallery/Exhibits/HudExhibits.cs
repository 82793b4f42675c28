using System.Numerics;
using Engine.Scenes;
using Game.Looks;
using Game.Screens.Fades;
using Game.Screens.Fight;

namespace Gallery.Exhibits;

/// <summary>Small signs that appear over a game for a moment.</summary>
internal static class HudExhibits
{
    public static readonly Exhibit[] All =
    [
        new("hud/growth", ShowGrowth, 0.15f, 0.5f) { Width = 600, Height = 600 },
        new("hud/signs", ShowSigns, 0.08f, 0.8f) { Width = 540, Height = 960 },
    ];

    private static void ShowGrowth(Room room)
    {
        room.AddFloor(30);
        room.Look(new Vector3(0, 24, 44), new Vector3(0, 7, 0), 32);
        HeroExhibits.Show(room, Models.Hero("monster")).Transform.LocalScale = new Vector3(5);
        room.Scene.Create("Growth").Add<PlayerLevelUpFx>().OnLevelUp("Paws hit harder");
    }

    private static void ShowSigns(Room room)
    {
        room.AddFloor(30);
        room.Look(new Vector3(0, 20, 44), new Vector3(0, 4, 0), 32);
        room.Scene.Create("Numbers").Add<DamageTextManager>().Show(12.5f);
        SceneObject counter = room.Scene.Create("Counter");
        counter.Transform.Position = new Vector3(0, 0, 8);
        counter.Add<PlusOneManager>().Show();
        SceneObject canvas = room.Scene.AddCanvas("Signs");
        canvas.AddArea("Pointer", 200, 200).At(0, 400).Object.Add<EnemyPointer>().Show();
        canvas.AddArea("Loading", 0, 0).Stretch().Object.Add<Loading>().Show();
    }
}
