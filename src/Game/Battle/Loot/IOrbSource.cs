namespace Game.Battle.Loot;

/// <summary>Says which of the units that come carry an orb, where waves don't.</summary>
public interface IOrbSource
{
    bool TryGetOrb(out Orb orb);
}
