using System.Formats.Nrbf;
using System.Globalization;
using Engine.Diagnostics;
using Toolkit.Binary;

namespace Game.Profile.Saves;

internal static class SerializationInfoEx
{
    /// <summary>Reads a part of a stored record. What is missing or damaged is new; damage is logged.</summary>
    public static bool TryGetObj(this ClassRecord members, string name, Type type, RecordFormat format, out object part)
    {
        object? found = null;
        bool isRead = false;
        try
        {
            if (members.HasMember(name))
            {
                found = format.Read(members.GetRawValue(name), type);
                isRead = true;
            }
        }
        // Damage inside a part shows in as many ways as there are parts.
        catch (Exception e)
        {
            Log.Error($"'{name}' in the player's record can't be read and starts anew.", e);
        }
        part = found ?? Activator.CreateInstance(type)!;
        return isRead;
    }

    /// <summary>Reads a number of a stored record. What is missing or can't be one is 0, with a warning.</summary>
    public static bool TryGetValue<T>(this ClassRecord members, string name, out T value)
        where T : struct, IConvertible
    {
        try
        {
            object stored = members.GetRawValue(name) ?? throw new InvalidDataException("It is empty.");
            value = (T)Convert.ChangeType(stored, typeof(T), CultureInfo.InvariantCulture);
            return true;
        }
        catch (Exception e)
            when (e
                    is KeyNotFoundException
                        or InvalidDataException
                        or InvalidCastException
                        or FormatException
                        or OverflowException
            )
        {
            value = default;
            Report(name, typeof(T).FullName!, e);
            return false;
        }
    }

    private static void Report(string keyName, string typeName, Exception e) =>
        Log.Warning($"Key: <color=#9dd3f1>{keyName}</color>, Type: <color=#4ec9b0>{typeName}</color>, Expection: {e.Message}");
}
