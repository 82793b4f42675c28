/*
 * Makes up rivals from lists of names, flags and avatars read from one content file. Declare
 * registers the file with its check, Of builds one instance per game loop and turns model names
 * into pictures, and GetRandomUser draws from the lists. The last draw is remembered, so that a
 * caller can let many go by and then ask TryGetLastUser who stayed.
 */
using System.Text.Json;
using Engine.Diagnostics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Sculpting;
using Engine.Storage;
using Game.Looks;
using Game.Profile.Records;
using Game.Shell;

namespace Game.Modes.PvP.Search;

/// <summary>Names, faces and flags for rivals. The computer plays them all.</summary>
public sealed class FakeUsersData(Chance chance, Surface[] flags, string[] userNames, Surface[] avatars)
{
    private const string File = "duels/rivals";

    private RandomUser? _lastRandomUser;

    /// <summary>The file: models in place of pictures.</summary>
    public sealed record Content(string[] userNames, string[] flags, string[] avatars);

    public static void Declare(ContentFolder content) => content.Declare<Content>(File, Check);

    public static FakeUsersData Of(GameLoop loop)
    {
        if (loop.TryGet<FakeUsersData>() is { } known)
            return known;
        Content content = GameContent.Of(loop).Read<Content>(File);
        return loop.Install(new FakeUsersData(loop.Chance, Picture(content.flags), content.userNames, Picture(content.avatars)));

        // The spread runs the query at once, so the pictures are fetched here and not at the first
        // draw.
        Surface[] Picture(string[] models) => [.. models.Select(model => PartPictures.Of(loop).Get(new ModelKey(model)))];
    }

    public RandomUser GetRandomUser()
    {
        var user = new RandomUser(Pick(flags), Pick(avatars), Pick(userNames) ?? "", 0);
        _lastRandomUser = user;
        return user;
    }

    /// <summary>
    /// Before the first draw it logs an error, gives a default user and returns false, so look at
    /// the result before using the user.
    /// </summary>
    public bool TryGetLastUser(out RandomUser user)
    {
        user = _lastRandomUser ?? default;
        if (_lastRandomUser is null)
            Log.Error("Random User info not found!");
        return _lastRandomUser is not null;
    }

    /// <summary>
    /// Next gives an index below the length. An empty list gives null: Check lets avatars be empty,
    /// and then a rival simply has none.
    /// </summary>
    private T? Pick<T>(T[] all)
        where T : class => all.Length > 0 ? all[chance.Next(all.Length)] : null;

    private static void Check(Content content)
    {
        if (content.userNames.Length == 0 || content.flags.Length == 0)
            throw new JsonException("Rivals need names and flags.");
        foreach (string model in content.flags.Concat(content.avatars))
            if (!Sculptures.All.Any(sculpture => sculpture.Name == model))
                throw new JsonException($"There is no sculpture '{model}'.");
    }
}
