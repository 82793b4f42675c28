namespace Engine.Composition;

/// <summary>Called once, in order, when everything a container holds has been built.</summary>
public interface IInitializable
{
    void Initialize();
}

/// <summary>Called every frame, before the components' frame hooks.</summary>
public interface ITickable
{
    void Tick();
}

/// <summary>Called every physics step, before the components' step hooks.</summary>
public interface IFixedTickable
{
    void FixedTick();
}

/// <summary>Under which types an instance can be asked for.</summary>
[Flags]
public enum Contracts
{
    /// <summary>Only under its own type. The container then neither initialises, ticks nor disposes it.</summary>
    Self = 1,
    Interfaces = 2,
    SelfAndInterfaces = Self | Interfaces,
}
