using System.Text.Json;
using System.Text.Json.Serialization;
using Engine.Storage;

namespace Game.Battle.Providers;

/// <summary>Reads <c>[{ "StatsBase": { "hp": 40 } }, { "MoveForward": {} }]</c>: the components in their order.</summary>
internal sealed class ComponentListJson : JsonConverter<EntityComponentsProvider>
{
    public override EntityComponentsProvider Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartArray)
            throw new JsonException("A list of components was expected.");
        JsonElement list = JsonElement.ParseValue(ref reader);
        var components = new IComponentProvider[list.GetArrayLength()];
        for (int i = 0; i < components.Length; i++)
            components[i] = ReadComponent(list[i], $"[{i}]", options);
        return new EntityComponentsProvider(components);
    }

    private static IComponentProvider ReadComponent(JsonElement entry, string place, JsonSerializerOptions options)
    {
        if (entry.ValueKind != JsonValueKind.Object || entry.EnumerateObject().Count() != 1)
            throw new NestedJsonException(place, "One component was expected, such as { \"StatsBase\": { \"hp\": 40 } }.");
        JsonProperty component = entry.EnumerateObject().First();
        place += "." + component.Name;
        if (!ProviderCatalogue.TryFind(component.Name, out CatalogueEntry? found))
            throw new NestedJsonException(place, "There is no such component.");
        return found.Read(component.Value, place, options);
    }

    public override void Write(Utf8JsonWriter writer, EntityComponentsProvider value, JsonSerializerOptions options) =>
        throw new NotSupportedException("Component lists are only read.");
}
