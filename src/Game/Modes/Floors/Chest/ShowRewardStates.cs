/*
 * Shows what came out of the chest and lets the player take it or ask for more. On entering,
 * ARewardable shrinks the chest, has the derived state make its thing and tell its words, then
 * either opens an offer or waits for a tap that closes the window. The derived states supply
 * MakeThing and, where needed, Tell and TryOfferMore. All of them read Context.RewardData, so
 * replacing it and calling ShowThing and Tell again refreshes the view. An accepted offer leads
 * through a rewarded advertisement to the derived state's own reward action.
 */
using System.Collections;
using System.Numerics;
using Engine.Diagnostics;
using Engine.Interface;
using Engine.Motion;
using Engine.Scenes;
using Engine.Sculpting;
using Game.Battle.Views;
using Game.Hero;
using Game.Hero.Catalogue;
using Game.Kinds;
using Game.Looks;
using Game.Menu.Customize;
using Game.Merge.Shows;
using Game.Profile.Records;
using Game.Shell.Mediation;
using Game.Shell.Popups;

namespace Game.Modes.Floors.Chest;

/// <summary>What was in the chest takes its place, until the player has seen enough.</summary>
public abstract class ARewardable : AChestState
{
    private const float RiseTime = 0.5f;

    /// <summary>The chest stays until what jumps out of it can be seen.</summary>
    private const float ChestLeavesAfter = 0.3f;
    private const float ChestLeaves = 0.3f;
    private const float Jump = 1.1f;

    /// <summary>
    /// Holder of the thing now on show, which ShowThing replaces. Exit only lets go of it and does
    /// not destroy it.
    /// </summary>
    private SceneObject? _place;

    public override void Enter()
    {
        base.Enter();
        // Scales the chest's place, the parent, so the chest is gone 0.3 + 0.3 = 0.6 seconds after
        // entering.
        Context
            .CasChestObj_instance?.Object.Parent!.Transform.ScaleTo(0, ChestLeaves)
            .With(Ease.InBack)
            .After(ChestLeavesAfter)
            .InRealTime();
        ShowThing();
        Tell();
        // True means that the offer's callback now decides how things go on; starting the wait as
        // well would bring back the chest button on top of the offer.
        if (!TryOfferMore())
            RunEnumerator(WaitTapToClose());
    }

    public override void Exit()
    {
        base.Exit();
        Context.AdOfferBtnsManager.Deactivate();
        _place = null;
    }

    /// <summary>The player may have gone on while something was on its way.</summary>
    private bool IsShown => Owner.Shows(this);

    /// <summary>
    /// Also called while a thing is on show, after an upgrade; the old one is destroyed first. If
    /// MakeThing gives null, the place stays empty.
    /// </summary>
    protected void ShowThing()
    {
        if (!IsShown)
            return;
        _place?.Destroy();
        _place = null;
        if (MakeThing() is not { } thing)
            return;
        _place = Owner.Object.Scene!.Create("Reward");
        Owner.Put(_place, 1);
        // The thing keeps its own local position and size, now relative to the place, so the
        // animations below move the place and leave the thing's own pose alone.
        thing.SetParent(_place, keepWorld: false);
        _place.Transform.LocalScale = new Vector3(0.2f);
        _place.Transform.ScaleTo(1, RiseTime).With(Ease.OutBack).InRealTime();
        // Held in a local because _place may be null or another object by the time the first half
        // of the jump is done.
        Transform jumping = _place.Transform;
        // Read after Put, so that the jump comes down where Put has set the place.
        Vector3 ground = jumping.LocalPosition;
        jumping
            .MoveLocalTo(ground + Jump * Vector3.UnitY, RiseTime / 2)
            .With(Ease.OutQuad)
            .InRealTime()
            .WhenDone(() => jumping.MoveLocalTo(ground, RiseTime / 2).With(Ease.InQuad).InRealTime());
    }

    /// <summary>False where there is nothing to choose.</summary>
    protected virtual bool TryOfferMore() => false;

