/*
 * Runs the platform's BinaryFormatter with the names and keys of players' files, so that tests can
 * hold the game's own reader and writer against it. One object is both binder and surrogate: when
 * writing, the formatter asks BindToName for the names of types and GetObjectData for the parts of
 * SurvivorUserData; when reading, BindToType and SetObjectData go the other way. LibraryOf and
 * NameOf make the names, and Find looks for the type whose name comes out the same. Through
 * Version and Store a test can write files that differ from the usual ones.
 */
using System.Reflection;
using System.Runtime.Serialization;
using System.Runtime.Serialization.Formatters.Binary;
using Game.Profile.Records;
using Game.Profile.Saves;

namespace Game.Tests.Shell.Records;

#pragma warning disable SYSLIB0011, SYSLIB0050 // The old formatter is the reference here.

/// <summary>Reads and writes files as the platform's own formatter does, with the names and keys that players' files have.</summary>
internal sealed class ReferenceFormat : SerializationBinder, ISerializationSurrogate
{
    private const string Library = "Records, Version=7.1.0.0, Culture=neutral, PublicKeyToken=null";

    /// <summary>
    /// Pairs each key in the file with the public field that holds the part. Two pairs differ:
    /// ActsWinLoseCounter is stored from ActWinLoseAmount and PvPWinLoseCounter from
    /// PvPWinLoseAmount. A field name that doesn't exist makes GetField return null, and writing or
    /// reading fails.
    /// </summary>
    private static readonly (string Key, string Field)[] s_parts =
    [
        ("_phase_enterCount", "_phase_enterCount"),
        ("QuestRewards", "QuestRewards"),
        ("LvlData", "LvlData"),
        ("MetaData", "MetaData"),
        ("metaMergeShopData", "metaMergeShopData"),
        ("customizeData", "customizeData"),
        ("passiveSkillData", "passiveSkillData"),
        ("currenciesData", "currenciesData"),
        ("aIPlayerSave", "aIPlayerSave"),
        ("mergeShopData", "mergeShopData"),
        ("tutorialsData", "tutorialsData"),
        ("gameEconomy", "gameEconomy"),
        ("ActsWinLoseCounter", "ActWinLoseAmount"),
        ("PvPWinLoseCounter", "PvPWinLoseAmount"),
        ("LockedGameFunctions", "LockedGameFunctions"),
        ("MenuTabsNotification", "MenuTabsNotification"),
        ("WinStreak", "WinStreak"),
        ("TimeDataContainer", "TimeDataContainer"),
        ("Heroes", "Heroes"),
        ("Owed", "Owed"),
        ("IsRunOpen", "IsRunOpen"),
    ];

    private readonly BinaryFormatter _formatter;

    public ReferenceFormat()
    {
        var surrogates = new SurrogateSelector();
        surrogates.AddSurrogate(typeof(SurvivorUserData), new StreamingContext(StreamingContextStates.All), this);
        _formatter = new BinaryFormatter(surrogates, new StreamingContext(StreamingContextStates.All)) { Binder = this };
    }

    public static IEnumerable<string> Keys => s_parts.Select(part => part.Key);

    /// <summary>
    /// Affects writing alone: null leaves the entry out. Reading insists on 4 whatever is set here.
    /// </summary>
    public uint? Version { get; init; } = 4;

    /// <summary>Changes a part on its way into the file.</summary>
    public Action<SerializationInfo, string, object> Store { get; init; } = (info, key, part) => info.AddValue(key, part);

    public byte[] Write(object record)
    {
        using var stream = new MemoryStream();
        _formatter.Serialize(stream, record);
        return stream.ToArray();
    }

    public object Read(byte[] data)
    {
        using var stream = new MemoryStream(data);
        return _formatter.Deserialize(stream);
    }

    public override void BindToName(Type serializedType, out string? assemblyName, out string? typeName)
    {
        assemblyName = LibraryOf(serializedType);
        typeName = NameOf(serializedType);
    }

