namespace Toolkit.Features;

/// <summary>What a feature is about, for those who read the code.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FeatureInfoAttribute : Attribute
{
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
}
