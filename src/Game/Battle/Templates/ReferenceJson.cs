/*
 * Turns the strings in a component list into the objects they stand for, while EntityTemplates
 * reads that list. Converters that hold a NodeFinder look in the view that NodeFinder.LookIn has
 * at hand, and the mere asking marks the list as belonging to one copy of the template. The others
 * look names up in fixed sets or refuse them, and so leave the list free to be shared. A new
 * converter that reaches for a part of the view must go through the NodeFinder too, or copies
 * would share the part of the first one.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Worlds;
using Game.Battle.Display;
using Game.Battle.Effects;
using Game.Battle.Views;
using Game.Looks;
using Toolkit.LocalEvents;

namespace Game.Battle.Templates;

/// <summary>A part of the entity's own view, by its name.</summary>
internal sealed class TransformJson(NodeFinder nodes) : JsonConverter<Transform>
{
    /// <summary>
    /// Works only inside NodeFinder.LookIn. In a list read by EntityTemplates.ReadList on its own
    /// there is no root, so any name fails as a missing part.
    /// </summary>
    public override Transform Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        nodes.Require(References.ReadName(ref reader)).Transform;

    public override void Write(Utf8JsonWriter writer, Transform value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.Object.Name);
}

/// <summary>Where a part of the view listens.</summary>
internal sealed class AggregatorJson(NodeFinder nodes) : JsonConverter<LESAggregator>
{
    /// <summary>
    /// Nothing is added here, unlike for texts, bars and lines: the part must already have its
    /// aggregator. ViewBuilder.Build puts one on the object of each view and child view, but none
    /// on the bare points it makes.
    /// </summary>
    public override LESAggregator Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        nodes.Require(References.ReadName(ref reader)).Require<LESAggregator>();

    public override void Write(Utf8JsonWriter writer, LESAggregator value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.Object.Name);
}

/// <summary>A part of the view, on which text then stands.</summary>
internal sealed class TextJson(NodeFinder nodes) : JsonConverter<WorldText>
{
    public override WorldText Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        SceneObject part = nodes.Require(References.ReadName(ref reader));
        // Two components that name the same part get the same text. The look is set only on a text
        // added here, so one that was there keeps its own.
        return part.Get<WorldText>() ?? part.Add<WorldText>(text => text.Look = FloatingTexts.Letters);
    }

    public override void Write(Utf8JsonWriter writer, WorldText value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.Object.Name);
}

/// <summary>A part of the view, on which a bar then shows how far something is.</summary>
internal sealed class ProgressBarJson(NodeFinder nodes) : JsonConverter<IProgressBar>
{
    public override IProgressBar Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        SceneObject part = nodes.Require(References.ReadName(ref reader));
        // Looks for the concrete WorldProgressBar, although the fields it fills are of the
        // interface type.
        return part.Get<WorldProgressBar>() ?? part.Add<WorldProgressBar>();
    }

    public override void Write(Utf8JsonWriter writer, IProgressBar value, JsonSerializerOptions options) =>
        throw new NotSupportedException();
}

/// <summary>A part of the view, from which a line then starts.</summary>
internal sealed class LineJson(NodeFinder nodes) : JsonConverter<Line>
{
    private const float Width = 0.9f;

    public override Line Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        SceneObject part = nodes.Require(References.ReadName(ref reader));
        // Width, colour and glow go only to a new line; a second mention of the part returns the
        // first line as it is.
        return part.Get<Line>()
            ?? part.Add<Line>(line => (line.Width, line.Colour, line.Glow) = (Width, Colour.FromRgb(Palette.Teal), 0.6f));
    }

    public override void Write(Utf8JsonWriter writer, Line value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.Object.Name);
}

/// <summary>Another template ("enemies/biter"), or a view inside this one ("./lid").</summary>
internal sealed class ViewJson(NodeFinder nodes, EntityTemplates templates) : JsonConverter<IEntityView>
{
    private const string Inside = "./";

    /// <summary>
    /// The base class accepts just the exact type IEntityView. Fields declared as EntityView come
    /// here as well, so both ways through Read must yield an EntityView.
    /// </summary>
    public override bool CanConvert(Type typeToConvert) =>
        typeToConvert == typeof(IEntityView) || typeToConvert == typeof(EntityView);

    public override IEntityView Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        string name = References.ReadName(ref reader);
        // "./lid" looks for "lid". EntityTemplates builds all child views before it reads any
        // list, so a list may name any of them. A missing part and a part without a view give the
        // same message, which is why this calls Find and not Require.
        if (name.StartsWith(Inside, StringComparison.Ordinal))
            return nodes.Find(name[Inside.Length..])?.Get<EntityView>()
                ?? throw new JsonException($"There is no view '{name[Inside.Length..]}' inside this one.");
        // Has is asked first, so that a wrong name is reported as an error in this list. Get may
        // build the other template right here, in the midst of this read; LookIn then puts the
        // outer view back. A prefab that names itself gets the view registered before its lists
        // were read, which ends the recursion.
        return templates.Has(name) ? templates.Get(name) : throw new JsonException($"There is no entity '{name}'.");
    }

    public override void Write(Utf8JsonWriter writer, IEntityView value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.transform.Object.Name);
}

/// <summary>Entities are born in a battle.</summary>
internal sealed class EntityJson : JsonConverter<Entity>
{
    /// <summary>
    /// Gives a file that sets an Entity a clear message, where the default reading would try to
    /// fill the type in.
    /// </summary>
    public override Entity Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        throw new JsonException("The battle fills this in; a file can't.");

    public override void Write(Utf8JsonWriter writer, Entity value, JsonSerializerOptions options) =>
        throw new NotSupportedException();
}

/// <summary>An event for the entity's view, such as "OnAttack".</summary>
internal sealed class EventJson : JsonConverter<LESDoEventSelector>
{
    /// <summary>
    /// TryParse also takes numbers, even those that no member has; IsDefined turns these away. Case
    /// counts, so "onattack" is refused.
    /// </summary>
    public override LESDoEventSelector Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        Enum.TryParse(References.ReadName(ref reader), out SurvUnitFeedback raised) && Enum.IsDefined(raised)
            ? new LESDoEventSelector(raised)
            : throw new JsonException($"One of these was expected: {string.Join(", ", Enum.GetNames<SurvUnitFeedback>())}.");

    public override void Write(Utf8JsonWriter writer, LESDoEventSelector value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.EnumValue?.ToString());
}

/// <summary>A mark on the floor, by its shape.</summary>
internal sealed class DamageAreaJson : JsonConverter<DamageAreaEffect>
{
    /// <summary>
    /// Made once with the converter, and so once for each EntityTemplates, not at each read.
    /// </summary>
    private readonly Dictionary<string, DamageAreaEffect> _known = new()
    {
        ["circle"] = Dangers.Circle(),
        ["line"] = Dangers.Line(),
    };

    public override DamageAreaEffect Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        References.Find(_known, ref reader);

    public override void Write(Utf8JsonWriter writer, DamageAreaEffect value, JsonSerializerOptions options) =>
        throw new NotSupportedException();
}

/// <summary>A way to fall, by its name.</summary>
internal sealed class FallJson : JsonConverter<UnitDeadAnimPreset>
{
    public override UnitDeadAnimPreset Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        References.Find(Falls.ByName, ref reader);

    public override void Write(Utf8JsonWriter writer, UnitDeadAnimPreset value, JsonSerializerOptions options) =>
        throw new NotSupportedException();
}

internal static class References
{
    /// <summary>
    /// A value that is no name fails in ReadName, before the lookup; an unknown name fails here
    /// with the list of known ones.
    /// </summary>
    public static T Find<T>(IReadOnlyDictionary<string, T> known, ref Utf8JsonReader reader) =>
        known.TryGetValue(ReadName(ref reader), out T? found)
            ? found
            : throw new JsonException($"One of these was expected: {string.Join(", ", known.Keys)}.");

    /// <summary>
    /// The token type is checked first because GetString throws an InvalidOperationException on a
    /// number or an object, which would hide the message below. An empty string is refused as well.
    /// </summary>
    public static string ReadName(ref Utf8JsonReader reader) =>
        reader.TokenType == JsonTokenType.String && reader.GetString() is { Length: > 0 } name
            ? name
            : throw new JsonException("A name was expected.");
}
