using System.Collections;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Merge.Board;
using Game.Profile.Records;
using Game.Shell.Tutorials;
using Game.Shell.WorldWindows;
using Toolkit.Routines;
using Toolkit.Windows;

namespace Game.Menu.Lessons;

/// <summary>Leads to the board of a new style, where a box with its first part waits. Its end is kept with that board.</summary>
public sealed class UnlockGridTutorialWindow : MenuLesson
{
    private bool _hasData;

    protected override bool EndsWithFight => false;

    public override void OnCreated()
    {
        base.OnCreated();
        RegisterDataListener<UnlockGridTutorialData>(data => (Context.unlockedGridType, _hasData) = (data.Style, true));
    }

    public override void OnClosed()
    {
        base.OnClosed();
        _hasData = false;
    }

    protected override bool IsInPlace => Context.IsMergeTab;

    protected override void Begin()
    {
        if (_hasData && Context.UnlockedGrid is { isUnlockTutorialDone: false })
            StateMachine.GotoState<OpenGrid>();
        else
            CloseWindow();
    }

    public sealed class OpenGrid : Step<WaitForGridOpenAnimation>
    {
        protected override int StepIndex => 1;

        // Until it is tapped, the tab can't be scrolled away from under the hand.
        protected override void OnEnter() => Context.service_MergeGrid.SetLockScrollBar(true);

        protected override void OnExecute()
        {
            if (Context.service_MergeGrid.GetCurrentGridType() == Context.unlockedGridType)
                GoToDefaultNextState();
            else if (Context.unlockedGridType.GetTutorialId() is { } tab)
            {
                // Turning to another board brings that one's tab into sight instead.
                Context.service_MergeGrid.ScrollBarToStyle(Context.unlockedGridType);
                Context.PointOut(tab);
            }
        }

        protected override void OnExit() => Context.service_MergeGrid.SetLockScrollBar(false);
    }

    public sealed class WaitForGridOpenAnimation : Step<ShowUnlockScreen>
    {
        private const float waitTimeForGridOpenAnimation = 0.6f;

        protected override void OnEnter() => RunEnumerator(Wait());

        private IEnumerator Wait()
        {
            yield return Yielders.WaitForSecondsRealtime(waitTimeForGridOpenAnimation);
            GoToDefaultNextState();
        }
    }

    /// <summary>Mostly the style has been celebrated before.</summary>
    public sealed class ShowUnlockScreen : Step<OpenBoxWithItem>
    {
        protected override void OnEnter()
        {
            if (Context.UnlockedGrid is not { isNews: true } grid)
                return;
            grid.isNews = false;
            UIEvents.ShowWindow(Screens3D.UnlockGrid, new GridUnlockData(Context.unlockedGridType));
        }

        protected override void OnExecute()
        {
            if (!UIEvents.IsWindowOpen(Screens3D.UnlockGrid))
                GoToDefaultNextState();
        }
    }

    public sealed class OpenBoxWithItem : Step<Done>
    {
        private PartType _partType;

        protected override int StepIndex => 2;

        private bool IsOpened => Context.UnlockedGrid is { isUnlockTutorialDone: true };

        protected override void OnEnter()
        {
            // Opened or turned away from while the hand was still on its way.
            if (IsOpened || Context.service_MergeGrid.GetCurrentGridType() != Context.unlockedGridType)
                return;
            if (!Context.Grid.Cells.Any(static cell => cell.IsEmpty || cell.LockedItem is { LevelToOpen: 0 }))
            {
                KeepForLater();
                GoToDefaultNextState();
            }
            else if (!Context.service_MergeGrid.TrySpawnLockedItem(out _partType))
                Owner.CloseWindow();
        }

        protected override void OnExecute()
        {
            if (IsOpened)
                GoToDefaultNextState();
            else if (Context.service_MergeGrid.TryGetCellWithLockedItem(_partType, out Cell? cell))
                Context.PointAt(cell);
            else
                // The player has turned to another board, and the box went with this one.
                GotoState<OpenGrid>();
        }

        private void KeepForLater()
        {
            if (Context.service_Styles.TryGetComplect(Context.unlockedGridType, out ItemComplect style) && style.parts.Length > 0)
                Context.UnlockedGrid?.ReservItems.Add(new SurvivorUserData.CellItemSave(style.parts[0].type, 0, 0));
        }
    }

    public sealed class Done : Step
    {
        protected override void OnEnter()
        {
            Context.UnlockedGrid?.isUnlockTutorialDone = true;
            Context.service_Saves.SaveCachedData();
            GoToDefaultNextState();
        }
    }
}
