using Engine.Interface;
using Engine.Scenes;
using Game.Kinds;
using Game.Menu.Lessons;
using Game.Menu.Station;
using Game.Merge.Board;
using Game.Shell.Tutorials;
using Toolkit.Events;
using Toolkit.Texts;
using Toolkit.Windows;

namespace Game.Modes.Survivor.Lessons;

/// <summary>At the merge station of a run: buy, merge, wear, and back to the fight.</summary>
public sealed class FirstMergeAndEquip_Window : StationLesson
{
    protected override void Begin() => StateMachine.GotoState<BuyParts>();

    public sealed class BuyParts : StationStep
    {
        private const string buyItemTextFormat = "Buy parts: {0}";

        protected override void GoToDefaultNextState() => GotoState<MergeTwoParts>();

        protected override int StepIndex => 0;

        protected override void OnExecute()
        {
            if (!Context.CanBuyPart)
            {
                GoToDefaultNextState();
                return;
            }
            Context.PointAt(TutorialConstants.Names.InMenuBodyPartBuyButton);
            Context
                .states[StepIndex]
                .gameObjects[0]
                ?.GetInChildren<Label>()
                .AppendFormat(buyItemTextFormat, Context.service_GameEconomy.GetAvailableItemsForBuy(isMeta: false))
                .End();
        }
    }

    public sealed class MergeTwoParts : StationStep
    {
        protected override void GoToDefaultNextState() => GotoState<EquipPart>();

        protected override int StepIndex => 1;

        protected override void OnExecute()
        {
            if (Context.Grid.TryGetAvailableMergePair(out Cell? first, out Cell? second))
                Context.Lead(first, second);
            else
                GoToDefaultNextState();
        }
    }

    public sealed class EquipPart : StationStep
    {
        protected override void GoToDefaultNextState() => GotoState<GoToBattle>();

        protected override int StepIndex => 2;

        protected override void OnExecute()
        {
            if (Context.service_MergeGrid.TryGetAvailableMergeOrBestPairWithSlot(out Cell? cell, out PlayerItemCell? slot, out _))
                Context.Lead(cell, slot);
            else
                GoToDefaultNextState();
        }
    }

    public sealed class GoToBattle : StationStep
    {
        protected override int StepIndex => 3;
    }
}

/// <summary>The next time at the station: whatever was earned is of no use after the run.</summary>
public sealed class FirstMergeAndEquip_Part2_Window : StationLesson
{
    protected override void Begin() => StateMachine.GotoState<WaitForOutOfMoney>();

    public sealed class WaitForOutOfMoney : StationStep
    {
        protected override void GoToDefaultNextState() => GotoState<WaitForStartBattle>();

        protected override int StepIndex => 0;

        protected override void OnExecute()
        {
            if (!Context.CanBuyPart)
                GoToDefaultNextState();
        }
    }

    public sealed class WaitForStartBattle : StationStep;
}

/// <summary>Is over when the station closes.</summary>
public abstract class StationLesson : MenuLesson
{
    protected override bool EndsWithFight => false;
    protected override bool IsPossible => UIEvents.IsAnyWindowOpen<GameScreen>();

    public override void OnOpening()
    {
        EventAggregator.AddListener<MergeConstructionEvent_onClose>(this, _ => OnTutorialDone());
        base.OnOpening();
    }

    public override void OnClosing()
    {
        base.OnClosing();
        EventAggregator.RemoveListener<MergeConstructionEvent_onClose>(this);
    }

    public abstract class StationStep : Step
    {
        protected override ValidateState GetStateValidity() =>
            UIEvents.IsAnyWindowOpen<GameScreen>()
            && Context.service_MergeGrid.IsValid
            && Context.service_Shop.CurrentShop is not null
                ? ValidateState.OK
                : ValidateState.ForceClose;
    }
}
