/*
 * Turns the decoded root of a stored record into a UserCustomData. Read first checks the root's
 * type, that the survivor data has members, and its version; if one of these checks fails it
 * throws InvalidDataException and gives no record. Only then is each field read on its own through
 * TryGetObj, which supplies a new part for a missing or damaged one.
 */
using System.Formats.Nrbf;
using Engine.Diagnostics;
using Game.Profile.Records;
using Toolkit.Binary;

namespace Game.Profile.Saves;

/// <summary>Reads the player's record part by part, so that one damaged part doesn't take the others with it.</summary>
internal static class UserRecordReader
{
    private const uint OldestVersion = 4;

    /// <param name="isWhole">False when a part was there but couldn't be read and is new now.</param>
    public static UserCustomData Read(ClassRecord root, RecordFormat format, out bool isWhole)
    {
        if (root.TypeName.FullName != StoredNames.Of(typeof(UserCustomData)))
            throw new InvalidDataException($"It holds a {root.TypeName.FullName}.");
        ClassRecord? stored = root.GetClassRecord(nameof(UserCustomData.SurvivorData));
        if (stored is null || !stored.MemberNames.Any())
            throw new InvalidDataException("SurvivorUserData is null.");
        CheckVersion(stored);

        isWhole = true;
        var result = new SurvivorUserData();
        foreach (RecordField field in RecordField.Of(typeof(SurvivorUserData)))
        {
            // The stored version has done its work in CheckVersion; the result keeps the one a new
            // SurvivorUserData has.
            if (field.Name == nameof(SurvivorUserData.Version))
                continue;
            bool isRead = stored.TryGetObj(field.Name, field.Info.FieldType, format, out object part);
            // TryGetObj returns false for missing and damaged alike. A field the record doesn't
            // have leaves isWhole as it was; one that is there but failed makes it false for good.
            isWhole &= isRead || !stored.HasMember(field.Name);
            field.Info.SetValue(result, part);
        }
        return new UserCustomData { SurvivorData = result };
    }

    private static void CheckVersion(ClassRecord stored)
    {
        stored.TryGetValue(nameof(SurvivorUserData.Version), out uint version);
        Log.Info($"Deserialization 'SurvivorUserData' version. Prev: {version}, Curr: {SurvivorUserData.CurrentVersion}.");
        // A version that is missing or unreadable arrives as 0, so it is refused just as 3 is,
        // while 4 passes.
        if (version < OldestVersion)
            throw new InvalidDataException($"Unsupported version: {version}");
    }
}
