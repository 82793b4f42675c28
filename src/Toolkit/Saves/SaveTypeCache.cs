/*
 * Works out the names under which a record's class is saved. The static constructor runs once for
 * each class used as T, so a missing attribute is logged once per class.
 */
using System.Reflection;
using Engine.Diagnostics;

namespace Orix.Saves;

/// <summary>What the files need to know of a record's class, looked up once.</summary>
internal static class SaveTypeCache<T>
    where T : class
{
    static SaveTypeCache()
    {
        Type type = typeof(T);
        FullNameWithAssembly = $"{type.FullName}, {type.Assembly.GetName().Name}";
        SaveAttribute? save = type.GetCustomAttribute<SaveAttribute>(inherit: false);
        if (save is null)
            Log.Warning(
                $"No {typeof(SaveAttribute).FullName} attribute found for {type.FullName}. "
                    + "It will cause data loss if the class will be renamed or namespace changed."
            );
        // Without an attribute the full name is the key; an attribute with an empty key falls back
        // to the short class name.
        string key = save is null ? type.FullName! : save.Key;
        SaveKey = key.Length > 0 ? key : type.Name;
        FileName = save?.FileName ?? "";
    }

    public static string FullNameWithAssembly { get; }
    public static string SaveKey { get; }

    /// <summary>Empty: the store's own default.</summary>
    public static string FileName { get; }
}
