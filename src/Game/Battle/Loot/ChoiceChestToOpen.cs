/*
 * Holds the data for a choice among chests. A ChoiceChestToOpenRequest on an entity lists places,
 * prefabs, drops and component overrides by index, and ChoiceChestToOpenRequestOverride can swap
 * whole lists in it before it is converted. The ChoiceChestToOpen inside the request then becomes
 * the component that counts opened chests. DropDownChestJson reads and writes a chest as the bare
 * view it wraps.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine.Worlds;
using Game.Battle.Providers;
using Game.Battle.Views;
using Toolkit.Debugging;

namespace Game.Battle.Loot;

/// <summary>
/// JSON leaves the rotation out, so a value read from it has the default quaternion, which is all
/// zeros and not Quaternion.Identity.
/// </summary>
public readonly record struct TransformData(Vector3 position, [property: JsonIgnore] Quaternion rotation = default);

/// <summary>A chest by its template's name.</summary>
[JsonConverter(typeof(DropDownChestJson))]
public sealed class DropDownChest : SerializedDropDownTree<IEntityView>;

/// <summary>Asks for several chests of which only some may be opened. The lists go by chest; all but the places may be shorter.</summary>
public struct ChoiceChestToOpenRequest
{
    public ChoiceChestToOpen settings;
    public TransformData[]? spawnChests;
    public DropDownChest?[]? prefabs;
    public UnitDropData?[]? dropDatas;
    public EntityComponentsProvider?[]? overrideProviders;
}

/// <summary>Other chests than the request names.</summary>
public struct ChoiceChestToOpenRequestOverride : IOtherComponentModify
{
    public bool overridePrefabs;
    public DropDownChest?[]? prefabs;
    public bool overrideDropDatas;
    public UnitDropData?[]? dropDatas;
    public bool overrideComponents;
    public EntityComponentsProvider?[]? overrideProviders;

    /// <summary>
    /// Works only while the request is still on the entity; the converter system removes it on
    /// handling, and after that this does nothing.
    /// </summary>
    public readonly void Modify(int entity, World world)
    {
        Pool<ChoiceChestToOpenRequest> requests = world.Pool<ChoiceChestToOpenRequest>();
        if (!requests.Has(entity))
            return;
        ref ChoiceChestToOpenRequest request = ref requests.Get(entity);
        // The flag decides, not the list: a set flag with a null list clears what the request had.
        if (overridePrefabs)
            request.prefabs = prefabs;
        if (overrideDropDatas)
            request.dropDatas = dropDatas;
        if (overrideComponents)
            request.overrideProviders = overrideProviders;
    }
}

/// <summary>Watches over chests that are to choose from.</summary>
public struct ChoiceChestToOpen
{
    public int maxOpenChestsCount;
    public int openChestsCount;
}

internal sealed class DropDownChestJson : JsonConverter<DropDownChest>
{
    /// <summary>
    /// IEntityView is an interface, so the options must bring a way to read it. A JSON null doesn't
    /// get here and gives a null chest, not one with a null Value.
    /// </summary>
    public override DropDownChest Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        new() { Value = JsonSerializer.Deserialize<IEntityView>(ref reader, options) };

    public override void Write(Utf8JsonWriter writer, DropDownChest value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, value.Value, options);
}
