using Game.Merge;
using Game.Shell.Popups;
using Game.Shell.Tutorials;

namespace Game.Menu.Lessons;

/// <summary>A part on the house, and what two equal ones are good for.</summary>
public sealed class FirstMetaItemPurchase_Window : MenuLesson
{
    /// <summary>Who goes past it finds it again.</summary>
    protected override bool EndsWithFight => false;

    protected override void Begin() => StateMachine.GotoState<GoToMergeTab>();

    public sealed class GoToMergeTab : Step<BuyItem>
    {
        protected override void OnExecute()
        {
            if (Context.IsMergeTab && Context.IsOwnBoard)
                GoToDefaultNextState();
        }
    }

    public sealed class BuyItem : Step<ShowMetaTip>
    {
        private MetaMergeShopService? _shop;

        protected override int StepIndex => 0;

        protected override void OnEnter()
        {
            _shop = Context.service_Shop.CurrentShop as MetaMergeShopService;
            if (_shop is null)
                return;
            _shop.IsNextOnTheHouse = true;
            _shop.OnSuccessfulPurchase += GoOn;
        }

        protected override void OnExecute()
        {
            if (!Context.IsOwnBoard)
                return;
            // Nobody has to make room for a present.
            if (_shop is null || !Context.service_MergeGrid.HasSpaceOnGrid())
                GoToDefaultNextState();
            else
                Context.PointOut(TutorialConstants.Names.InMenuBodyPartBuyButton);
        }

        protected override void OnExit()
        {
            if (_shop is null)
                return;
            _shop.IsNextOnTheHouse = false;
            _shop.OnSuccessfulPurchase -= GoOn;
            _shop = null;
        }

        /// <summary>Part and lesson go into the same save, or the part would come again.</summary>
        private void GoOn(PurchasedPartInfo bought) => GoToDefaultNextState();
    }

    /// <summary>The next lesson shows merging by hand. It takes words only where the board has neither a pair nor room for one.</summary>
    public sealed class ShowMetaTip : Step
    {
        protected override void OnEnter()
        {
            bool willSeeIt = Context.Grid.TryGetAvailableMergePair(out _, out _) || Context.service_MergeGrid.HasSpaceOnGrid();
            if (!willSeeIt && !Context.service_Saves.ActualData.SurvivorData.MetaData.KnowsMerging)
                Context.service_Popups.ShowNotification(NotificationPreset.MetaPatsTip);
            GoToDefaultNextState();
        }
    }
}
