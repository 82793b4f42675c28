using System.Numerics;

namespace Engine.Driving;

/// <summary>
/// What a playthrough can ask for and point at, beyond the texts and names of the interface. Each part of the game
/// adds its own: queries read what a player could see or what is saved, places are things in the world one can click.
/// </summary>
public sealed class Handbook
{
    private readonly SortedDictionary<string, (string About, Func<string, string> Read)> _queries = new(StringComparer.Ordinal);
    private readonly SortedDictionary<string, (string About, Func<string, Vector2?> Find)> _places = new(StringComparer.Ordinal);

    /// <summary>The name is one word; what follows it in a step reaches <paramref name="read"/>, as the 3 in "print cell 3".</summary>
    public void AddQuery(string name, string about, Func<string, string> read) => _queries[name] = (about, read);

    /// <summary>Answers in drawable pixels, or with nothing when the thing is not in sight.</summary>
    public void AddPlace(string name, string about, Func<string, Vector2?> find) => _places[name] = (about, find);

    /// <exception cref="FormatException">There is no such query.</exception>
    public string Read(string query)
    {
        (string name, string argument) = Split(query);
        return _queries.TryGetValue(name, out var found)
            ? found.Read(argument)
            : throw new FormatException($"There is no query '{name}'. There are: {string.Join(", ", _queries.Keys)}.");
    }

    public Vector2? Find(string place)
    {
        (string name, string argument) = Split(place);
        return _places.TryGetValue(name, out var found) ? found.Find(argument) : null;
    }

    public IEnumerable<string> Describe()
    {
        foreach ((string name, (string about, _)) in _queries)
            yield return $"query {name, -20} {about}";
        foreach ((string name, (string about, _)) in _places)
            yield return $"place {name, -20} {about}";
    }

    private static (string Name, string Argument) Split(string words)
    {
        int end = words.IndexOf(' ');
        return end < 0 ? (words, "") : (words[..end], words[(end + 1)..]);
    }
}
