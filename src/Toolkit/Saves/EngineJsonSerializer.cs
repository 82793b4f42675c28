using System.Text.Json;
using Engine.Storage;

namespace Orix.Saves;

/// <summary>As the engine reads its content: a record that isn't exactly as expected is refused.</summary>
public sealed class EngineJsonSerializer() : AJsonSerializer(s_options)
{
    private static readonly JsonSerializerOptions s_options = ContentJson.Options();
}
