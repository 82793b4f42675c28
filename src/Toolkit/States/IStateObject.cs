using Toolkit.Observer;

namespace Toolkit.States;

/// <summary>Whoever owns a set of states. Only the states themselves move it on.</summary>
public interface IStateObject<TState>
{
    TState? CurrentState { get; set; }
    TState? PreviousState { get; set; }
}

public interface IBaseState
{
    void Enable();

    void Enable(Pack pack);

    void Disable();
}

/// <summary>Marks the data one typed state hands to the next.</summary>
public interface IPack;

public interface IBaseStateTypal
{
    void Enable(IPack pack);
}
