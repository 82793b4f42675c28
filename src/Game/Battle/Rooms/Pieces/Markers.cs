using Engine.Scenes;

namespace Game.Battle.Rooms.Pieces;

// Say what a thing of a level is, for whoever looks for it there.

/// <summary>What heroes and monsters walk on.</summary>
public sealed class Ground : Component;

/// <summary>Where the hero begins.</summary>
public sealed class SpawnPoint : Component;

/// <summary>Stands only while a part of a wave attacks.</summary>
public sealed class AttackSubWave : Component;
