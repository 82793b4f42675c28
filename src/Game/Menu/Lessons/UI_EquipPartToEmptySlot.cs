/*
 * Gives hints after three seconds without input, on the merge tab and the player's own board.
 * NextStateSelector looks for the most useful hint and enters its step; each of those steps
 * returns to the selector once its hint is used up or the player acts. They share flags in the
 * context: OnUpdate renews IsQuiet, while Begin sets whether he buys too little, forgets to merge
 * or has just lost.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Engine.Input;
using Engine.Scenes;
using Game.Kinds;
using Game.Merge.Board;
using Game.Profile.Saves;
using Game.Shell.Phases;
using Game.Shell.Tutorials;
using Toolkit.Routines;
using Toolkit.Windows;

namespace Game.Menu.Lessons;

/// <summary>
/// Has no end: whenever the player has done nothing for a while, it shows what would help most. It has no words, and it
/// says nothing where another lesson speaks. After a lost battle it shows all that makes the hero stronger.
/// </summary>
public sealed class UI_EquipPartToEmptySlot : MenuLesson
{
    private const int maxEntersToMenuWithoutBuyPart = 2;
    private const int availableMergeFeedbackCount = 2;
    private const float delayBeforeReplayMergeHint = 6;
    private const float SilentSeconds = 3;

    private SavesServiceV2 _saves = null!;
    private PhaseEnteringGetter _phases = null!;
    private double _lastAction;

    protected override bool EndsWithFight => false;

    /// <summary>
    /// Must come before the lesson opens, as Begin reads both services.
    /// </summary>
    public void Construct(SavesServiceV2 saves, PhaseEnteringGetter phases) => (_saves, _phases) = (saves, phases);

    public override void OnUpdate()
    {
        // Being out of sight counts as action, so the silence has to pass anew after each return.
        if (Loop.TryGet<InputState>() is { Events.Count: > 0 } || !LessonContext.IsInSight)
            _lastAction = Clock.RealNow;
        // Worked out before the base update, so that whatever runs there sees the player's input
        // in the same frame. Another open lesson keeps this one quiet.
        Context.IsQuiet =
            Clock.RealNow - _lastAction < SilentSeconds || !Context.IsMergeTab || !Context.IsOwnBoard || Context.IsLessonOpen;
        base.OnUpdate();
    }

    protected override void Begin()
    {
        _lastAction = Clock.RealNow;
        // Too little is bought when two or more menu visits have passed since the last purchase:
        // bought at visit 7, it is false at 8 and true at 9.
        UI_EquipPartToEmptySlot_Save save = _saves.GetDataOrDefault<UI_EquipPartToEmptySlot_Save>();
        (Context.IsQuiet, Context.BuysTooLittle, Context.IsMergingForgotten) = (
            true,
            _phases.GetPhaseEnterCount<MainMenuOneHeroGridsData>() - save.lastBuyAtMenuEnterCount
                >= maxEntersToMenuWithoutBuyPart,
            DynamicTutorial.IsMergingForgotten(Loop)
        );
        // One lost battle is talked about in one visit.
        int losses = Context.service_Saves.ActualData.SurvivorData.ActWinLoseAmount.LoseAmount;
        // Compared before the seen number is overwritten, or no loss would ever show. The number
        // is also taken over when it is lower, so that after a count that starts again the next
        // loss is noticed.
        Context.IsBeaten = losses > save.lossesSeen;
        save.lossesSeen = losses;
        StateMachine.GotoState<NextStateSelector>();
    }

    /// <summary>
    /// A part for an empty slot comes first. Only after a loss are filled slots looked at too, for
    /// a part that is better than the worn one.
    /// </summary>
    private static bool TryFindBetterPart(
        LessonContext context,
        [NotNullWhen(true)] out Cell? cell,
        [NotNullWhen(true)] out PlayerItemCell? slot
    ) =>
        context.service_MergeGrid.TryFindPartForEmptySlot(out cell, out slot)
        || (context.IsBeaten && context.service_MergeGrid.TryGetAvailableMergeOrBestPairWithSlot(out cell, out slot, out _));

    public sealed class NextStateSelector : Step
    {
        protected override void OnEnter() => RunEnumerator(Select());

        private IEnumerator Select()
        {
            // The wait stands at the head of the loop, so each "continue" passes through it and
            // the search runs about five times a second and not without pause.
            while (true)
            {
                yield return Yielders.WaitForSecondsRealtime(0.2f);
                if (Context.IsQuiet)
                    continue;
                // The order is the priority: a purchase long put off, then a part to wear, then a
                // merge. After a loss a purchase comes last, once the parts at hand offer nothing
                // more.
                if (Context.BuysTooLittle && Context.CanBuyPart)
                    GotoState<BuyItem>();
                else if (TryFindBetterPart(Context, out _, out _))
                    GotoState<EquipItem>();
                else if (Context.service_MergeGrid.TryFindMerge(out _, out _))
                    GotoState<MergeItem>();
                else if (Context.IsBeaten && Context.CanBuyPart)
                    GotoState<BuyItem>();
                else
                    continue;
                // Reached only after a change of step, so one search never enters two.
                yield break;
            }
        }
    }

    public sealed class EquipItem : Step<NextStateSelector>
    {
        protected override void OnExecute()
        {
            // Searched again each time, so the hand follows to the next part when the board
            // changes.
            if (!Context.IsQuiet && TryFindBetterPart(Context, out Cell? cell, out PlayerItemCell? slot))
                Context.Lead(cell, slot);
            else
                GoToDefaultNextState();
        }
    }

    public sealed class BuyItem : Step<NextStateSelector>
    {
        protected override void OnExecute()
        {
            if (!Context.IsQuiet && Context.CanBuyPart)
            {
                Context.PointAtPurchase();
                return;
            }
            // Something was done: enough said for this visit.
            Context.BuysTooLittle = false;
            // With the flag cleared, the selector offers a purchase again in this visit only after
            // a loss, and then behind all other hints.
            GoToDefaultNextState();
        }
    }

    /// <summary>The pair moves a little. Only who hasn't merged for long gets the hand as well.</summary>
    public sealed class MergeItem : Step<NextStateSelector>
    {
        private Cell[] _pair = [];

        protected override void OnEnter()
        {
            // The pair is chosen once on entry, so hand and movement stay with the same two cells.
            // If the merge found by the selector is gone, the pair is empty and OnExecute leaves.
            _pair = Context.service_MergeGrid.TryFindMerge(out Cell? first, out Cell? second) ? [first, second] : [];
            if (_pair.Length > 0)
                RunEnumerator(Play());
        }

        protected override void OnExecute()
        {
            // Ends when the player acts, when there is no pair, or when the two cells no longer
            // fit together because one was moved or merged.
            if (Context.IsQuiet || _pair is not [var first, var second] || !first.CanMergeWith(second.Item))
                GoToDefaultNextState();
            else if (Context.IsMergingForgotten || Context.IsBeaten)
                Context.Lead(first, second);
        }

        /// <summary>
        /// Both cells play their movement twice, one after the other in time, and then rest for six
        /// seconds before it repeats.
        /// </summary>
        private IEnumerator Play()
        {
            while (true)
            {
                for (int i = 0; i < availableMergeFeedbackCount; i++)
                {
                    Array.ForEach(_pair, static cell => cell.OnAvailableMerge());
                    yield return Yielders.WaitForSeconds(Cell.AnimationDuration);
                }
                yield return Yielders.WaitForSeconds(delayBeforeReplayMergeHint);
            }
        }
    }
}
