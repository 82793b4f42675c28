namespace Toolkit.Utils;

/// <summary>How a member of an enumeration is called where people read it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class InspectorNameAttribute(string displayName) : Attribute
{
    public string DisplayName { get; } = displayName;
}
