/*
 * Leads one part to one empty place on the hero and then ends. The first step closes the lesson if
 * no part fits an empty place, and otherwise waits for the merge tab; the second shows the way and
 * goes back to the first if the part is gone.
 */
using Game.Merge.Board;

namespace Game.Menu.Lessons;

/// <summary>Says once that the hero wears one part at each place, when there is one for an empty place.</summary>
public sealed class MergeEquipEmptySlots_Window : MenuLesson
{
    protected override void Begin() => StateMachine.GotoState<WaitForItemsForEquip>();

    public sealed class WaitForItemsForEquip : Step<EquipItem>
    {
        protected override void OnExecute()
        {
            if (!Context.IsOwnBoard)
                return;
            if (!Context.service_MergeGrid.TryFindPartForEmptySlot(out _, out _))
                Owner.CloseWindow();
            else if (Context.IsMergeTab)
                GoToDefaultNextState();
        }
    }

    public sealed class EquipItem : Step
    {
        private PlayerItemCell? _slot;

        protected override int StepIndex => 0;

        protected override void OnEnter() => _slot = null;

        /// <summary>
        /// The remembered slot is checked before a new search, since a search after the part is put
        /// on could name another empty slot and the lesson would go on.
        /// </summary>
        protected override void OnExecute()
        {
            if (!Context.IsOwnBoard)
                return;
            if (_slot is { Item: not null })
                GoToDefaultNextState();
            else if (Context.service_MergeGrid.TryFindPartForEmptySlot(out Cell? cell, out PlayerItemCell? slot))
            {
                _slot = slot;
                Context.Lead(cell, slot);
            }
            else
                GotoState<WaitForItemsForEquip>();
        }
    }
}
