/*
 * Opens a skin window over the merge screen and carries its choices into the wardrobe and the
 * save. Initialize hands the window its list of skins and a set of callbacks, and ShowMenu later
 * only brings it up when OnShowTorsoMenu fires. Those callbacks read and write skin state through
 * CustomizeService, and the ones that change it save right away. ShowMenu also hides the merge
 * window and the player stats and turns tap feedback off, which OnClose turns back.
 */
using Engine.Composition;
using Game.Hero;
using Game.Kinds;
using Game.Menu.Backdrop;
using Game.Menu.Customize;
using Game.Profile.Saves;
using Toolkit.Windows;

namespace Game.Menu.Torso;

/// <summary>
/// Lets the player choose a skin for the hero right from the merge screen, in a window of its own. What he owns and wears
/// the wardrobe knows alone.
/// </summary>
public sealed class TorsoSelectorService(
    PlayerHero hero,
    TorsoMenuData torsoData,
    CustomizeService customizeService,
    SavesService savesService,
    BGTapFeedbacksModule tapFeedbacksModule
) : IInitializable, IDisposable
{
    private bool _isOver;

    public void Initialize()
    {
        Gloomhold.Services.OnShowTorsoMenu += ShowMenu;
        UIEvents.SendData(
            MainMenu.TorsoSelection,
            new TorsoButtonData(
                torsoData,
                OnEquip,
                GetRewardCount,
                CheckAvailablrSkin,
                GetCurrentSkin,
                OnShowReward,
                SetAvailableSkin,
                OnClose
            )
        );
    }

    public void Dispose()
    {
        _isOver = true;
        Gloomhold.Services.OnShowTorsoMenu -= ShowMenu;
    }

    public void ShowMenu()
    {
        // Conditions are checked before the window shows, so a skin whose condition has been met
        // by now can already appear as such.
        foreach (TorsoData skin in torsoData.Data)
            if (customizeService.TryGetItemData(skin.skinType, out IItemData? item))
                customizeService.CheckAutoConditions(item);
        UIEvents.HideWindow(MainMenu.MainMerge);
        UIEvents.ShowWindow(MainMenu.TorsoSelection);
        Gloomhold.Services.CallOnSetVisiblePlayerStats(false);
        tapFeedbacksModule.IsEnabled = false;
        hero.OnEndMove();
    }

    private void OnClose()
    {
        // The window outlives the menu by a moment. Then there is no merge screen to come back to.
        if (!_isOver)
            UIEvents.ShowWindow(MainMenu.MainMerge);
        Gloomhold.Services.CallOnSetVisiblePlayerStats(true);
        // From here on taps make the hero run again.
        tapFeedbacksModule.IsEnabled = true;
    }

    private bool OnEquip(BodySkinType skin)
    {
        if (!CheckAvailablrSkin(skin))
            return false;
        // The costumes service may be missing; the selection then still goes through and is saved,
        // just without anyone being told to put the item on or take it off.
        customizeService.TryGetService(typeof(BodySkinType), out IService? costumes);
        customizeService.TrySelectItem(
            skin,
            (item, state) =>
            {
                if (state.isEnabled)
                    costumes?.OnItemActivated(item);
                else
                    costumes?.OnItemDeactivated(item);
            }
        );
        savesService.SaveCachedData();
        return true;
    }

    private int GetRewardCount(BodySkinType skin) => StateOf(skin).adsWatchCount;

    private bool CheckAvailablrSkin(BodySkinType skin) => customizeService.IsUnlocked(skin);

    /// <summary>
    /// The first skin in list order that is both unlocked and enabled wins; with none, the result
    /// is the default value of BodySkinType.
    /// </summary>
    private BodySkinType GetCurrentSkin() =>
        torsoData
            .Data.Select(skin => skin.skinType)
            .FirstOrDefault(skin => StateOf(skin) is { isUnlocked: true, isEnabled: true });

    private void OnShowReward(BodySkinType skin)
    {
        // The raised count has to be written back under the runtime ID to be kept. A skin without
        // a record starts from the default state, so its first call stores 1.
        CustomizeService.ItemSaveData state = StateOf(skin);
        state.adsWatchCount++;
        customizeService.SetItemSaveData(CustomizeService.GetRuntimeID(skin), state);
        savesService.SaveCachedData();
    }

    private void SetAvailableSkin(BodySkinType skin)
    {
        // An unlocked skin returns early, which spares a needless save.
        if (CheckAvailablrSkin(skin))
            return;
        customizeService.SetUnlockState(skin, isUnlocked: true);
        savesService.SaveCachedData();
    }

    private CustomizeService.ItemSaveData StateOf(BodySkinType skin) =>
        customizeService.TryGetItemSaveData(CustomizeService.GetRuntimeID(skin), out CustomizeService.ItemSaveData state)
            ? state
            : default;
}
