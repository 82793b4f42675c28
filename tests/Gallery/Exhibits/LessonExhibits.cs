/*
 * Shows the windows of lessons over a menu, with the hand and the light aimed at real things in
 * that menu. Show builds the menu, opens the window of the lesson asked for and adds a Teacher to
 * it. The Teacher then steps through the lesson's states and, in each frame, calls the Lead or
 * PointOut that the exhibit chose.
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks;
using Game.Menu.Lessons;
using Game.Modes.Survivor.Lessons;
using Game.Shell.Tutorials;
using Toolkit.Windows;

namespace Gallery.Exhibits;

/// <summary>What lessons point with: the hand, a few words, and the dimmed screen with one button left in the light.</summary>
internal static class LessonExhibits
{
    public static readonly Exhibit[] All =
    [
        new("lessons/drag", room => Show(room, TutorialScreen.Menu_FirstEnter_2, Lead), 0.7f, 1.1f) { Width = 540, Height = 960 },
        new("lessons/button", room => Show(room, TutorialScreen.Menu_FirstPurchase, PointOut), 0.9f)
        {
            Width = 540,
            Height = 960,
        },
        // No run has a door to its merge station yet, so this is where these two can be seen.
        new("lessons/station", room => Show(room, TutorialScreen.Arena_FirstMerge, Lead), 0.5f, 1.5f, 2.5f, 3.5f)
        {
            Width = 540,
            Height = 960,
        },
        new("lessons/station-again", room => Show(room, TutorialScreen.Arena_SpendAll, PointOut), 0.9f)
        {
            Width = 960,
            Height = 540,
        },
    ];

    private static void Show(Room room, TutorialScreen lesson, Action<LessonContext, SceneObject> point)
    {
        Models.ServeTo(room.Loop);
        Models.Get([new("pointing-hand")]);
        SceneObject menu = MenuExhibit.Build(room);
        // Menu lessons are searched before those of the survivor mode; a lesson that neither list
        // holds makes First throw.
        WindowPrefab<TutorialScreen> window = LessonLayouts.All.Concat(SurvivorLessons.All).First(made => made.Type == lesson);
        SceneObject shown = window.Prefab!.Create(room.Scene);
        shown.Require<Canvas>().Order = 1;
        // The properties start as null, so they are set in this callback, before the Teacher's
        // first frame.
        shown.Add<Teacher>(teacher =>
            (teacher.Context, teacher.Menu, teacher.Point) = (shown.Get<MenuLesson>()!.Context, menu, point)
        );
    }

    private static void Lead(LessonContext lesson, SceneObject menu)
    {
        // Relies on a child of the menu named "Board" with at least two children, each with a
        // Rect. Centres are passed on as pixels, since the hand belongs to another canvas.
        Rect[] cards =
        [
            .. menu.Children.First(thing => thing.Name == "Board").Children.Take(2).Select(card => card.Require<Rect>()),
        ];
        lesson.Hand.Lead(cards[0].ToPixel(cards[0].Centre), cards[1].ToPixel(cards[1].Centre));
    }

    private static void PointOut(LessonContext lesson, SceneObject menu)
    {
        Rect button = menu.Children.First(thing => thing.Name == "Part").Require<Rect>();
        lesson.Hand.Point(button.ToPixel(button.Centre));
        lesson.Light.Show(button);
    }

    /// <summary>Says something else each second.</summary>
    private sealed class Teacher : Component
    {
        public LessonContext Context { get; set; } = null!;
        public SceneObject Menu { get; set; } = null!;
        public Action<LessonContext, SceneObject> Point { get; set; } = null!;

        protected override void EveryFrame()
        {
            // Only the plates of the current state stay active, one state per second, round and
            // round: with three states, at 4.2 seconds 4 % 3 gives state 1. With no states the
            // loop is not entered, so nothing is divided by zero.
            for (int i = 0; i < Context.states.Count; i++)
                foreach (SceneObject? plate in Context.states[i].gameObjects)
                    plate?.ActiveSelf = i == (int)Clock.Now % Context.states.Count;
            Point(Context, Menu);
        }
    }
}
