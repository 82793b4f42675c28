using Game.Shell.Tutorials;

namespace Game.Menu.Lessons;

/// <summary>Dressed and ready: off to the next floor.</summary>
public sealed class UI_MenuGoToSecondBattle : MenuLesson
{
    protected override bool IsInPlace => base.IsInPlace && !Context.service_MergeGrid.IsDressingForgottenAnywhere;

    protected override void Begin() => StateMachine.GotoState<WaitForStartBattle>();

    public sealed class WaitForStartBattle : Step
    {
        protected override int StepIndex => 0;

        protected override void OnExecute() => Context.PointOut(TutorialConstants.Names.InMenuFightButton);
    }
}
