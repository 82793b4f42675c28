using Engine.Composition;
using Engine.Worlds;
using Game.Kinds;

namespace Game.Battle.Running;

/// <summary>One place in the order of a battle step.</summary>
public sealed record ScheduleEntry(string Name, Func<Container, ISystem> Create, Gamemode? Mode = null)
{
    public bool IsOnceAFrame { get; private init; }

    public bool Counts(Gamemode mode) => Mode is null || Mode == mode;

    public ScheduleEntry OnlyIn(Gamemode mode) => this with { Mode = mode };

    /// <summary>Not in each step, but before each picture.</summary>
    public ScheduleEntry OnceAFrame() => this with { IsOnceAFrame = true };

    public static ScheduleEntry Runs<TSystem>()
        where TSystem : class, ISystem => new(NameOf(typeof(TSystem)), static container => container.Create<TSystem>());

    /// <summary>A component that was added anywhere in a step lives until this place in the next.</summary>
    public static ScheduleEntry Removes<TComponent>()
        where TComponent : struct =>
        Runs<DelComponentsHereSystem<TComponent>>() with
        {
            Name = $"remove every {typeof(TComponent).Name}",
        };

    private static string NameOf(Type type) =>
        type.IsGenericType
            ? $"{type.Name[..type.Name.IndexOf('`')]}<{string.Join(", ", type.GenericTypeArguments.Select(NameOf))}>"
            : type.Name;
}
