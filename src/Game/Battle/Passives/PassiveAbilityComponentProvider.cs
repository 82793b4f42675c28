using Engine.Worlds;
using Game.Battle.Providers;

namespace Game.Battle.Passives;

/// <summary>An ability as the player is offered it.</summary>
public interface IPassiveAbilityComponentProvider : IComponentProvider
{
    PassiveVisualInfo VisualInfo { get; }
    Metadata Metadata { get; }

    /// <summary>Whether something of it is left there.</summary>
    bool IsOn(World world, int entity);
}

/// <param name="collectable">The template that lies in the level.</param>
/// <param name="icon">The name of a sculpture.</param>
public sealed record PassiveVisualInfo(string name, string desc, string? collectable = null, string? icon = null);

/// <param name="runsOut">It may be had again: a second one of the others would change nothing.</param>
public readonly record struct Metadata(RedeemType redeemType, UsefulFor usefulFor, bool runsOut = false);

public enum RedeemType
{
    Undefined = 0,
    Free = 1,

    /// <summary>For watching an advertisement.</summary>
    Rewarded = 2,
}

[Flags]
public enum UsefulFor
{
    Undefined = 0,
    Waves = 1,
    Boss = 2,
    Any = Waves | Boss,
}

/// <summary>How an ability stands in a data file.</summary>
public sealed record PassiveAbilityData<T>
    where T : struct
{
    public PassiveVisualInfo visualInfo { get; init; } = new("", "");
    public Metadata metadata { get; init; }
    public T value { get; init; }
}

public sealed class PassiveAbilityComponentProvider<T>(PassiveAbilityData<T> data)
    : ComponentProvider<SetupPassiveAbility<T>>(new SetupPassiveAbility<T> { value = data.value }),
        IPassiveAbilityComponentProvider
    where T : struct
{
    public PassiveVisualInfo VisualInfo => data.visualInfo;
    public Metadata Metadata => data.metadata;

    public bool IsOn(World world, int entity) => world.Pool<T>().Has(entity) || world.Pool<SetupPassiveAbility<T>>().Has(entity);
}
