/*
 * Shows brief signs of the battle: a level gained, the progress through rooms with the closing
 * fade, and damage numbers, a counter and a loading sign together. Two of the exhibits call the
 * components directly. The floor exhibit goes through windows instead, so it brings its own window
 * manager and sends it messages from a coroutine.
 */
using System.Collections;
using System.Numerics;
using Engine.Scenes;
using Game.Battle.Display;
using Game.Kinds;
using Game.Looks;
using Game.Modes.Floors.Display;
using Game.Shell.Fades;
using Toolkit.Windows;

namespace Gallery.Exhibits;

/// <summary>Small signs that appear over a game for a moment.</summary>
internal static class HudExhibits
{
    public static readonly Exhibit[] All =
    [
        new("hud/growth", ShowGrowth, 0.15f, 0.5f) { Width = 600, Height = 600 },
        new("hud/floor", ShowFloor, 0.9f, 1.2f, 1.5f, 3.1f, 3.5f) { Width = 540, Height = 960 },
        new("hud/signs", ShowSigns, 0.08f, 0.8f) { Width = 540, Height = 960 },
    ];

    /// <summary>
    /// Gives windows of the GameScreen kind a manager, which UIEvents needs to find them; it has to
    /// be on the canvas before the first ShowWindow.
    /// </summary>
    private sealed class Channel : UIManagerBase<GameScreen>;

    /// <summary>A room is won with a streak of three; then the way on closes like an eye.</summary>
    private static void ShowFloor(Room room)
    {
        room.AddFloor(30);
        room.Look(new Vector3(0, 24, 44), new Vector3(0, 7, 0), 32);
        SceneObject layer = room.Scene.AddCanvas("Windows");
        layer.Add<Channel>(channel =>
            channel.Prefabs.AddRange([
                new(GameScreen.FloorsUIDefault, FloorsLayouts.Display),
                new(GameScreen.FadeWithAction, FadeLayouts.Change),
            ])
        );
        UIEvents.ShowWindow(GameScreen.FloorsUIDefault, new FloorsUIData(-1, 3));
        UIEvents.SendData(GameScreen.FloorsUIDefault, new OnUpdateRoomProgression(4, 5, isEnabled: true));
        // Started on the manager itself, so the routine lives as long as the windows it speaks to.
        layer.Require<Channel>().StartRoutine(Win());

        static IEnumerator Win()
        {
            // The room is won at about 1 second and the fade begins at about 2.8, so the moment
            // 0.9 falls before the win, and 3.1 and 3.5 during or after the fade.
            yield return new WaitSeconds(1);
            UIEvents.SendData(GameScreen.FloorsUIDefault, new OnUpdateRoomProgression(5, 5, isEnabled: false));
            yield return new WaitSeconds(1.8f);
            UIEvents.ShowWindow(GameScreen.FadeWithAction, new FadeWithAction(null));
        }
    }

    private static void ShowGrowth(Room room)
    {
        room.AddFloor(30);
        room.Look(new Vector3(0, 24, 44), new Vector3(0, 7, 0), 32);
        // Five times the usual size, to suit a camera this far off.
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
        canvas.AddArea("Loading", 0, 0).Stretch().Object.Add<Loading>().Show();
    }
}