    /// <summary>More for an advertisement, or as it is. One that is broken off leaves the choice open.</summary>
    protected void AdOffer<T>(ARewardAdMultiplier<T> reward, double multiplier, double declineOfferValue, Action rewardAction)
    {
        // The offer stands where the chest button is, so that button goes first.
        Context.MagicTapButton.ShowStateName(MagicButtonStates.NoMagicButton);
        Context.AdOfferBtnsManager.Activate(
            reward.BtnMess_accept,
            reward.BtnMess_decline,
            reward.BtnMess_pointer,
            multiplier,
            declineOfferValue,
            isAccepted =>
            {
                // Declining closes the window. Accepting shows the advertisement if one is
                // available; otherwise the player is told so and the same offer opens again.
                if (!isAccepted)
                    Owner.CloseWindow();
                else if (AdsManager.isRewardedAvailable(AdConstants.MULTIPLY_CASINO_EARN))
                    AdsManager.showRewarded(AdConstants.MULTIPLY_CASINO_EARN, Follow);
                else
                {
                    Owner.Popups.TellNotReady();
                    AdOffer(reward, multiplier, declineOfferValue, rewardAction);
                }
            }
        );

        void Follow(bool isEarned)
        {
            // What was earned is given even if the window has gone.
            if (isEarned)
                rewardAction();
            if (!IsShown)
                return;
            // After a reward only closing is left, so it can't be multiplied twice. Without one,
            // the same offer returns.
            if (isEarned)
                RunEnumerator(WaitTapToClose());
            else
                AdOffer(reward, multiplier, declineOfferValue, rewardAction);
        }
    }

    /// <summary>None if there is nothing to be seen.</summary>
    protected abstract SceneObject? MakeThing();

    /// <summary>
    /// Both zeros keep level and value hidden, leaving the name alone.
    /// </summary>
    protected virtual void Tell() => Context.RewardManagerInfo.ShowRewardInfo(Context.RewardData.Name, 0, 0);

    protected SceneObject NewThing(float size, float height = 0)
    {
        SceneObject thing = Owner.Object.Scene!.Create("Thing");
        thing.Transform.SetLocal(new Vector3(0, height, 0), Quaternion.Identity, new Vector3(size));
        return thing;
    }

    /// <summary>
    /// ShowStateName brings back the button that an offer may have hidden, and drops a tap made
    /// before it said this.
    /// </summary>
    private IEnumerator WaitTapToClose()
    {
        Context.MagicTapButton.ShowStateName(MagicButtonStates.CloseWindow);
        yield return WaitForTap();
        Owner.CloseWindow();
    }
}

public sealed class ShowReward_Gold : ARewardable
{
    private static readonly Vector3[] s_heap =
    [
        new(0, 0.95f, 0.2f),
        new(-0.95f, 0.7f, -0.2f),
        new(0.95f, 0.7f, -0.2f),
        new(0, 1.9f, -0.3f),
    ];

    protected override SceneObject MakeThing()
    {
        SceneObject heap = NewThing(0.9f);
        // Turns each coin a little differently: i = 0 gets a yaw of -0.35 and a roll of -0.2, i =
        // 1 stands straight, i = 3 gets 0.7 and 0.4.
        for (int i = 0; i < s_heap.Length; i++)
        {
            SceneObject coin = heap.AddChild("Coin");
            coin.Transform.SetLocal(
                s_heap[i],
                Quaternion.CreateFromYawPitchRoll(0.35f * (i - 1), 0, 0.2f * (i - 1)),
                new Vector3(1.5f)
            );
            coin.Add<Furnishing>(gold => gold.Model = new ModelKey("coin"));
        }
        return heap;
    }

    /// <summary>
    /// Without a GoldReward nothing is written, and the labels stay hidden since the reset.
    /// </summary>
    protected override void Tell()
    {
        if (Context.RewardData is GoldReward gold)
            Context.RewardManagerInfo.ShowRewardInfo(gold.Name, 0, gold.RewardCurrencyPack.amount);
    }

    protected override bool TryOfferMore()
    {
        // A multiplier of 1 or less would add nothing, so there is no offer.
        if (Context.RewardData is not GoldReward { UseAdMultiplier: true, Multiplier: > 1 } gold)
            return false;
        CurrencyPack pack = gold.RewardCurrencyPack;
        AdOffer(gold, gold.Multiplier, pack.amount, Multiply);
        return true;

        // Owes only what comes on top of the pack. For 100 gold and a multiplier of 2.5 that is
        // 150, while the label shows the total of 250.
        void Multiply()
        {
            // Paid together with the rest of the run.
            Owner.Currencies.Owe([pack with { amount = Math.Ceiling(pack.amount * (gold.Multiplier - 1)) }]);
            double more = Math.Ceiling(pack.amount * gold.Multiplier);
            // Counts up from the plain amount, which Tell left as the last value. The routine
            // belongs to the info component and not to this state.
            Context.RewardManagerInfo.StartRoutine(Context.RewardManagerInfo.ShowRewardInfoRunning(gold.Name, 0, more));
        }
    }
}

public sealed class ShowReward_BodyItem : ARewardable
{
    private const float Size = 2;

