/*
 * Checks what the framework does when phases end, break, get saved or are launched again. Each
 * test builds its own PhaseGame, which begins in B at level 1, acts through the playing module or
 * the Master and lets simulated seconds pass. It then reads the diary of scenes, the number of
 * saves and the user data. A PvpRate of 77 serves as a mark: where it is still found the data was
 * kept, where it is 0 the data was loaded afresh.
 */
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.Covers;
using Game.Shell.Phases;

namespace Game.Tests.Shell.Phases;

public sealed class PhaseTests
{
    // Each begins in phase B, level 1.
    [Theory]
    [InlineData(EndModuleType.Pass, -1, "between C", 2, 1, false)]
    [InlineData(EndModuleType.Pass, 0, "between A", 0, 1, false)]
    [InlineData(EndModuleType.Pass, 7, "between C", 2, 1, false)]
    [InlineData(EndModuleType.LaunchPhase, 0, "between A", 0, 1, false)]
    [InlineData(EndModuleType.Restart, -1, "between B", 1, 0, true)]
    [InlineData(EndModuleType.Restart, 0, "between B", 1, 0, true)]
    [InlineData(EndModuleType.Lose, -1, "between lose between B", 1, 0, true)]
    [InlineData(EndModuleType.Lose, 0, "between lose A", 0, 0, true)]
    [InlineData(EndModuleType.LoseShowModal, -1, "lose between B", 1, 0, true)]
    [InlineData(EndModuleType.LoseShowModal, 2, "lose between C", 2, 0, true)]
    [InlineData(EndModuleType.Win, -1, "between win C", 2, 1, false)]
    [InlineData(EndModuleType.Win, 0, "between win A", 0, 1, false)]
    [InlineData(EndModuleType.WinShowModal, -1, "win between C", 2, 1, false)]
    [InlineData(EndModuleType.WinShowModal, 0, "win between A", 0, 1, false)]
    [InlineData(EndModuleType.None, 0, "", 1, 0, false)]
    [InlineData(EndModuleType.Pass, -2, "", 1, 0, false)]
    public void A_phase_ends_as_its_module_says(EndModuleType end, int next, string seen, int level, int saves, bool isReloaded)
    {
        using var game = new PhaseGame();
        Assert.Equal(1, game.Playing.Level);
        UserCustomData before = game.Master.GetUserSaveData()!;
        // Changed in memory and not saved, so an ending that reloads the data loses it.
        before.SurvivorData.Heroes.PvpRate = 77;
        game.Seen.Clear();

        // A next of -1 leaves the choice to the ending: passing or winning goes on to 2, losing or
        // restarting stays at 1. An index beyond the three phases, such as 7, leads to 2 as well,
        // while -2 is refused and nothing happens.
        game.Playing.EndModuleAndLoadPhaseByIndex(end, next);
        game.Run(5);

        Assert.Equal(seen, string.Join(' ', game.Seen));
        Assert.Equal((level, saves), (game.Playing.Level, game.Saves));
        Assert.Equal(level, game.Master.GetCurrentPhaseIndex());
        UserCustomData after = game.Master.GetUserSaveData()!;
        // Reloading gives a new object, so a reference taken before a lost or restarted phase is
        // out of date.
        Assert.Equal(isReloaded, after != before);
        Assert.Equal(isReloaded ? 0 : 77, after.SurvivorData.Heroes.PvpRate);
        // Restarting B also makes B the previous phase. Where nothing was launched the index stays
        // -1.
        Assert.Equal(seen.Length > 0 ? 1 : -1, game.Master.GetPreviousPhaseIndex());
    }

    [Fact]
    public void A_framework_that_saves_only_when_asked_leaves_a_pass_unsaved()
    {
        using var game = new PhaseGame(manualSaveOnly: true);
        // Neither this request nor the pass counts as asking under manualSaveOnly. Calling Save on
        // the Master does.
        game.Playing.SaveUserProgress();
        game.Playing.EndModule(EndModuleType.Pass);
        game.Run(5);
        Assert.Equal(0, game.Saves);
        game.Master.Save();
        Assert.Equal(1, game.Saves);
    }

    [Fact]
    public void A_phase_that_ends_while_the_cover_still_fades_is_covered_before_it_goes()
    {
        using var game = new PhaseGame();
        game.Playing.LaunchPhase(2);
        // Goes on frame by frame and stops as soon as C's module is initialised, while the cover
        // has not yet gone.
        while (game.Playing.Level != 2)
            game.Run(0.05f);
        game.Seen.Clear();
        game.Playing.LaunchPhase(0);
        game.Run(0.3f);
        // After 0.3 s no scene may have changed, since the cover must close again first.
        Assert.Empty(game.Seen);
        game.Run(3);
        Assert.Equal(["between", "A"], game.Seen);
    }

