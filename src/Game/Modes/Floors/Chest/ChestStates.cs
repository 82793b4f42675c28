/*
 * Runs a chest from the first tap to the moment its content is shown. AChestState turns clicks of
 * the chest button into a flag that coroutines wait on. SetupAndTapReveal resets the window, puts
 * up the chest, plays one step for each entry in the reward's Taps, waits for one more tap to open
 * it and then goes to the state for the reward's type. The context carries the reward and the
 * chest object over to that next state.
 */
using System.Collections;
using Engine.Scenes;
using Game.Kinds;
using Game.Looks.Sounds;
using Toolkit.States;

namespace Game.Modes.Floors.Chest;

/// <summary>
/// A derived state that overrides Enter or Exit must call the base, or WaitForTap never ends or the
/// handler stays subscribed.
/// </summary>
public abstract class AChestState : StateBase<CasinoChestWindow, CasChestWindowContext>
{
    private bool _isTapped;

    protected GameSounds? Sounds => Owner.Loop.TryGet<GameSounds>();

    public override void Enter() => Context.MagicTapButton.OnClick += Tap;

    public override void Exit() => Context.MagicTapButton.OnClick -= Tap;

    /// <summary>
    /// Clears the flag first, so only a click raised after the wait began counts. A tap during a
    /// lock is not lost, since MagicButton holds it back and raises OnClick later.
    /// </summary>
    protected IEnumerator WaitForTap()
    {
        _isTapped = false;
        while (!_isTapped)
            yield return null;
    }

    private void Tap() => _isTapped = true;
}

/// <summary>The window is closed.</summary>
public sealed class Waiting : AChestState;

/// <summary>Tap by tap the chest turns out to be worth more, or not; then it opens.</summary>
public sealed class SetupAndTapReveal : AChestState
{
    private const float ChestSize = 2.1f;

    // From one lucky tap to the next.
    private static readonly int[] s_halfTones = [0, 4, 7, 12];

    public override void Enter()
    {
        base.Enter();
        RunEnumerator(Reveal());
    }

    private IEnumerator Reveal()
    {
        ARewardData reward = Context.RewardData;
        Owner.WorldContainer!.LesAggregator.Invoke(BgUpdateType.Reset);
        Context.RewardManagerInfo.Reset();
        Context.AdOfferBtnsManager.Deactivate();
        Context.TapsManager.Object.ActiveSelf = true;
        Context.TapsManager.Build(reward.Taps.Count);
        SceneObject place = Owner.Object.Scene!.Create("Chest place");
        Owner.Put(place, ChestSize, turn: -12);
        // Kept in the context because the reward state later shrinks the chest away by scaling its
        // parent, the place made above.
        CasinoChestObject chest = Context.CasChestObj_instance = place.AddChild("Chest").Add<CasinoChestObject>();
        chest.ResetChest();

        Context.MagicTapButton.ShowStateName(MagicButtonStates.FortuneTap);
        int stars = 0;
        for (int tap = 0; tap < reward.Taps.Count; tap++)
        {
            yield return WaitForTap();
            chest.OnAnyTap();
            // No lock after the last tap: the button turns to opening the chest at once.
            if (tap < reward.Taps.Count - 1)
                Context.MagicTapButton.DisableForAWhile(Context.Delay_tapNextChestUpgrade);
            bool isLucky = reward.Taps[tap];
            // Only lucky taps move up the scale: the first plays 0, the second 4 half tones
            // higher. The table has four steps, so Taps may hold at most four lucky ones.
            Sounds?.Play(
                isLucky ? Effect.Chosen : Effect.ChestKnock,
                pitch: GameSounds.Higher(isLucky ? s_halfTones[stars++] : 0)
            );
            if (isLucky)
                Context.RewardManagerInfo.ShowNextStar();
            chest.OnTap(isLucky, Owner.WorldContainer.LesAggregator);
            if (isLucky)
                chest.UpgradeChestMaterials();
            Context.TapsManager.OnTap();
        }

        Context.MagicTapButton.ShowStateName(MagicButtonStates.OpenChest);
        yield return WaitForTap();
        chest.OpenChest();
        Sounds?.Play(Effect.ChestOpen);
        Context.MagicTapButton.DisableForAWhile(Context.Delay_afterChestOpenInvoke);
        yield return new WaitRealSeconds(Context.Delay_afterChestOpenInvoke);
        Context.TapsManager.Object.ActiveSelf = false;
        switch (reward.RewardType)
        {
            case RewardsType.BodyItem:
                GotoState<ShowReward_BodyItem>();
                break;
            case RewardsType.BodySkin:
                GotoState<ShowReward_BodySkin>();
                break;
            case RewardsType.Pet:
                GotoState<ShowReward_Pet>();
                break;
            // Takes gold and also RewardsType.None.
            default:
                GotoState<ShowReward_Gold>();
                break;
        }
    }
}
