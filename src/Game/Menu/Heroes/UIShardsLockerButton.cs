using Engine.Drawing;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks;
using Game.Menu.Heroes.ShardBtnStates;
using Toolkit.Animations;
using Toolkit.States;

namespace Game.Menu.Heroes;

/// <summary>Wins a hero for his shards. Until there are enough of them it shows how many are missing.</summary>
public sealed class UIShardsLockerButton : Component, IDisposable
{
    private BtnContext? _context;
    private StateMachineClass<UIShardsLockerButton, BtnContext>? _stateMachine;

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
        _context!.SetShardsData(shardsAvailable, shardsRequired, shardSprite);
    }

    public void Hide()
    {
        Begin();
        _stateMachine!.GotoState<Hiden>();
    }

    public void Dispose() => _stateMachine?.Dispose();

    protected override void WhenDestroyed() => Dispose();

    private void Begin()
    {
        if (_stateMachine is not null)
            return;
        _context = new BtnContext(this);
        _stateMachine = new StateMachineClass<UIShardsLockerButton, BtnContext>(this, _context);
        _stateMachine.GotoState<Hiden>();
        Object.Require<Button>().Clicked.Add(() => onClick?.Invoke(_stateMachine.IsCurrentState<Active>()));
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
