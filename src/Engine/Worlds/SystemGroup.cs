using Engine.Diagnostics;

namespace Engine.Worlds;

/// <summary>
/// Systems that run one after the other in the order they were added, which is what makes a step's outcome.
/// A world usually has one group a fixed step, one a frame, and one that clears events after each step.
/// </summary>
public sealed class SystemGroup(string name)
{
    private readonly List<ISystem> _systems = [];
    private readonly Dictionary<ISystem, string> _faults = [];

    /// <summary>While false, <see cref="Run"/> does nothing.</summary>
    public bool IsActive { get; set; } = true;

    public void Add(ISystem system) => _systems.Add(system);

    /// <summary>Not guarded: a system that can't start is a mistake to be seen at once.</summary>
    public void Init()
    {
        for (int index = 0; index < _systems.Count; index++)
            _systems[index].Init();
    }

    /// <summary>A system that throws loses its turn; the others still get theirs.</summary>
    public void Run()
    {
        if (!IsActive)
            return;
        for (int index = 0; index < _systems.Count; index++)
        {
            ISystem system = _systems[index];
            try
            {
                system.Run();
            }
#pragma warning disable CA1031 // one broken rule must not stop the battle
            catch (Exception fault)
#pragma warning restore CA1031
            {
                Report(system, "Run", fault);
            }
        }
    }

    public void Destroy()
    {
        foreach (ISystem system in _systems)
        {
            try
            {
                system.Destroy();
            }
#pragma warning disable CA1031 // the others hold things to give back, too
            catch (Exception fault)
#pragma warning restore CA1031
            {
                Report(system, "Destroy", fault);
            }
        }
        _systems.Clear();
    }

    /// <summary>A fault that comes back step after step is told once, so that it can't bury the rest of the log.</summary>
    private void Report(ISystem system, string during, Exception fault)
    {
        string place = fault.StackTrace ?? "";
        if (!_faults.TryGetValue(system, out string? told) || told != place)
        {
            _faults[system] = place;
            Log.Error($"{name}: {system.GetType().Name}.{during} failed: {fault.Message}", fault);
        }
    }
}
