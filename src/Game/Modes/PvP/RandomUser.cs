using Engine.Drawing;

namespace Game.Modes.PvP;

/// <summary>A made-up player to fight against.</summary>
public readonly record struct RandomUser(Surface? flagImage, Surface? avatar, string userName, int ratingValue);
