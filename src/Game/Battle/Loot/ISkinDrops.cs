using Toolkit.Features;

namespace Game.Battle.Loot;

/// <summary>A feature that lets enemies drop skins.</summary>
public interface ISkinDrops : IFeature;
