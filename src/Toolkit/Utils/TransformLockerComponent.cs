using Engine.Scenes;

namespace Toolkit.Utils;

/// <summary>Marks an object that is to stay where its author put it. It does nothing in the game itself.</summary>
public sealed class TransformLockerComponent : Component;
