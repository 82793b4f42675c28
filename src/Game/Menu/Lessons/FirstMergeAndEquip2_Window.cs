/*
 * Guides the player through dressing a hero by choosing the most useful action again and again,
 * not by a fixed sequence. Each Guide step shows its own hint and, once that has stood long
 * enough, looks for a step of higher rank through TryActivateMorePriorityState. When the worn
 * parts reach requiredPartLevels_2 it hands over to GoToBattle, which returns to
 * EquipOrMergeItemToSlot if dressing is forgotten. The steps share no data of their own; the
 * board, shop and hand come from the context.
 */
using Game.Merge.Board;
using Game.Shell.Tutorials;

namespace Game.Menu.Lessons;

/// <summary>A new hero wears next to nothing: always shows what would help him most, until he can go to fight.</summary>
public sealed class FirstMergeAndEquip2_Window : MenuLesson
{
    /// <summary>No hint is gone before it could be read.</summary>
    private const float LeastSeconds = 0.5f;

    // As players count levels, the best part first.
    private static readonly int[] requiredPartLevels_2 = [2, 1];

    /// <summary>Nobody is sent to fight who would be sent back to dress.</summary>
    protected override bool IsInPlace =>
        base.IsInPlace
        && !(
            (StateMachine.CurrentStateType == typeof(EarnMoney) || StateMachine.CurrentStateType == typeof(GoToBattle))
            && Context.service_MergeGrid.IsDressingForgottenAnywhere
        );

    /// <summary>
    /// Only a starting point: if there is nothing to equip, this step shows nothing and moves on
    /// after LeastSeconds.
    /// </summary>
    protected override void Begin() => StateMachine.GotoState<EquipOrMergeItemToSlot>();

    /// <summary>
    /// Compares the worn parts, best first, with the required levels place by place; empty slots
    /// are left out. Stored levels start at 0, hence the + 1: slots with 0, 1 and 0 give 2, 1, 1
    /// and pass, while a single part of stored level 3 gives just one entry and fails.
    /// </summary>
    public static bool ArePlayerPartsLvlHighEnough(MergeGridProvider board)
    {
        int[] worn =
        [
            .. board.GetCells().Where(slot => slot.Item is not null).Select(slot => slot.Item!.Level + 1).OrderDescending(),
        ];
        // The length test has to come first, or worn[wanted.Index] would run past the end when too
        // few parts are worn.
        return worn.Length >= requiredPartLevels_2.Length
            && requiredPartLevels_2.Index().All(wanted => worn[wanted.Index] >= wanted.Item);
    }

    public abstract class Guide : Step
    {
        private double _since;

        protected override void OnEnter() => _since = Context.Hand.Clock.RealNow;

        protected override void OnExecute()
        {
            // Counted in real time from the entry into this step. Until 0.5 seconds are over, Show
            // runs even if a better step is at hand; after that it runs only when no other step
            // takes over.
            bool isReadable = Context.Hand.Clock.RealNow - _since >= LeastSeconds;
            if (!isReadable || !TryActivateMorePriorityState())
                Show();
        }

        /// <summary>
        /// The hand goes by itself when nobody asks for it, but the line has to be taken away.
        /// </summary>
        protected override void OnExit() => Context.Line.HideLine();

        protected abstract void Show();

        protected void ShowWay(ACell from, ACell to)
        {
            Context.Lead(from, to);
            // The line is hidden while something covers the board, and comes back with the next
            // call once the view is free.
            if (Context.IsMergeTab && LessonContext.IsInSight)
                Context.Line.ShowLine(from.Transform, to.Transform);
            else
                Context.Line.HideLine();
        }

        /// <summary>
        /// The order of the branches is the ranking: fight, equip, merge on the grid, buy, sell,
        /// earn. Returns true when the state has changed, so the caller must not show the old hint
        /// any more.
        /// </summary>
        private bool TryActivateMorePriorityState()
        {
            if (ArePlayerPartsLvlHighEnough(Context.service_MergeGrid))
                GotoState<GoToBattle>();
            else if (Context.service_MergeGrid.TryGetAvailableMergeOrBestPairWithSlot(out _, out _, out _))
                return TryGo<EquipOrMergeItemToSlot>();
            else if (Context.Grid.TryGetAvailableMergePair(out _, out _))
                return TryGo<MergeItemOnGrid>();
            else if (Context.CanBuyPart)
                return TryGo<BuyPart>();
            else if (Context.service_MergeGrid.TryFindPartToSell(out _))
                return TryGo<SellPart>();
            else
                return TryGo<EarnMoney>();
            return true;
        }

        private bool TryGo<T>()
            where T : Guide
        {
            // The best step is the present one: false lets it go on showing, where entering it
            // again would restart its reading time on each run.
            if (this is T)
                return false;
            GotoState<T>();
            return true;
        }
    }

    public sealed class EquipOrMergeItemToSlot : Guide
    {
        protected override int StepIndex => 0;

        protected override void Show()
        {
            if (Context.service_MergeGrid.TryGetAvailableMergeOrBestPairWithSlot(out Cell? cell, out PlayerItemCell? slot, out _))
                ShowWay(cell, slot);
        }
    }

    public sealed class MergeItemOnGrid : Guide
    {
        protected override int StepIndex => 1;

        protected override void Show()
        {
            if (Context.Grid.TryGetAvailableMergePair(out Cell? first, out Cell? second))
                ShowWay(first, second);
        }
    }

    /// <summary>A floor brings more than clicks, and either will do.</summary>
    public sealed class EarnMoney : Guide
    {
        protected override int StepIndex => 2;

        protected override void Show() => Context.PointAt(TutorialConstants.Names.InMenuFightButton);
    }

    public sealed class BuyPart : Guide
    {
        protected override int StepIndex => 3;

        protected override void Show() => Context.PointAt(TutorialConstants.Names.InMenuBodyPartBuyButton);
    }

    /// <summary>All the coins are of no use without a free cell.</summary>
    public sealed class SellPart : Guide
    {
        protected override int StepIndex => 5;

        protected override void Show()
        {
            if (Context.service_MergeGrid.TryFindPartToSell(out Cell? cell))
                Context.LeadToSale(cell);
        }
    }

    public sealed class GoToBattle : Step
    {
        protected override int StepIndex => 4;

        protected override void OnExecute()
        {
            // Not a Guide, so it has no reading time and reacts at once when a part is taken off.
            if (Context.service_MergeGrid.IsDressingForgotten)
                GotoState<EquipOrMergeItemToSlot>();
            else
                Context.PointAt(TutorialConstants.Names.InMenuFightButton);
        }
    }
}
