using Engine.Worlds;

namespace Game.Battle.Running;

/// <summary>
/// Lets screens and level objects ask for entities without running in the schedule. The answer is built at the first
/// question; a new battle needs a new getter.
/// </summary>
public sealed class EcsFilterGetter(Func<World?>? getWorldFunc, Func<World, FilterBuilder> ask)
{
    private Filter? _filter;

    /// <summary>None while there is no battle.</summary>
    public Filter? Value => _filter ??= getWorldFunc?.Invoke() is { } world ? ask(world).Build() : null;
}
