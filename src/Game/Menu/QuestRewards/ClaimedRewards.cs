/*
 * Lists claimed rewards on a panel and reveals them one by one. ShowRewards fills the items hidden
 * and starts Reveal, which shows one after each delay and only then lets a tap close the panel.
 * Hide stops the routine, so closing early leaves no reveal running.
 */
using System.Collections;
using Engine.Interface;
using Engine.Scenes;
using Game.Looks.Sounds;
using Toolkit.Animations;

namespace Game.Menu.QuestRewards;

/// <summary>Shows what was claimed, one thing after the other, and then waits for a tap.</summary>
public sealed class ClaimedRewards : Component
{
    private const float DelayBetweenItems = 0.2f;

    private readonly List<RewardItem> _rewardItems = [];
    private bool _initialized;

    /// <summary>As large as the panel.</summary>
    public Button CloseBtn { get; set; } = null!;
    public Rect ContentContainer { get; set; } = null!;

    /// <summary>Where a part goes to: on a full board it isn't to be found yet.</summary>
    public Label WayOfParts { get; set; } = null!;
    public SceneObject TapToCloseMessGO { get; set; } = null!;
    public CoroutineAnimation TapToClosePulse { get; set; } = null!;

    public void ShowRewards(IReadOnlyList<RewardItemData> items, int multiplier, bool mustWait)
    {
        // ShowRewards can run many times, but a second subscription would call Hide twice for one
        // tap.
        if (!_initialized)
            CloseBtn.Clicked.Add(Hide);
        _initialized = true;
        Object.ActiveSelf = true;
        ActivateTapToClose(false);
        WayOfParts.Object.ActiveSelf = items.Any(static item => item.Level >= 0);
        WayOfParts.Text = mustWait ? "On your board as soon as there is room" : "On your board";
        // The whole list is repeated, not each item: coin and part with a multiplier of 3 give six
        // entries, coin, part, coin, part, coin, part.
        RewardItemData[] all = [.. Enumerable.Repeat(items, multiplier).SelectMany(round => round)];
        RewardItem.Fill(_rewardItems, ContentContainer.Object, all, isShown: false);
        StartRoutine(Reveal(all.Length));
    }

    public void Hide()
    {
        StopRoutines();
        Object.ActiveSelf = false;
    }

    public void ActivateTapToClose(bool isActive)
    {
        CloseBtn.Interactable = TapToCloseMessGO.ActiveSelf = isActive;
        if (isActive)
            TapToClosePulse.Play();
        else
            TapToClosePulse.Pause();
    }

    private IEnumerator Reveal(int count)
    {
        for (int i = 0; i < count; i++)
        {
            _rewardItems[i].Show(bodyShake: true);
            Loop.TryGet<GameSounds>()?.Play(Effect.Coin);
            // Real time lets the items go on appearing while the game's clock stands still.
            yield return new WaitRealSeconds(DelayBetweenItems);
        }
        ActivateTapToClose(true);
    }
}
