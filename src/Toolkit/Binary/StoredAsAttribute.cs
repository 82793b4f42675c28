namespace Toolkit.Binary;

/// <summary>The name that players' files know a field or a record by, where it isn't its own.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Struct)]
internal sealed class StoredAsAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
