/*
 * Gives a player some wins but no finished lessons, lets a Pupil follow the hand through up to
 * eight visits to the menu, and compares the lessons it met with those expected, in order.
 */
using Game.Kinds;
using Game.Shell.WorldWindows;

namespace Game.Tests.Modes;

/// <summary>Players who were there before there were lessons. A class of its own runs beside the long way of a newcomer.</summary>
public sealed class VeteranLessonTests : IDisposable
{
    private readonly FloorsGame _game = new(hasLessons: true);
    private readonly Pupil _pupil;

    public VeteranLessonTests() => _pupil = new Pupil(_game.Game);

    public void Dispose() => _game.Dispose();

    /// <summary>What they are still told, visit by visit.</summary>
    [Theory]
    [InlineData(0, TutorialScreen.Menu_FirstEnter)]
    [InlineData(3, TutorialScreen.Menu_FillSlots)]
    [InlineData(8, TutorialScreen.Arena_FirstRun)]
    [InlineData(22, TutorialScreen.Arena_FirstRun, TutorialScreen.Clicker_FirstTaps, TutorialScreen.Clicker_Bonuses)]
    public void Veterans_hear_only_of_what_is_new_to_them(int wins, params TutorialScreen[] lessons)
    {
        _game.Player.tutorialsData.doneTutorials.Clear();
        _game.Player.ActWinLoseAmount.WinAmount = wins;
        // Set together with the wins, so that the profile and the hero tell the same story.
        _game.HeroData.floorsCompleted = wins;
        for (int visit = 0; visit < 8; visit++)
        {
            _game.Game.Reenter();
            _pupil.VisitMenuAndArena();
            // The hand has led out of the menu to something other than the arena, so there is
            // nothing more to follow.
            if (_game.Game.Scene != "MainMenu")
                break;
        }
        _pupil.AssertOneThingAVisit();
        // A lesson is noted again for every visit in which it came, so repeats are dropped before
        // the order is compared.
        Assert.Equal(lessons, _pupil.Seen.Select(seen => seen.Lesson).Distinct().Where(IsOld));
    }

    private static bool IsOld(TutorialScreen lesson) =>
        lesson is not (TutorialScreen.Menu_UnlockGrid or TutorialScreen.Menu_BattlePass or TutorialScreen.Menu_FullShardsHero);
}
