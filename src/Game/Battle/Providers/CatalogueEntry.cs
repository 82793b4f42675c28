using System.Text.Json;
using Engine.Storage;
using Game.Battle.Passives;

namespace Game.Battle.Providers;

/// <summary>One component that data files may use.</summary>
public sealed record CatalogueEntry(
    ProviderKind Kind,
    string Group,
    string Name,
    string Key,
    Func<JsonElement, string, JsonSerializerOptions, IComponentProvider> Read
)
{
    public Type? ComponentType { get; private init; }

    public static CatalogueEntry Of<T>(ProviderKind kind, string group, string name, string? key = null)
        where T : struct =>
        new(
            kind,
            group,
            name,
            key ?? typeof(T).Name,
            static (value, place, options) => new ComponentProvider<T>(ContentJson.ReadNested<T>(value, place, options))
        )
        {
            ComponentType = typeof(T),
        };

    /// <summary>An ability for the player, with how it is offered.</summary>
    public static CatalogueEntry OfPassive<T>(string name)
        where T : struct =>
        new(
            ProviderKind.Passive,
            CPGroups.PASSIVE_ABILITIES,
            name,
            $"passive:{typeof(T).Name}",
            static (value, place, options) =>
                new PassiveAbilityComponentProvider<T>(ContentJson.ReadNested<PassiveAbilityData<T>>(value, place, options))
        )
        {
            ComponentType = typeof(SetupPassiveAbility<T>),
        };
}
