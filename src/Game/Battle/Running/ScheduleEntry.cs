using System.Globalization;
using Engine.Composition;
using Engine.Worlds;
using Game.Kinds;

namespace Game.Battle.Running;

/// <summary>One place in the order of a battle step.</summary>
public sealed record ScheduleEntry(int Number, string Name, Func<Container, ISystem> Create, Gamemode? Mode = null)
{
    public bool Counts(Gamemode mode) => Mode is null || Mode == mode;

    public ScheduleEntry OnlyIn(Gamemode mode) => this with { Mode = mode };

    public static ScheduleEntry Runs<TSystem>(int number)
        where TSystem : class, ISystem => new(number, NameOf(typeof(TSystem)), static container => container.Create<TSystem>());

    /// <summary>A component that was added anywhere in a step lives until this place in the next.</summary>
    public static ScheduleEntry Removes<TComponent>(int number)
        where TComponent : struct =>
        Runs<DelComponentsHereSystem<TComponent>>(number) with
        {
            Name = $"remove every {typeof(TComponent).Name}",
        };

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Number, 3}  {Name}");

    private static string NameOf(Type type) =>
        type.IsGenericType
            ? $"{type.Name[..type.Name.IndexOf('`')]}<{string.Join(", ", type.GenericTypeArguments.Select(NameOf))}>"
            : type.Name;
}
