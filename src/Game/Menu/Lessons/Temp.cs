/*
 * Tells whether a locked hero has shards enough to be unlocked.
 */
namespace Game.Menu.Lessons;

internal static class Temp
{
    public static bool IsAffordable(this Game.Hero.Roster.HeroesService h, Game.Kinds.HeroesType t) =>
        !h.IsHeroUnlocked(t) && h.HeroShardsAmount(t) >= h.HeroShardsToUnlockAmount(t);
}
