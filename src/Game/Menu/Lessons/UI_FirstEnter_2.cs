using Game.Hero.Catalogue;
using Game.Merge.Board;
using Game.Shell.Tutorials;

namespace Game.Menu.Lessons;

/// <summary>Two equal parts become a stronger one, and the hero puts it on.</summary>
public sealed class UI_FirstEnter_2 : MenuLesson
{
    private IBodyPartsDB _parts = null!;

    public void Construct(IBodyPartsDB parts) => _parts = parts;

    protected override void Begin()
    {
        GiveWhatIsMissing();
        StateMachine.GotoState<WaitForMergeWindowOpen>();
    }

    /// <summary>Not to someone who has made a better part already, who would get more each time the game is started.</summary>
    private void GiveWhatIsMissing()
    {
        MergeGridProvider board = Context.service_MergeGrid;
        if (board.GetCurrentGrid() is not { } grid || !Context.IsOwnBoard || HasBetter())
            return;
        for (int i = 0; i < 2 && !grid.TryGetAvailableMergePair(out _, out _) && board.HasSpaceOnGrid(); i++)
            if (_parts.TryGetItem(Context.targetPartType, 0, out ItemData part))
                board.AddPartToGrid(part, out _, playFX: false);

        bool HasBetter() =>
            board.GetSlotCellByItemType(Context.targetPartType)?.Item is { Level: > 0 }
            || (grid.TryGetCellWithMaxlvlItem(Context.targetPartType, out Cell? best) && best.Item is { Level: > 0 });
    }

    public sealed class WaitForMergeWindowOpen : Step<MergeTwoParts>
    {
        protected override void OnExecute()
        {
            if (Context.IsMergeTab && Context.IsOwnBoard)
                GoToDefaultNextState();
        }
    }

    public sealed class MergeTwoParts : Step<EquipPart>
    {
        private bool _hadPair;

        /// <summary>The merge was made before the game was closed.</summary>
        private bool HasSomethingToWear => Context.service_MergeGrid.TryGetAvailableMergeOrBestPairWithSlot(out _, out _, out _);

        protected override int StepIndex => 0;

        protected override void OnEnter() => _hadPair = false;

        protected override void OnExecute()
        {
            if (!Context.IsOwnBoard)
                return;
            if (Context.Grid.TryGetAvailableMergePair(out Cell? first, out Cell? second))
            {
                _hadPair = true;
                Context.Lead(first, second);
            }
            else if (!_hadPair && Context.CanBuyPart && !HasSomethingToWear)
                GotoState<BuyTwin>();
            else
                GoToDefaultNextState();
        }
    }

    /// <summary>One alone can't be merged.</summary>
    public sealed class BuyTwin : Step<MergeTwoParts>
    {
        protected override int StepIndex => 2;

        protected override void OnExecute()
        {
            if (!Context.IsOwnBoard)
                return;
            if (!Context.CanBuyPart || Context.Grid.TryGetAvailableMergePair(out _, out _))
                GoToDefaultNextState();
            else
                Context.PointAt(TutorialConstants.Names.InMenuBodyPartBuyButton);
        }
    }

    /// <summary>Only what makes the hero stronger is worth showing.</summary>
    public sealed class EquipPart : Step
    {
        protected override int StepIndex => 1;

        protected override void OnExecute()
        {
            if (!Context.IsOwnBoard)
                return;
            if (Context.service_MergeGrid.TryGetAvailableMergeOrBestPairWithSlot(out Cell? cell, out PlayerItemCell? slot, out _))
                Context.Lead(cell, slot);
            else
                GoToDefaultNextState();
        }
    }
}
