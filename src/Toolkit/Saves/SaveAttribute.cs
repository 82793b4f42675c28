namespace Orix.Saves;

/// <summary>Says under which key and in which file a record is saved, so that its class may be renamed and moved.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class SaveAttribute(string key, string fileName) : Attribute
{
    public string Key { get; } = key;
    public string FileName { get; } = fileName;

    public bool IsEqualsWith(SaveAttribute other) => Key == other.Key && FileName == other.FileName;
}
