/*
 * Takes the player through a first purchase, ten taps on the monster, another purchase and one
 * merge. Each step points at its target until its goal is met or can't be reached, then hands over
 * to the step named in its base type; the last one ends the lesson. Steps that deal with parts
 * hold still while another board than the player's own is shown.
 */
using Game.Merge.Board;
using Game.Merge.Taps;
using Game.Shell.Tutorials;

namespace Game.Menu.Lessons.Tapping;

/// <summary>The monster pays for being clicked, and what it pays buys parts.</summary>
public sealed class ClickerFirstLaunchTutorial_Window : MenuLesson
{
    protected override void Begin() => StateMachine.GotoState<PurchaseFirstItem>();

    /// <summary>Mostly the player has had parts for long.</summary>
    public sealed class PurchaseFirstItem : Step<TapToMoney>
    {
        protected override int StepIndex => 0;

        protected override void OnExecute()
        {
            // On another board nothing is judged, so the step neither ends nor points there.
            if (!Context.IsOwnBoard)
                return;
            // Passed over without pointing when no part can be bought or when there is one
            // already, so that nobody waits at a button that does nothing for him.
            if (
                !Context.CanBuyPart
                || Context.service_MergeGrid.PlayerHaveAtLeastOneItemOnGrid()
                || Context.service_MergeGrid.GetCells().Any(slot => slot.Item is not null)
            )
                GoToDefaultNextState();
            else
                Context.PointAt(TutorialConstants.Names.InMenuBodyPartBuyButton);
        }
    }

    public sealed class TapToMoney : Step<StateBuyTwoParts>
    {
        private const int TapsToKnow = 10;

        private MergeClickerService? _clicker;
        private int _taps;

        protected override int StepIndex => 1;

        /// <summary>
        /// Counting starts at zero on each entry, so taps made during the purchase before don't
        /// count among the ten. OnExit takes the listener off again.
        /// </summary>
        protected override void OnEnter()
        {
            _taps = 0;
            _clicker = Context.Clicker;
            _clicker?.OnUserClick += Count;
        }

        protected override void OnExecute()
        {
            // Without a clicker no tap could ever be counted, so the whole lesson closes instead
            // of waiting.
            if (_clicker is null)
                Owner.CloseWindow();
            else if (_taps >= TapsToKnow)
                GoToDefaultNextState();
            else
                Context.PointAt(TutorialConstants.Names.PlayerCenter);
        }

        protected override void OnExit() => _clicker?.OnUserClick -= Count;

        private void Count() => _taps++;
    }

    public sealed class StateBuyTwoParts : Step<MergeTwoParts>
    {
        private int _before;

        /// <summary>
        /// The same index as the first purchase, as both steps ask for the same thing.
        /// </summary>
        protected override int StepIndex => 0;

        protected override void OnEnter() => _before = Context.service_MergeGrid.CountItemsOnGrid();

        protected override void OnExecute()
        {
            if (!Context.IsOwnBoard)
                return;
            // A purchase shows as a count above the one at entry: 3 parts before, 4 after. A pair
            // that can be merged already makes the purchase needless, and with too little to buy
            // the step gives way as well.
            if (
                !Context.CanBuyPart
                || Context.service_MergeGrid.CountItemsOnGrid() > _before
                || Context.Grid.TryGetAvailableMergePair(out _, out _)
            )
                GoToDefaultNextState();
            else
                Context.PointAt(TutorialConstants.Names.InMenuBodyPartBuyButton);
        }
    }

    public sealed class MergeTwoParts : Step
    {
        private int _before;

        protected override int StepIndex => 2;

        /// <summary>
        /// The count at entry is the mark for a merge: with 6 parts at first, 5 left means that two
        /// became one, and the lesson ends even if other pairs remain.
        /// </summary>
        protected override void OnEnter() => _before = Context.service_MergeGrid.CountItemsOnGrid();

        protected override void OnExecute()
        {
            if (!Context.IsOwnBoard)
                return;
            // One merge is enough: others may lie there by the dozen.
            if (
                Context.service_MergeGrid.CountItemsOnGrid() >= _before
                && Context.Grid.TryGetAvailableMergePair(out Cell? first, out Cell? second)
            )
                Context.Lead(first, second);
            else
                GoToDefaultNextState();
        }
    }
}
