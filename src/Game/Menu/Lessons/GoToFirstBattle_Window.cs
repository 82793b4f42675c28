using Game.Kinds;
using Game.Shell.Tutorials;
using Toolkit.Windows;

namespace Game.Menu.Lessons;

/// <summary>Shows how a hero who has just been won is taken along.</summary>
public sealed class GoToFirstBattle_Window : MenuLesson
{
    protected override bool IsInPlace => UIEvents.IsWindowOpen(MainMenu.HeroSelect);

    protected override void Begin()
    {
        Context.TargetHero = Context.service_Heroes.HeroesMenu.FirstOrDefault(
            hero => hero != Context.service_Heroes.ActiveHeroType && Context.service_Heroes.IsHeroUnlocked(hero),
            HeroesType.None
        );
        if (Context.TargetHero == HeroesType.None)
            CloseWindow();
        else
            StateMachine.GotoState<State_1>();
    }

    /// <summary>Whoever leaves the heroes has chosen, one way or the other.</summary>
    public sealed class State_1 : Step
    {
        protected override int StepIndex => 0;

        protected override void OnExecute()
        {
            if (!UIEvents.IsWindowOpen(MainMenu.HeroSelect))
                GoToDefaultNextState();
            else
                Context.PointAtHero(Context.TargetHero, TutorialConstants.Names.InMenuPlayHero);
        }
    }
}