    /// <summary>
    /// Type.GetType takes the name apart, so Find gets one plain name at a time, without generic
    /// arguments, array brackets or nested parts. The library named in the file doesn't matter: the
    /// type's name alone decides.
    /// </summary>
    public override Type? BindToType(string assemblyName, string typeName) =>
        Type.GetType($"{typeName}, {assemblyName}", _ => typeof(UserCustomData).Assembly, (_, name, _) => Find(name));

    void ISerializationSurrogate.GetObjectData(object obj, SerializationInfo info, StreamingContext context)
    {
        if (Version is { } version)
            info.AddValue("Version", version);
        foreach ((string key, string field) in s_parts)
            Store(info, key, typeof(SurvivorUserData).GetField(field)!.GetValue(obj)!);
    }

    object ISerializationSurrogate.SetObjectData(
        object obj,
        SerializationInfo info,
        StreamingContext context,
        ISurrogateSelector? selector
    )
    {
        // The 21 parts and the version make 22 entries, so a key that the game writes and the
        // table lacks fails here.
        Assert.Equal(s_parts.Length + 1, info.MemberCount);
        Assert.Equal(4u, info.GetUInt32("Version"));
        // The formatter makes the object without running its constructor, so the version has to be
        // set by hand. The field isn't public, hence the flags.
        FieldInfo version = typeof(SurvivorUserData).GetField("Version", BindingFlags.Instance | BindingFlags.NonPublic)!;
        version.SetValue(obj, 4u);
        foreach ((string key, string name) in s_parts)
        {
            FieldInfo field = typeof(SurvivorUserData).GetField(name)!;
            field.SetValue(obj, info.GetValue(key, field.FieldType));
        }
        return obj;
    }

    /// <summary>
    /// An unknown name throws, so the test stops with that name instead of going on with no type.
    /// SingleOrDefault also throws if two stored types share a name, so names must stay unique once
    /// their namespaces are replaced or cut.
    /// </summary>
    private static Type? Find(string name) =>
        name switch
        {
            "System.Collections.Generic.HashSet`1" => typeof(HashSet<>),
            _ => typeof(object).Assembly.GetType(name)
                ?? typeof(UserCustomData)
                    .Assembly.GetTypes()
                    .SingleOrDefault(type => !type.IsNested && IsStored(type) && NameOf(type) == name)
                ?? throw new TypeLoadException($"The file names {name}."),
        };

    /// <summary>
    /// A class that isn't serializable itself counts if a public type nested in it does, at any
    /// depth, because a nested type is reached through its outer one.
    /// </summary>
    private static bool IsStored(Type type) =>
        !type.IsGenericType && (type.IsSerializable || type.GetNestedTypes().Any(IsStored));

    private static string LibraryOf(Type type)
    {
        if (type.IsArray)
            return LibraryOf(type.GetElementType()!);
        if (type.Assembly == typeof(UserCustomData).Assembly)
            return Library;
        // Files from the older framework name System.Core as the home of HashSet; other types from
        // outside the game's library are put down as mscorlib.
        return type.Name == typeof(HashSet<>).Name
            ? "System.Core, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089"
            : "mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089";
    }

    /// <summary>
    /// Works from the outside in: an array is its element's name plus [], a generic type its
    /// definition followed by its arguments, each with its own library. A list of strings becomes
    /// System.Collections.Generic.List`1[[System.String, mscorlib, ...]].
    /// </summary>
    private static string NameOf(Type type)
    {
        if (type.IsArray)
            return NameOf(type.GetElementType()!) + "[]";
        if (type.IsGenericType)
            return $"{type.GetGenericTypeDefinition().FullName}[{string.Join(',', type.GetGenericArguments().Select(Argument))}]";
        if (type == typeof(QuestRewardData))
            return "Menu.QuestRewardData";
        if (type.Namespace == typeof(PhaseData).Namespace)
            return "StraelFramework.Managers.DataManaging." + type.Name;
        // Cuts the namespace and its dot but keeps the outer class: A.B.Outer+Inner becomes
        // Outer+Inner.
        return type.Assembly == typeof(UserCustomData).Assembly ? type.FullName![(type.Namespace!.Length + 1)..] : type.FullName!;

        static string Argument(Type argument) => $"[{NameOf(argument)}, {LibraryOf(argument)}]";
    }
}
