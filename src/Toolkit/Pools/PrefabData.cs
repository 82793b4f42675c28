using Engine.Scenes;

namespace Orix.Pool.Data;

/// <summary>A template, and how many copies of it are made ready.</summary>
public readonly record struct PrefabData(Template Prefab, int Count);
