using Engine.Composition;
using Engine.Diagnostics;
using Game.Hero;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Profile.Records;

namespace Game.Battle.Players;

/// <summary>Builds the player's hero with all that it wears, before the battle begins and takes it in.</summary>
public sealed class CreatePlayerService(HeroBuilderService heroBuilder, HeroesService heroes) : IInitializable
{
    public void Initialize()
    {
        if (heroes.TryGetCurrentHeroData(out _, out HeroData? data, out HeroesType type))
            heroBuilder.ForceSetActiveHero(heroBuilder.CreateHero(type, data.EquipedItems));
        else
            Log.Error("The battle begins without a hero.");
    }
}
