using Engine.Scenes;

namespace Game.Battle.Display;

/// <summary>Marks the picture of a monster on the screen.</summary>
public sealed class MonsterIcon : Component;

/// <summary>The settings such pictures share; there are none yet.</summary>
public sealed record IconsData;
