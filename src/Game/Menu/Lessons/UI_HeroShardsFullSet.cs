using Game.Kinds;
using Game.Shell.Tutorials;
using Toolkit.Windows;

namespace Game.Menu.Lessons;

/// <summary>A hero's shards are together: leads to where he is won, and ends when he is.</summary>
public sealed class UI_HeroShardsFullSet : MenuLesson
{
    protected override bool EndsWithFight => false;
    protected override bool IsInPlace => Context.IsMergeTab || UIEvents.IsWindowOpen(MainMenu.HeroSelect);

    protected override void Begin()
    {
        Context.TargetHero = Context.service_Heroes.HeroesMenu.FirstOrDefault(
            Context.service_Heroes.IsAffordable,
            HeroesType.None
        );
        if (Context.TargetHero == HeroesType.None)
            CloseWindow();
        else
            StateMachine.GotoState<ClaimHeroSelector>();
    }

    public sealed class ClaimHeroSelector : Step<ClaimHeroPurchase>
    {
        protected override int StepIndex => 0;

        protected override void OnExecute()
        {
            if (UIEvents.IsWindowOpen(MainMenu.HeroSelect))
                GoToDefaultNextState();
            else
                Context.PointOut(TutorialConstants.Names.InMenuHeroesTab);
        }
    }

    public sealed class ClaimHeroPurchase : Step
    {
        protected override int StepIndex => 1;

        protected override void OnExecute()
        {
            // Another may have asked to join meanwhile, and be looked at.
            if (Context.service_Levels.SelectedPhase is { AssignedHero: var shown } && Context.service_Heroes.IsAffordable(shown))
                Context.TargetHero = shown;
            if (Context.service_Heroes.IsHeroUnlocked(Context.TargetHero))
                GoToDefaultNextState();
            else if (!UIEvents.IsWindowOpen(MainMenu.HeroSelect))
                GotoState<ClaimHeroSelector>();
            else
                Context.PointAtHero(Context.TargetHero, TutorialConstants.Names.InMenuWinHero);
        }
    }
}
