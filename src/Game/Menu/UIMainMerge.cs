using Engine.Interface;
using Game.Hero;
using Game.Menu.Popups;
using Game.Toolkit.Events;
using Game.Toolkit.Windows;

namespace Game.Menu;

/// <summary>What lies over the merge board: above all the way into the next fight.</summary>
public sealed class UIMainMerge : UIWindowBase
{
    private bool _flag_heroIsPlayable;

    public Button FightButton { get; set; } = null!;
    public Label FightCaption { get; set; } = null!;

    public override void OnCreated()
    {
        FightButton.Clicked.Add(GoToFight);
        RegisterDataListener<HeroBattleWaveAmountData>(HandleBattleData);
    }

    // The menu closes this window once the fight is sure to come.
    private void GoToFight()
    {
        if (_flag_heroIsPlayable)
            EventAggregator.Invoke(new NextWaveRun());
        else
            PopupsService.ShowNotification("WARNING!", "Please, add a battle phase");
    }

    private void HandleBattleData(HeroBattleWaveAmountData data)
    {
        _flag_heroIsPlayable = data.IsPlayable;
        FightCaption.Text = data.IsPlayable ? $"BATTLE #{data.nextNrToBattle}" : "is not playable";
    }
}
