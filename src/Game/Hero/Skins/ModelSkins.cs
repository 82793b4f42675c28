/*
 * Ties the generic skin component to one enum of slots per model; chest and tentacles have a
 * single slot each.
 */
using Game.Hero.Catalogue;
using Toolkit.Skins;

namespace Game.Hero.Skins;

public sealed class ChestSkin : ModelSkinComponent<ChestSkinType>;

public sealed class TentaclesSkin : ModelSkinComponent<TentaclesSkinType>;

public sealed class PlayerHeroSkin : ModelSkinComponent<PlayerSkinType>;

public enum ChestSkinType
{
    Chest = 0,
}

public enum TentaclesSkinType
{
    tentacle_gun_mesh = 0,
}
