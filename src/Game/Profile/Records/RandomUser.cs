using Engine.Drawing;

namespace Game.Profile.Records;

/// <summary>A made-up player to fight against.</summary>
public readonly record struct RandomUser(Surface? flagImage, Surface? avatar, string userName, int ratingValue);
