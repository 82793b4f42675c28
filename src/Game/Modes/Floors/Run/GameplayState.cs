/*
 * The stages of a run; the hero's loop check accepts only Running.
 */
namespace Game.Modes.Floors.Run;

public enum GameplayState
{
    WaitingForActivation = 0,
    Running = 1,
    Ended = 3,
}
