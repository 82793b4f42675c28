using Engine.Diagnostics;

namespace Toolkit.States.Triggers;

/// <summary>
/// A condition or an action that may take the trigger's argument, the machine, or both. What throws is logged;
/// a failing condition doesn't hold, a failing action counts as done.
/// </summary>
public readonly record struct DelegateInfo<TState>(Delegate? Method)
    where TState : struct, Enum
{
    public bool IsValid => Method is not null;

    internal bool Holds<TArgument>(FSMStateless<TState> machine, Fired<TArgument> fired)
    {
        try
        {
            return Method switch
            {
                Func<bool> ask => ask(),
                Func<TArgument, bool> ask when fired.HasArgument => ask(fired.Argument),
                Func<FSMStateless<TState>, bool> ask => ask(machine),
                Func<FSMStateless<TState>, TArgument, bool> ask when fired.HasArgument => ask(machine, fired.Argument),
                _ => false,
            };
        }
        catch (Exception e)
        {
            Log.Error("A condition of a state machine failed.", e);
            return false;
        }
    }

    internal void Run<TArgument>(FSMStateless<TState> machine, Fired<TArgument> fired)
    {
        try
        {
            switch (Method)
            {
                case Action run:
                    run();
                    break;
                case Action<TArgument> run when fired.HasArgument:
                    run(fired.Argument);
                    break;
                case Action<FSMStateless<TState>> run:
                    run(machine);
                    break;
                case Action<FSMStateless<TState>, TArgument> run when fired.HasArgument:
                    run(machine, fired.Argument);
                    break;
            }
        }
        catch (Exception e)
        {
            Log.Error("An action of a state machine failed.", e);
        }
    }
}

/// <summary>What a trigger was fired with, if anything.</summary>
internal readonly record struct Fired<TArgument>(bool HasArgument, TArgument Argument);
