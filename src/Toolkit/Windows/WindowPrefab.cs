using Engine.Scenes;

namespace Toolkit.Windows;

/// <summary>One window a manager can show. The order is that of its canvas among the others.</summary>
public sealed record WindowPrefab<TId>(TId Type, Template? Prefab, int Order = 0, bool PreCreate = true)
    where TId : struct, Enum;

/// <summary>When a manager gets ready.</summary>
public enum InitializeMethod
{
    AtCreation = 0,
    AtFirstFrame = 1,
    FromScript = 2,
}
