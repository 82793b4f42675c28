using Game.Shell.Commands;
using Game.Shell.Popups;
using Toolkit.Utils;

namespace Game.Shell.DebugTools;

/// <summary>Shows notices one after the other, however many come at once. The first of them lets the screen calm down.</summary>
public sealed class Test_autoClaimQuestRewards : SingletonBehavior<Test_autoClaimQuestRewards>
{
    private const float FirstWait = 1.5f;
    private const float TimeOnScreen = 1;

    private LiniarCommandManager<Test_autoClaimQuestRewards>? _notices;

    public void ClaimQuestRewardsINFO(string text)
    {
        _notices ??= new("Notices", selfDestruct: false);
        if (_notices.GetCommandsCount() == 0)
            _notices.Add(new ActionCommand(static () => { }, FirstWait));
        _notices.Add(new ActionCommand(() => PopupsService.ShowAutoNotification(text, TimeOnScreen), TimeOnScreen));
    }
}
