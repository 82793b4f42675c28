/*
 * Checks that AssignDataToMainMenu carries locks, unlock conditions and disabled functions from
 * CustomPhases over to the menu found among its Levels.
 */
using Game.Profile.Records;
using Game.Shell.Phases;

namespace Game.Tests.Shell.Phases;

public sealed class MenuLockTests
{
    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 0)]
    public void Only_what_is_locked_has_to_be_earned(bool isLocked, int wins)
    {
        var menu = new MainMenuOneHeroGridsData();
        // Set beforehand so that the unlocked case proves something: the 9 must give way to 0, not
        // merely stay untouched. When locked it becomes 3.
        menu.PVPUnlock.WinAmount = 9;
        new CustomPhases
        {
            LockPVP = isLocked,
            UnlockPvpConditions = new WinLoseCounterData { WinAmount = 3 },
            LockHeroSelector = isLocked,
            UnlockHeroSelectorConditions = new WinLoseCommonCounterData { PvpBattle = new WinLoseCounterData { WinAmount = 3 } },
            DisableMerge = true,
            Levels = [menu],
        }.AssignDataToMainMenu();
        Assert.Equal((isLocked, isLocked), (menu.LockedFunctions.LockPVP, menu.LockedFunctions.LockHeroesSelector));
        Assert.Equal((wins, wins), (menu.PVPUnlock.WinAmount, menu.HeroesSelectorUnlock.PvpBattle.WinAmount));
        // DisableMerge alone was set, so the PVP tag must stay off.
        Assert.Equal((true, false), (menu.DisabledTags.Merge, menu.DisabledTags.PVP));
    }
}
