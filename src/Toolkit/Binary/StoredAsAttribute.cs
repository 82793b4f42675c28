namespace Toolkit.Binary;

/// <summary>The name that players' files know a field by, where it isn't the field's own.</summary>
[AttributeUsage(AttributeTargets.Field)]
internal sealed class StoredAsAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
