using Engine.Composition;
using Game.Hero;
using Game.Kinds;
using Game.Menu.Backdrop;
using Toolkit.Windows;

namespace Game.Menu.Torso;

/// <summary>Lets the player choose a skin for the hero in a window of its own, in place of the merge screen.</summary>
public sealed class TorsoSelectorService(PlayerHero hero, TorsoMenuData torsoData, BGTapFeedbacksModule tapFeedbacksModule)
    : IInitializable
{
    /// <summary>What the player has. The record has no place for it yet: until somebody brings one, no skin can be had.</summary>
    public Data? SaveData { get; set; }

    public void Initialize() =>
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

    public void ShowMenu()
    {
        UIEvents.HideWindow(MainMenu.MainMerge);
        UIEvents.ShowWindow(MainMenu.TorsoSelection);
        Gloomhold.Services.CallOnSetVisiblePlayerStats(false);
        tapFeedbacksModule.IsEnabled = false;
        hero.OnEndMove();
    }

    private void OnClose()
    {
        UIEvents.ShowWindow(MainMenu.MainMerge);
        Gloomhold.Services.CallOnSetVisiblePlayerStats(true);
        // From here on taps make the hero run again.
        tapFeedbacksModule.IsEnabled = true;
    }

    private bool OnEquip(BodySkinType skin)
    {
        if (SaveData is not { } saved || !saved.IsSkinAvailable(skin) || hero.BodyConstructor is not { } body)
            return false;
        body.SetBodySkin(skin);
        saved.currentSkin = skin;
        return true;
    }

    private int GetRewardCount(BodySkinType skin) => SaveData?.GetAdWatchCount(skin) ?? 0;

    private bool CheckAvailablrSkin(BodySkinType skin) => SaveData?.IsSkinAvailable(skin) == true;

    private BodySkinType GetCurrentSkin() => SaveData?.currentSkin ?? BodySkinType.None;

    private void OnShowReward(BodySkinType skin) => SaveData?.AddWatchAdToSkin(skin);

    private void SetAvailableSkin(BodySkinType skin) => SaveData?.AddAvailableSkin(skin);

    /// <summary>The skins that the player has, and how far the others are.</summary>
    public sealed class Data
    {
        public HashSet<BodySkinType> availableSkins { get; set; } = [];
        public Dictionary<BodySkinType, int> skinToAdWatchCount { get; set; } = [];
        public BodySkinType? currentSkin { get; set; }

        /// <summary>Mends what a stored file lacks.</summary>
        public void Validate()
        {
            availableSkins ??= [];
            skinToAdWatchCount ??= [];
        }

        public void AddAvailableSkin(BodySkinType skin) => availableSkins.Add(skin);

        public bool IsSkinAvailable(BodySkinType skin) => availableSkins.Contains(skin);

        public int GetAdWatchCount(BodySkinType skin) => skinToAdWatchCount.GetValueOrDefault(skin);

        public void AddWatchAdToSkin(BodySkinType skin) => skinToAdWatchCount[skin] = GetAdWatchCount(skin) + 1;
    }
}
