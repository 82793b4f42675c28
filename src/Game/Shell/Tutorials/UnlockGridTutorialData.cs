using Game.Kinds;

namespace Game.Shell.Tutorials;

/// <summary>The style that is new to the player.</summary>
public readonly record struct UnlockGridTutorialData(ItemComplectType Style);
