using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Menu.Heroes.ShardBtnStates;
using Toolkit.Animations;
using Toolkit.States;

namespace Game.Menu.Heroes;

/// <summary>Wins a hero for his shards. Until there are enough of them it shows how many are missing.</summary>
public sealed class UIShardsLockerButton : StateMachineScene<UIShardsLockerButton, BtnContext>
{
    /// <summary>Whether there are enough shards.</summary>
    public Action<bool>? onClick { get; set; }
    public PanelLook BtnActiveLook { get; set; } = Style.Main;
    public PanelLook BtnDeactiveLook { get; set; } = Style.Tool;
    public Image ShardImg { get; set; } = null!;
    public Label ShardTField { get; set; } = null!;

    /// <summary>How much of the price there is.</summary>
    public Slider Bar { get; set; } = null!;
    public CoroutineAnimation Breath { get; set; } = null!;

    public void Show(int shardsAvailable, int shardsRequired, Surface? shardSprite)
    {
        Begin();
        DefaultContext!.SetShardsData(shardsAvailable, shardsRequired, shardSprite);
    }

    public void Hide()
    {
        Begin();
        StateMachine.GotoState<Hiden>();
    }

    private void Begin()
    {
        if (IsStateMachineInited)
            return;
        InitializeStateMachine(new BtnContext(this));
        StateMachine.GotoState<Hiden>();
        Object.Require<Button>().Clicked.Add(() => onClick?.Invoke(StateMachine.IsCurrentState<Active>()));
    }
}

public sealed class BtnContext(UIShardsLockerButton button)
{
    /// <summary>The current state answers how many shards there are, and how many are needed.</summary>
    public Action<int, int>? onUpdate_shards { get; set; }

    public void SetShardsData(int available, int required, Surface? sprite)
    {
        button.ShardImg.Object.ActiveSelf = sprite is not null;
        if (sprite is not null)
            button.ShardImg.Surface = sprite;
        button.ShardTField.Text = $"{available}/{required}";
        button.Bar.SetSilently(required > 0 ? Math.Clamp((float)available / required, 0, 1) : 1);
        onUpdate_shards?.Invoke(available, required);
    }
}
