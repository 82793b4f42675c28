using System.Text.Json;

namespace Engine.Storage;

/// <summary>
/// Small remembered values by name: switches, counters, the window's place. They reach the disk with <see cref="Flush"/>.
/// A name holds one value; asking for it as another kind gives the fallback.
/// </summary>
public sealed class Preferences
{
    private readonly SafeFile<Dictionary<string, object>> _file;
    private readonly Dictionary<string, object> _values;
    private bool _changed;

    public Preferences(DataFolder folder, string name = "preferences.json")
    {
        _file = new SafeFile<Dictionary<string, object>>(folder, name, Parse);
        _values = _file.TryLoad(out Dictionary<string, object>? stored) ? stored : [];
    }

    public int GetInt(string name, int fallback = 0) => Get(name, fallback);

    public string GetString(string name, string fallback = "") => Get(name, fallback);

    public void SetInt(string name, int value) => Set(name, value);

    public void SetString(string name, string value) => Set(name, value);

    public bool Has(string name) => _values.ContainsKey(name);

    public void Delete(string name) => _changed |= _values.Remove(name);

    /// <summary>Writes what has changed; false when the disk refused, and the next flush tries again.</summary>
    public bool Flush()
    {
        if (_changed)
            _changed = !_file.Save(Compose());
        return !_changed;
    }

    /// <summary>As <see cref="Flush"/>, in the background: for changes in the middle of play.</summary>
    public void FlushLater()
    {
        if (!_changed)
            return;
        _changed = false;
        _file.SaveLater(Compose(), saved => _changed |= !saved);
    }

    private T Get<T>(string name, T fallback) =>
        _values.TryGetValue(name, out object? found) && found is T value ? value : fallback;

    private void Set<T>(string name, T value)
        where T : notnull
    {
        if (_values.TryGetValue(name, out object? old) && value.Equals(old))
            return;
        _values[name] = value;
        _changed = true;
    }

    private byte[] Compose()
    {
        using var buffer = new MemoryStream();
        using (var json = new Utf8JsonWriter(buffer, new JsonWriterOptions { Indented = true }))
        {
            json.WriteStartObject();
            foreach ((string name, object value) in _values)
            {
                if (value is int number)
                    json.WriteNumber(name, number);
                else
                    json.WriteString(name, (string)value);
            }
            json.WriteEndObject();
        }
        return buffer.ToArray();
    }

    private static Dictionary<string, object> Parse(byte[] data)
    {
        using JsonDocument json = JsonDocument.Parse(data);
        return json
            .RootElement.EnumerateObject()
            .ToDictionary(
                entry => entry.Name,
                entry =>
                    entry.Value.ValueKind switch
                    {
                        JsonValueKind.Number => entry.Value.GetInt32(),
                        JsonValueKind.String => (object)entry.Value.GetString()!,
                        JsonValueKind other => throw new JsonException($"'{entry.Name}' is a {other}."),
                    }
            );
    }
}
