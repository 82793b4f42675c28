/*
 * Holds the running routines and numbers the passes; Run advances those that are due, and IsDue
 * uses the number to turn away a routine that has already yielded in this pass.
 */
namespace Engine.Scenes;

/// <summary>Carries on all routines of a game, in the order they were started.</summary>
internal sealed class RoutineRunner(Clock clock)
{
    private readonly List<Routine> _routines = [];
    private long _passNumber;

    public void Begin(Routine routine)
    {
        routine.Advance(_passNumber);
        if (routine.IsRunning)
            _routines.Add(routine);
    }

    public void Advance(Routine routine) => routine.Advance(_passNumber);

    public void Run(RoutinePass pass)
    {
        _passNumber++;
        // Routines begun during the pass land past this count and wait for a later one; ended ones
        // are removed after the loop, so the indices hold.
        int count = _routines.Count;
        bool anyEnded = false;
        for (int i = 0; i < count; i++)
        {
            Routine routine = _routines[i];
            if (routine.IsRunning && routine.IsDue(pass, _passNumber, clock))
                routine.Advance(_passNumber);
            anyEnded |= !routine.IsRunning;
        }
        if (anyEnded)
            _routines.RemoveAll(static r => !r.IsRunning);
    }
}
