using Engine.Composition;
using Game.Shell.Commands;
using Game.Shell.Mediation;
using Game.Shell.Popups;
using Toolkit.States;
using Toolkit.Utils;

namespace Game.Menu.QuietWhile;

/// <summary>What the states of the break share.</summary>
public sealed class ContextData
{
    public int IntsAmountToLaunchPause { get; init; }

    /// <summary>In seconds.</summary>
    public float TimePauseAmount { get; init; }
    public TimeProvider Time { get; init; } = TimeProvider.System;
}

/// <summary>Counts the advertisements of the whole game, and sees to the breaks from them. It begins anew with the program.</summary>
public sealed class InterstitialPauseableService : ITickable, IDisposable
{
    private readonly StateMachineClass<InterstitialPauseableService, ContextData> _machine;
    private readonly DataProvider<MenuQueue>? _menu;

    public InterstitialPauseableService(
        InterstitialPauseableAsset asset,
        PopupsService popups,
        TimeProvider? time = null,
        DataProvider<MenuQueue>? menu = null
    )
    {
        (PopupService, _menu) = (popups, menu);
        var context = new ContextData
        {
            IntsAmountToLaunchPause = asset.AmountIntsToPause,
            TimePauseAmount = asset.SecondsPause,
            Time = time ?? TimeProvider.System,
        };
        _machine = new(this, context);
        _machine.GotoState<UnpausedInts>();
        _menu?.OnValueChanged += QueueUp;
    }

    public PopupsService PopupService { get; }

    /// <summary>Asks the player as soon as the menu has a quiet moment for it.</summary>
    internal Action? Question { get; set; }

    public void Tick() => _machine.DoUpdate();

    public void Dispose()
    {
        _menu?.OnValueChanged -= QueueUp;
        _machine.Dispose();
        // Whatever comes after this game must not be silent for it.
        AdsManager.SkipInterstitials_timeable = false;
    }

    private void QueueUp(MenuQueue? queue) =>
        queue?.Add(new(MenuTurn.Reward, () => Question is not null, Ask) { Repeats = true });

    private void Ask()
    {
        Action? question = Question;
        Question = null;
        question?.Invoke();
    }
}
