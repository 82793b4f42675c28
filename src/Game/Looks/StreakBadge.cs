/*
 * Builds the streak badge under a given parent: a panel, a star at its left edge and two number
 * labels, all handed to the indicator that is returned.
 */
using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Modes.Floors;

namespace Game.Looks;

public static class StreakBadge
{
    /// <summary>The win streak on its star.</summary>
    public static UIWinStreakIndicator AddStreak(this SceneObject parent)
    {
        SceneObject badge = parent.AddPanel("Streak", Style.Badge, 190, 84).Object;
        Image star = badge.AddImage(Icons.Star, 92);
        star.Object.Require<Rect>().PinTo(0, 0.5f).At(-30, 4);
        (star.Tint, star.Outline) = (Colour.FromRgb(Palette.Sun), 4);
        // Both start empty; the indicator receives this one as OldLvl and the next as NewLvl.
        Label before = AddNumber();
        Label now = AddNumber();
        return badge.Add<UIWinStreakIndicator>(indicator =>
            (indicator.OldLvl, indicator.NewLvl, indicator.Badge) = (before, now, badge.Add<CanvasGroup>())
        );

        // Both labels get the same insets, so the two numbers lie exactly on top of each other.
        Label AddNumber()
        {
            Label number = badge.AddLabel("", Style.Number);
            number.Object.Require<Rect>().Stretch(60, 10, 4, 10);
            return number;
        }
    }
}
