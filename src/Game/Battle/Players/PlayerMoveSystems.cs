/*
 * Reacts to heroes setting out. One system waits for the first push of the joystick, closes the
 * tutorial and reports the start of the level; the other tells each hero in each step whether it
 * moves and then updates its gaze. They share no state.
 */
using Engine.Worlds;
using Game.Battle.Lifecycle;
using Game.Battle.Navigation;
using Game.Battle.Places;
using Game.Battle.Running;
using Game.Hero.Events;
using Game.Kinds;
using Game.Shell.Tutorials;
using Toolkit.Windows;

namespace Game.Battle.Players;

/// <summary>The battle waits until the player has found out how to move.</summary>
public sealed class PlayerFirstMoveSystem(World world, Joystick joystick) : ISystem
{
    private readonly Pool<PlayerFirstMove> _waiting = world.Pool<PlayerFirstMove>();
    private readonly Filter _entities = world.Filter<PlayerFirstMove>().With<JoystickInput>().Without<DestroyTag>().Build();

    public void Run()
    {
        if (joystick.IsIdle)
            return;
        foreach (int entity in _entities)
        {
            // Taking the mark off makes this happen once, as the entity no longer matches the
            // filter in later steps.
            _waiting.Remove(entity);
            // Sent before the window is hidden, while the tutorial screen can still take it.
            UIEvents.SendData(TutorialScreen.Game_JoystickMove, new PlayerHasMoved());
            UIEvents.HideWindow(TutorialScreen.Game_JoystickMove);
            UIEventServices.CallOnStartLevel();
        }
    }
}

/// <summary>Tells heroes whether they are under way, and lets them look at their targets.</summary>
public sealed class PlayerMoveAnimationSystem(World world, TimeService timeService) : ISystem
{
    private readonly Pool<PlayerMarker> _players = world.Pool<PlayerMarker>();
    private readonly Pool<NavAgent> _agents = world.Pool<NavAgent>();
    private readonly Pool<TRS> _places = world.Pool<TRS>();
    private readonly Filter _entities = world.Filter<PlayerMarker>().With<TRS>().With<NavAgent>().Without<DestroyTag>().Build();

    public void Run()
    {
        foreach (int entity in _entities)
        {
            if (_players.Get(entity).playerHero is not { IsDestroyed: false } hero)
                continue;
            ref NavAgent agent = ref _agents.Get(entity);
            // Called in every step and not just on a change, so both methods must bear repetition.
            // An agent that stands exactly on its destination counts as halted even while isMove
            // is set.
            if (hero.IsGameRunned() && agent.isMove && agent.destination != _places.Get(entity).pos)
                hero.OnStartMove();
            else
                hero.OnEndMove();
            // Runs for standing heroes as well, so they go on following their target.
            hero.LookToTarget.DoUpdate(timeService.deltaTime);
        }
    }
}
