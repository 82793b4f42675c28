using Game.Kinds;
using Game.Merge;
using Game.Merge.Board;
using Game.Shell.Tutorials;

namespace Game.Menu.Lessons;

/// <summary>A new player buys a part, puts it on and goes to fight.</summary>
public sealed class UI_FirstEnter_1 : MenuLesson
{
    protected override void Begin() => StateMachine.GotoState<ClaimHero>();

    public sealed class ClaimHero : Step<BuyPart>
    {
        protected override int StepIndex => 0;

        protected override void OnExecute()
        {
            if (Context.IsMergeTab)
                GoToDefaultNextState();
        }
    }

    public sealed class BuyPart : Step<EquipPart>
    {
        protected override int StepIndex => 1;

        protected override void OnEnter()
        {
            // A part that introduced itself would talk over the lesson.
            Context.service_Saves.ActualData.SurvivorData.MetaData.TryUnlockPart(Context.targetPartType);
            HelpWhoHasNothing();
        }

        protected override void OnExecute()
        {
            if (Context.service_MergeGrid.PlayerHaveAtLeastOneItemOnGrid())
                GoToDefaultNextState();
            else if (HasMadeBetterPart)
                GotoState<GoToBattle>();
            else if (Context.CanBuyPart && Context.IsOwnBoard)
                Context.PointOut(TutorialConstants.Names.InMenuBodyPartBuyButton);
        }

        /// <summary>The game was closed after that.</summary>
        private bool HasMadeBetterPart =>
            Context.service_MergeGrid.GetSlotCellByItemType(Context.targetPartType)?.Item is { Level: > 0 };

        /// <summary>The price of one part, for who has nothing at all: no money, no part, and nothing made of one.</summary>
        private void HelpWhoHasNothing()
        {
            CurrencyPack price = Context.service_GameEconomy.GetNextPartCost(isMeta: true);
            if (
                !Context.service_Currencies.HasBalance(price)
                && !Context.service_MergeGrid.PlayerHaveAtLeastOneItemOnGrid()
                && !HasMadeBetterPart
            )
                Context.service_Currencies.Transfer(price);
        }
    }

    public sealed class EquipPart : Step<GoToBattle>
    {
        private BodyItem? _worn;
        private int _wornLevel;

        protected override int StepIndex => 2;

        protected override void OnEnter()
        {
            _worn = Slot?.Item;
            _wornLevel = _worn?.Level ?? -1;
        }

        protected override void OnExecute()
        {
            // Whoever looks at a closed style has not gone past it.
            if (!Context.IsOwnBoard)
                return;
            if (
                Slot?.Item != _worn
                || (_worn?.Level ?? -1) != _wornLevel
                || !Context.service_MergeGrid.TryGetAvailableMergeOrBestPairWithSlot(
                    out Cell? cell,
                    out PlayerItemCell? slot,
                    out _
                )
            )
                GoToDefaultNextState();
            else
                Context.Lead(cell, slot);
        }

        private PlayerItemCell? Slot => Context.service_MergeGrid.GetSlotCellByItemType(Context.targetPartType);
    }

    public sealed class GoToBattle : Step
    {
        protected override int StepIndex => 3;

        protected override void OnExecute()
        {
            if (Context.service_MergeGrid.IsDressingForgotten)
                GotoState<EquipPart>();
            else
                Context.PointOut(TutorialConstants.Names.InMenuFightButton);
        }
    }
}
