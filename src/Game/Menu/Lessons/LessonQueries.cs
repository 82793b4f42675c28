/*
 * Registers with the handbook a place and two queries that tell what the tutorial hand shows and
 * which lessons are open. The lambdas look it up anew at each call, through the loop passed to
 * AddTo.
 */
using Engine.Driving;
using Engine.Scenes;
using Game.Kinds;
using Toolkit.Windows;

namespace Game.Menu.Lessons;

/// <summary>Lets a playthrough do what the hand shows, and nothing else.</summary>
internal static class LessonQueries
{
    public static void AddTo(Handbook handbook, GameLoop loop)
    {
        handbook.AddPlace(
            "hint",
            "what the hand points at; \"hint end\": where it leads to",
            end =>
                HandTutorial.ShownIn(loop) is not { } hand ? null
                : end == "end" ? hand.To
                : hand.From
        );
        handbook.AddQuery(
            "hand",
            "what it shows: none, click or drag",
            _ =>
                HandTutorial.ShownIn(loop) is not { } hand ? "none"
                : hand.To is null ? "click"
                : "drag"
        );
        // With no lesson open, DefaultIfEmpty supplies the enum's zero value, which prints as "0"
        // as long as no member has that value, and so turns into "none".
        handbook.AddQuery(
            "lesson",
            "the lessons that are open",
            _ =>
                string.Join(", ", Enum.GetValues<TutorialScreen>().Where(UIEvents.IsWindowOpen).DefaultIfEmpty()) is var open
                && open != "0"
                    ? open
                    : "none"
        );
    }
}
