using Game.Kinds;
using Game.Menu.Customize;

namespace Game.Modes.Floors.Run;

// For who tunes the game: the floor being played is won at once, and brings what is named here in place of its own.

public readonly record struct BodySkinData(BodySkinType BodySkin);

/// <summary>How complete the pet was and will be, in percent.</summary>
public readonly record struct PetData(PetType Pet, float LoadFrom, float LoadTo);