    /// <summary>
    /// Null if the reward holds no part or the catalogue can't read its type and level.
    /// </summary>
    protected override SceneObject? MakeThing()
    {
        if (
            Context.RewardData is not BodyItem { ItemBody: { } part }
            || !Owner.BodyPart_ItemsData.TryRead(part.Type, part.Level, out ItemData item, out _)
        )
            return null;
        SceneObject figure = PartFigures.Make(Owner.Object.Scene!, item);
        figure.Transform.SetLocal(new Vector3(0, 0.3f, 0), Quaternion.Identity, new Vector3(Size));
        return figure;
    }

    /// <summary>
    /// Levels are counted from 0 inside and from 1 for the player: level 0 is shown as 1.
    /// </summary>
    protected override void Tell()
    {
        if (Context.RewardData is BodyItem part)
            Context.RewardManagerInfo.ShowRewardInfo(part.Name, part.ItemBody.Level + 1, 0);
    }

    /// <summary>
    /// Offers only if the catalogue has the same part one level higher; a part at the top level is
    /// simply taken.
    /// </summary>
    protected override bool TryOfferMore()
    {
        if (
            Context.RewardData is not BodyItem { UseAdMultiplier: true } reward
            || !Owner.BodyPart_ItemsData.TryRead(reward.ItemBody.Type, reward.ItemBody.Level + 1, out ItemData better, out _)
        )
            return false;
        // The multiplier only goes to the offer's text. Whatever it is, Upgrade raises the part by
        // one level.
        AdOffer(reward, reward.Multiplier, declineOfferValue: 1, () => Upgrade(reward, better));
        return true;
    }

    /// <summary>The part that waits for its place on the board makes way for one a level higher.</summary>
    private void Upgrade(BodyItem reward, ItemData better)
    {
        (PartType type, int level) = (reward.ItemBody.Type, reward.ItemBody.Level);
        HeroesProgression heroes = Owner.Saves.ActualData.SurvivorData.Heroes;
        // Leaves before anything is changed: without a board, both the record and the shown part
        // stay as they are.
        if (!heroes.TryGetGridSaveForCurrentHero(type.ToComplectType(), out GridSave? board))
        {
            Log.Error($"No grid save get for current hero (on try to reward body item -{type}, level {level + 2})");
            return;
        }
        // Looks for the part by type and level and removes one match at most, even if several are
        // alike. If none waits any more, the higher one is added all the same.
        int waiting = board.ReservItems.FindIndex(item => item.type == type && item.level == level);
        if (waiting >= 0)
            board.ReservItems.RemoveAt(waiting);
        board.ReservItems.Add(new(type, level + 1, 0));
        Owner.Saves.SaveCachedData();
        // ShowThing and Tell read the reward from the context, so it has to be replaced before
        // they run.
        Context.RewardData = reward with { ItemBody = better.Item!.Value! };
        ShowThing();
        Tell();
    }
}

/// <summary>The hero models it.</summary>
public sealed class ShowReward_BodySkin : ARewardable
{
    protected override SceneObject? MakeThing()
    {
        if (Context.RewardData is not BodySkin skin)
            return null;
        // The skin goes on a hero made for this show; nothing is written to the record here.
        PlayerHero hero = Owner.HeroBuilderService.CreateFakeHero(Owner.HeroService.ActiveHeroType).Value;
        hero.BodyConstructor?.SetBodySkin(skin.BodySkinReward);
        hero.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, new Vector3(1.15f));
        return hero.Object;
    }
}

public sealed class ShowReward_Pet : ARewardable
{
    /// <summary>
    /// Comparing with true also covers a missing PetsService, as null is not true. An unknown pet
    /// or one without a template gives null too, and then only the name is shown.
    /// </summary>
    protected override SceneObject? MakeThing()
    {
        if (
            Context.RewardData is not Pet reward
            || Owner.PetsService?.RootService.TryGetItemData(reward.PetType, out IItemData? item) != true
            || item is not PetItemData { prefab.Object.Template: { } template }
        )
            return null;
        EntityView pet = template.Create(Owner.Object.Scene!).Require<EntityView>();
        pet.Object.Add<RoomToHop>();
        pet.Animator?.SetBool("celebrate", true);
        return pet.Object;
    }

    /// <summary>Pets are made as large as they are in battle; one with a crown has to fit under the stars, or into a wide window.</summary>
    private sealed class RoomToHop : ShapeFollower
    {
        /// <summary>
        /// Sets the pet's pose within its place, so it doesn't disturb the rise and jump, which
        /// move the place: at the start the pet measures 0.2 * 0.5 = 0.1 in a tall window.
        /// </summary>
        protected override void Fit(Stage stage)
        {
            (float size, float height) = stage.IsWide ? (0.4f, -0.3f) : (0.5f, 0);
            Transform.SetLocal(new Vector3(0, height, 0), Quaternion.Identity, new Vector3(size));
        }
    }
}
