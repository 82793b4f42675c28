/*
 * Small functions for the tools' hotkeys, each a class that names its kind, describes itself and
 * does its work in Execute, with its services taken through the constructor. ShortCutsHandler
 * creates them and asks isDisabled before it calls Execute; Execute itself does not check. Those
 * that hand over a ready piece of data derive from AHotkeyable and pass on Data, which reads
 * DefaultData; the rest implement IHotkeyable directly.
 */
using Engine.Interface;
using Game.Kinds;
using Game.Menu.Backpack;
using Game.Menu.Customize;
using Game.Merge;
using Game.Modes.Floors.Run;
using Game.Profile.Saves;
using Game.Shell.DebugTools;
using Game.Shell.Mediation;
using Game.Shell.Tutorials;
using Toolkit.Events;
using Toolkit.Utils;
using Toolkit.Windows;

namespace Game.Tools.HotKeys;

/// <summary>Only the flight to the styles' tabs: the player gets nothing.</summary>
internal sealed class SimulateTokensFly(CurrenciesService currencies, DataProvider<ItemComplectsService> styles) : IHotkeyable
{
    private const int _tokensAmount = 10;

    /// <summary>
    /// Filtered once from the whole enum, so a new currency that IsToken accepts can fly without a
    /// change here.
    /// </summary>
    private static readonly CurrencyType[] s_tokens = [.. Enum.GetValues<CurrencyType>().Where(type => type.IsToken())];

    public HotFunctionType FuncType => HotFunctionType.SimulateTokensFly;
    public string Description =>
        $"Симуляция начисления {_tokensAmount} рандомных токенов. (Визуализация полета, кол-во токенов не увеличит)";
    public bool isDisabled => false;

    public void Execute()
    {
        for (int i = 0; i < _tokensAmount; i++)
        {
            // Drawn anew on each turn, so one token may come up several times. A token whose tab
            // isn't found is skipped, or all are if there are no styles yet, so fewer than ten may
            // fly.
            CurrencyType type = s_tokens.GetOneRandom();
            if (styles.Value is { } tabs && tabs.TryGetTab(type, out Rect? tab))
                UIEvents.SendData(MainMenu.DefaultOverlay, new BackpackItemData(currencies.GetIcon(type), -1, tab));
        }
    }
}

internal sealed class TutorialDisable(TutorialsService tutorials) : IHotkeyable
{
    public HotFunctionType FuncType => HotFunctionType.TutorialDisable;
    public string Description => "Включить/Отключить секвенцию туториалов.";
    public bool isDisabled => false;

    public void Execute()
    {
        // The running tutorials are the switch's only state: one active linear tutorial is enough
        // to close them all, and with none active they are loaded.
        if (tutorials.IsAnyLinearTutorialActive())
            tutorials.CloseAllLinearTutorials();
        else
            tutorials.LoadLinearTutorials();
    }
}

internal sealed class GiveMeMoney(CurrenciesService currencies) : AHotkeyable<CurrencyPack>
{
    public override CurrencyPack DefaultData => new(CurrencyType.GameSoft, 1000);
    public override HotFunctionType FuncType => HotFunctionType.GiveMeMoney;
    public override string Description => "Начислит заданную валюту";

    /// <summary>
    /// Data reads DefaultData, so each run transfers 1000 GameSoft.
    /// </summary>
    public override void Execute() => currencies.Transfer(Data);
}

internal sealed class WinWithBodySkin : AHotkeyable<BodySkinData>
{
    public override BodySkinData DefaultData => new(BodySkinType.Venom);
    public override HotFunctionType FuncType => HotFunctionType.WinWithBodySkin;
    public override string Description => "Досрочная победа с наградой bodySkin";

    /// <summary>
    /// Nothing here ends the battle: the skin goes out as an event, and what follows is up to
    /// whoever listens for BodySkinData.
    /// </summary>
    public override void Execute() => EventAggregator.Invoke(Data);
}

internal sealed class WinWithCustomPet : AHotkeyable<PetData>
{
    public override PetData DefaultData => new(PetType.Pochita, LoadFrom: 50, LoadTo: 100);
    public override HotFunctionType FuncType => HotFunctionType.WinWithCustomPet;
    public override string Description => "Досрочная победа с наградой питомец";

    /// <summary>
    /// Works as WinWithBodySkin does, but the event is told apart by its type, PetData, and also
    /// carries the range from 50 to 100.
    /// </summary>
    public override void Execute() => EventAggregator.Invoke(Data);
}

/// <summary>Reads the records that are only there to try saving with.</summary>
internal sealed class SaveCall(SavesServiceV2 records) : IHotkeyable
{
    public HotFunctionType FuncType => HotFunctionType.SaveTest;
    public string Description => "Запишет текущий прогресс игрока (test)";
    /// <summary>
    /// Makes ShortCutsHandler log a line instead of calling Execute, and adds "( in development )"
    /// to the description.
    /// </summary>
    public bool isDisabled => true;

    public void Execute()
    {
        records.GetDataOrDefault<ExampleSave_test1>();
        records.GetDataOrDefault<ExampleSave_test2>();
    }
}

internal sealed class UnlockAllPets(CustomizeService wardrobe) : IHotkeyable
{
    public HotFunctionType FuncType => HotFunctionType.UnlockAllPets;
    public string Description => "Разблокирует всех питомцев";
    public bool isDisabled => false;

    public void Execute()
    {
        // Goes by the enum, so a pet added to PetType is unlocked too.
        foreach (PetType pet in Enum.GetValues<PetType>())
            wardrobe.SetUnlockState(pet, isUnlocked: true);
        // Sent once, after the loop, so that the menus reload when the last pet is already
        // unlocked.
        EventAggregator.Invoke(new ReloadMainMenusData());
    }
}

internal sealed class InterstitialShow : IHotkeyable
{
    public HotFunctionType FuncType => HotFunctionType.InterstitialShow;
    public string Description => "Вызов инта";
    public bool isDisabled => false;

    public void Execute() => AdsManager.showInterstitial("editor test");
}