    [Theory]
    [InlineData(0, 3)]
    [InlineData(2, 20)]
    public void A_module_that_never_gets_ready_is_admitted(int level, float patience)
    {
        // The initializer runs after the constructor, so B starts well and the next module is the
        // one that breaks. Levels 0 and 2 try both ways in which a scene offers its module:
        // through its container, and waiting to be asked.
        using var game = new PhaseGame { BreaksNext = true };
        game.Playing.LaunchPhase(level);
        game.Run(patience);
        Assert.True(new ScreenReader(Stage.Of(game.Loop)).Shows("Close the game"));
    }

    [Fact]
    public void Later_launches_begin_elsewhere_with_what_was_saved()
    {
        using var game = new PhaseGame();
        game.Master.GetUserSaveData()!.SurvivorData.Heroes.PvpRate = 77;
        game.Playing.EndModuleAndLoadPhaseByIndex(EndModuleType.Pass, 0);
        game.Run(5);
        game.Restart();
        // The pass led to A, yet the second launch begins at level 2, because the launch index
        // decides and not the phase last played.
        Assert.Equal((2, 2), (game.Playing.Level, game.Master.GetAppLaunchAmount()));
        Assert.Equal(77, game.Master.GetUserSaveData()!.SurvivorData.Heroes.PvpRate);
    }

    [Fact]
    public void A_module_switches_sound_and_haptics_through_the_framework()
    {
        using var game = new PhaseGame();
        Assert.Equal((true, SwitcherType.On), (game.Playing.SoundsOn, game.Playing.VibroFlag));
        (game.Playing.SoundsOn, game.Playing.VibroFlag) = (false, SwitcherType.Off);
        // Playing is a new module after this, so the values it shows come from the saved settings.
        game.Restart();
        Assert.Equal((false, SwitcherType.Off), (game.Playing.SoundsOn, game.Playing.VibroFlag));
    }

    [Theory]
    [InlineData(0, false, 0)]
    [InlineData(0, true, 1)]
    [InlineData(60, false, 1)]
    public void Closing_the_window_makes_the_saves_that_were_put_off(float delay, bool isQueued, int saves)
    {
        // Nothing else saves here.
        using var game = new PhaseGame(manualSaveOnly: true);
        DataPhaseMediator mediator = game.Master.Object.Add<DataPhaseMediator>();
        (mediator.UseAutoSave, mediator.AutoSaveDelay) = (delay > 0, delay);
        // The three rows are no request, one put in the queue and one delayed by 60 s. The first
        // expects 0 saves, which shows that closing does not save by itself.
        if (isQueued)
            mediator.RequiredSave(placeInQueue: true);
        else if (delay > 0)
            mediator.RequiredSave();
        game.Run(1);
        // One second is far from enough for the delay, and the queued request has to wait as well.
        Assert.Equal(0, game.Saves);

        game.Close();
        Assert.Equal(saves, game.Saves);
    }

    [Fact]
    public void A_switch_turned_just_before_the_window_closes_is_kept()
    {
        using var game = new PhaseGame();
        game.Playing.SoundsOn = false;
        // No frame runs between the switch and the closing, so quitting itself has to get the
        // setting written.
        game.Close();
        Assert.False(game.ReadSettings().SoundsOn);
    }

    [Fact]
    public void A_simple_cover_is_there_at_once_and_fades_away()
    {
        using var game = new PhaseGame();
        SceneObject canvas = game.Loop.Lasting.AddCanvas("Cover");
        SimpleCover cover = canvas.AddImage(Icons.Star, 100).Object.Add<SimpleCover>();
        var heard = new List<string>();
        cover.Show(0, () => heard.Add("on"));
        // A duration of 0 calls back before Show returns, as no frame has run in between.
        Assert.Equal(["on"], heard);
        cover.Hide(() => heard.Add("off"));
        game.Run(0.1f);
        // Still to be seen 0.1 s into the fade, and gone with its callback made at 0.5 s.
        Assert.True(cover.Background.Object.ActiveSelf);
        game.Run(0.4f);
        Assert.False(cover.Background.Object.ActiveSelf);
        Assert.Equal(["on", "off"], heard);
    }

    [Fact]
    public void A_greeting_comes_before_the_first_phase_and_goes()
    {
        using var game = new PhaseGame(greets: true);
        // The greeting was looked for by PhaseGame's constructor 0.3 s after the start, and B
        // followed while it ran on.
        Assert.Equal(["greeting", "B"], game.Seen);
        Assert.False(new ScreenReader(Stage.Of(game.Loop)).Shows("Gloomhold"));
    }
}
