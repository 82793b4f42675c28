using Engine.Composition;
using Engine.Diagnostics;
using Game.Hero;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Profile.Records;

namespace Game.Battle.Players;

/// <summary>Builds the player's hero with all that it wears, before the battle begins and takes it in.</summary>
public sealed class CreatePlayerService(HeroBuilderService heroBuilder, HeroesService heroes, HeroCostume? costume = null)
    : IInitializable
{
    public void Initialize()
    {
        if (!heroes.TryGetCurrentHeroData(out _, out HeroData? data, out HeroesType type))
        {
            Log.Error("The battle begins without a hero.");
            return;
        }
        HeroBuilder hero = heroBuilder.CreateHero(type, data.EquipedItems);
        costume?.PutOn(hero.Value.BodyConstructor);
        heroBuilder.ForceSetActiveHero(hero);
    }
}
