namespace Toolkit.LocalEvents;

/// <summary>Marks an enumeration as a set of events, for tools that let an author choose one.</summary>
[AttributeUsage(AttributeTargets.Enum)]
public sealed class LES_EventAttribute(string enumName, string groupName, bool allowCodeGeneration) : Attribute
{
    /// <summary>What the set is called.</summary>
    public string OverrideName { get; } = enumName;

    /// <summary>Where it is listed, with slashes between the levels.</summary>
    public string GroupName { get; } = groupName;
    public bool AllowCodeGeneration { get; } = allowCodeGeneration;
}

/// <summary>Keeps a tool from changing which event a field names.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class LES_EventFieldLock(string overrideName = "", bool lockIndex = false) : Attribute
{
    public string OverrideName { get; } = overrideName;
    public bool LockIndex { get; } = lockIndex;
}
