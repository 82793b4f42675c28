/*
 * Times single frames while a scripted finger drags through the hero selection. Prepare opens the
 * selection, plays ten drags as a rehearsal and then yields one case; Drag derives from the
 * running frame number what the finger does next. Because that number lives on between runs,
 * consecutive runs together make up the gestures.
 */
using System.Diagnostics;
using System.Numerics;
using Engine.Composition;
using Engine.Drawing;
using Engine.Driving;
using Engine.Input;
using Game.Kinds;
using Game.Menu;
using Game.Menu.Footer;
using Toolkit.Windows;

namespace Benchmarks;

/// <summary>A finger that drags through all ten heroes, to the last and back again. Only the drawing itself is left out.</summary>
internal sealed class HeroRow : IBenchmark
{
    private const float FrameSeconds = 1 / 60f;
    private const int Heroes = 10;
    private const int DragFrames = 14;
    /// <summary>
    /// Frame 0 presses, 1 to 13 move, 14 releases, and the remaining 19 leave the row time to come
    /// to rest.
    /// </summary>
    private const int CycleFrames = 34;
    private static readonly Vector2 s_screen = new(1920, 1080);
    /// <summary>
    /// Leaves room for a drag of 14 * 40 = 560 either way: x runs from 700 to 140 or 1260, within
    /// the width of 1920.
    /// </summary>
    private static readonly Vector2 s_middle = new(700, 300);

    private readonly HashSet<HeroesType> _seen = [];
    private int _frame;
    private double _slowest;

    public string Name => "heroes";

    public IEnumerable<Case> Prepare()
    {
        GameRun game = PlayedGame.Start(s_screen);
        UIEvents.SendData(MainMenu.DefaultOverlay, new OnFooterItemSelect(MainMenu.HeroSelect));
        var picture = new Picture();
        for (int i = 0; i < Heroes * CycleFrames; i++)
            Drag(game, picture);
        game.Settle();
        // Forgets the rehearsal, whose first frames also load; the heroes are likewise counted
        // only from here on.
        _slowest = 0;
        game.Loop.Get<Container>().Resolve<LevelsSelectorService>().OnSelectedPhaseChanged += act => _seen.Add(act.AssignedHero);
        yield return new Case(
            "drag across ten heroes",
            () => Drag(game, picture),
            GoalMilliseconds: 4,
            Remark: () => $"slowest frame {_slowest:F1} ms, {_seen.Count} heroes came by"
        );
    }

    private void Drag(GameRun game, Picture picture)
    {
        (int cycle, int frame) = Math.DivRem(_frame++, CycleFrames);
        // Nine drags lead from the first of ten heroes to the last, so the direction turns every
        // nine cycles: 0 to 8 go left, 9 to 17 right.
        int way = cycle / (Heroes - 1) % 2 == 0 ? -1 : 1;
        InputEvent[] events = frame switch
        {
            0 => [new InputEvent(InputKind.PointerMove, s_middle), new InputEvent(InputKind.PointerDown, s_middle)],
            < DragFrames => [new InputEvent(InputKind.PointerMove, s_middle + new Vector2(way * frame * 40, 0))],
            DragFrames => [new InputEvent(InputKind.PointerUp, s_middle + new Vector2(way * frame * 40, 0))],
            _ => [],
        };
        long start = Stopwatch.GetTimestamp();
        game.Frame(events, FrameSeconds);
        game.Show(picture);
        _slowest = Math.Max(_slowest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    }
}
