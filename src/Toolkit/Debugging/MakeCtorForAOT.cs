namespace Toolkit.Debugging;

/// <summary>Marks a type that is only ever made by reflection, so that a build ahead of time keeps its constructors.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class MakeCtorForAOT : Attribute;
