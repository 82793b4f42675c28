using System.Text.Json;

namespace Engine.Storage;

/// <summary>
/// An error inside a value that a converter read by itself: the library knows the way to that value,
/// <see cref="Place"/> the rest of it.
/// </summary>
public sealed class NestedJsonException(string place, string reason, Exception? cause = null) : JsonException(reason, cause)
{
    public string Place => place;
}
