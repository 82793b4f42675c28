/*
 * Leads through one round on the menu: earn, buy, merge, equip, fight. Each step looks at the
 * board and the money as they are now, so a step with nothing to do passes straight on. The way
 * isn't strictly forward: a full board skips the purchase, and a part left unworn leads from the
 * fight back to equipping. The last step has no way to the end of its own; the start of a wave
 * ends the lesson through MenuLesson.
 */
using Game.Merge.Board;
using Game.Shell.Tutorials;

namespace Game.Menu.Lessons.Tapping;

/// <summary>One full round: click for a part, buy it, merge, wear, fight.</summary>
public sealed class FirstMergeAndEquip_Window : MenuLesson
{
    /// <summary>Nobody is sent to fight who would be sent back to dress.</summary>
    protected override bool IsInPlace =>
        base.IsInPlace
        && !(StateMachine.CurrentStateType == typeof(GoToBattle) && Context.service_MergeGrid.IsDressingForgottenAnywhere);

    /// <summary>
    /// Begins with the money even if there is enough, as that step then goes on by itself.
    /// </summary>
    protected override void Begin() => StateMachine.GotoState<WaitForCurrency>();

    public sealed class WaitForCurrency : Step<BuyPart>
    {
        protected override int StepIndex => 0;

        protected override void OnExecute()
        {
            if (!Context.IsOwnBoard)
                return;
            // Money is checked first. Only when nothing can be bought and the board is full does
            // it go to merging, since more coins wouldn't help without room for a part.
            if (Context.CanBuyPart)
                GoToDefaultNextState();
            else if (!Context.service_MergeGrid.HasSpaceOnGrid())
                GotoState<MergeParts>();
            else
                Context.PointAt(TutorialConstants.Names.PlayerCenter);
        }
    }

    public sealed class BuyPart : Step<MergeParts>
    {
        private int _before;

        protected override int StepIndex => 1;

        protected override void OnEnter() => _before = Context.service_MergeGrid.CountItemsOnGrid();

        protected override void OnExecute()
        {
            if (!Context.IsOwnBoard)
                return;
            // Ends with one part more than at entry, or when no part can be bought any longer;
            // without the second check the hand would stay on a button that can't be used.
            if (!Context.CanBuyPart || Context.service_MergeGrid.CountItemsOnGrid() > _before)
                GoToDefaultNextState();
            else
                Context.PointAt(TutorialConstants.Names.InMenuBodyPartBuyButton);
        }
    }

    public sealed class MergeParts : Step<EquipPart>
    {
        protected override int StepIndex => 2;

        protected override void OnExecute()
        {
            if (!Context.IsOwnBoard)
                return;
            // No count is kept here, so each pair is shown in turn until none is left, unlike a
            // lesson that is content with one merge.
            if (Context.Grid.TryGetAvailableMergePair(out Cell? first, out Cell? second))
                Context.Lead(first, second);
            else
                GoToDefaultNextState();
        }
    }

    public sealed class EquipPart : Step<GoToBattle>
    {
        protected override int StepIndex => 3;

        protected override void OnExecute()
        {
            if (!Context.IsOwnBoard)
                return;
            // Goes on as long as some part on the board would do better in a slot, so several
            // parts may be led to the hero before the fight.
            if (Context.service_MergeGrid.TryGetAvailableMergeOrBestPairWithSlot(out Cell? cell, out PlayerItemCell? slot, out _))
                Context.Lead(cell, slot);
            else
                GoToDefaultNextState();
        }
    }

    public sealed class GoToBattle : Step
    {
        protected override int StepIndex => 4;

        protected override void OnExecute()
        {
            // Parts can be moved while the hand points at the fight, so this is asked again each
            // time and not just on entry.
            if (Context.service_MergeGrid.IsDressingForgotten)
                GotoState<EquipPart>();
            else
                Context.PointAt(TutorialConstants.Names.InMenuFightButton);
        }
    }
}
