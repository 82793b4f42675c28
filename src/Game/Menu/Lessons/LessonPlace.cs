using System.Numerics;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Menu.Heroes;
using Toolkit.Windows;

namespace Game.Menu.Lessons;

/// <summary>
/// Keeps a lesson's words over the board, where new parts don't land, and away from both ends of the hand; among the heroes,
/// over the one in the middle.
/// </summary>
public sealed class LessonPlace : Component
{
    private const float Room = 130;

    public HandTutorial Hand { get; set; } = null!;

    protected override void EveryFrame()
    {
        var stage = Stage.Of(Loop);
        Rect rect = Object.Require<Rect>();
        if (UIEvents.IsWindowOpen(MainMenu.HeroSelect))
        {
            rect.AnchoredPosition = stage.IsWide ? new(HeroesTabLayout.WideHeroX, 440) : new(0, 330);
            return;
        }
        Vector2[] places = stage.IsWide
            ? [new(stage.Size.X / 2 + WideMenu.BoardX, -20), new(stage.Size.X / 2 + WideMenu.BoardX, 150)]
            : [new(0, -275), new(0, -80)];
        foreach (Vector2 place in places)
        {
            rect.AnchoredPosition = place;
            if (IsFree(stage, place, Hand.From) && IsFree(stage, place, Hand.To))
                return;
        }
    }

    private static bool IsFree(Stage stage, Vector2 place, Vector2? end) =>
        end is not { } pixel || MathF.Abs(stage.WindowToStage(pixel).Y - place.Y) > Room;
}
