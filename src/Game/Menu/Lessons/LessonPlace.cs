using System.Numerics;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Menu.Heroes;
using Game.Shell.Tutorials;
using Toolkit.Windows;

namespace Game.Menu.Lessons;

/// <summary>
/// Keeps a lesson's words where the hero's numbers stand, which nobody needs meanwhile, or else over the board, and away from
/// both ends of the hand; among the heroes, over the one in the middle. Once they are read, they make room for whatever else the
/// player does, and come back when he rests; the hand stays.
/// </summary>
public sealed class LessonPlace : Component
{
    private const float Room = 130;

    /// <summary>As wide as they are there.</summary>
    private const float OverNumbers = 0.8f;
    private const float RoomAside = 430;

    private const float ReadingTime = 6;
    private const float FadeTime = 0.5f;

    /// <summary>Longer than a part that was touched tells of itself in their place.</summary>
    private const float RestTime = 4;

    private CanvasGroup _words = null!;
    private SceneObject? _said;
    private float _secondsSeen;
    private float _busyFor;

    public HandTutorial Hand { get; set; } = null!;

    /// <summary>Everything that the lesson shows; not to be seen while something lies over it.</summary>
    public CanvasGroup Sheet { get; set; } = null!;

    /// <summary>There are words that the player may still want to read.</summary>
    public bool IsSpeaking => _said is not null && Sheet.Alpha > 0 && _words.Alpha > 0;

    protected override void WhenCreated() => _words = Object.Add<CanvasGroup>();

    protected override void EveryFrame()
    {
        // Where all heroes stand side by side a headline has this place, and says as much.
        if (LessonContext.IsOnScreen(TutorialConstants.Names.InMenuLookCloser))
        {
            (_said, _words.Alpha) = (null, 0);
            return;
        }
        FadeWhatWasRead();
        var stage = Stage.Of(Loop);
        Rect rect = Object.Require<Rect>();
        if (UIEvents.IsWindowOpen(MainMenu.HeroSelect))
        {
            Transform.LocalScale = new Vector3(stage.IsWide ? 1 : OverNumbers);
            rect.AnchoredPosition = stage.IsWide ? new(HeroesTabLayout.WideHeroX, 440) : new(0, 438);
            return;
        }
        Vector2[] places = stage.IsWide
            ? [new(stage.Size.X / 2 - 576, 468), new(stage.Size.X / 2 + WideMenu.BoardX, -20)]
            : [new(92, stage.Size.Y / 2 - 83), new(0, -275), new(0, -80)];
        foreach (Vector2 place in places)
        {
            rect.AnchoredPosition = place;
            Transform.LocalScale = new Vector3(place == places[0] ? OverNumbers : 1);
            if (IsFree(stage, place, Hand.From) && IsFree(stage, place, Hand.To))
                return;
        }
    }

    private void FadeWhatWasRead()
    {
        SceneObject? said = null;
        foreach (SceneObject plate in Object.Children)
            if (plate.ActiveSelf)
                said = plate;
        if (said != _said)
            (_said, _secondsSeen, _busyFor, _words.Alpha) = (said, 0, 0, 1);
        if (Sheet.Alpha == 0)
            return;
        _secondsSeen += Clock.RealDelta;
        _busyFor -= Clock.RealDelta;
        if (_secondsSeen > ReadingTime && IsPlayerActing)
            _busyFor = RestTime;
        _words.Alpha = Math.Clamp(_words.Alpha + (_busyFor > 0 ? -1 : 1) * Clock.RealDelta / FadeTime, 0, 1);
    }

    /// <summary>Also while something is carried.</summary>
    private bool IsPlayerActing => LessonLight.IsPlayerActing(Loop) || Loop.TryGet<InputState>()?.Pointer.Held == true;

    private static bool IsFree(Stage stage, Vector2 place, Vector2? end) =>
        end is not { } pixel
        || Vector2.Abs(stage.WindowToStage(pixel) - place) is var away && (away.Y > Room || away.X > RoomAside);
}
