/*
 * Gives the tools window buttons that unlock heroes and styles or add shards to one hero. They all
 * go through Do, so that no change is left unsaved or unannounced.
 */
using Game.Hero.Roster;
using Game.Hero.Styles;
using Game.Kinds;
using Game.Profile.Saves;
using Game.Shell.DebugTools;
using Toolkit.Debugging;
using Toolkit.Events;

namespace Game.Tools;

/// <summary>Wins heroes, or brings them nearer.</summary>
internal sealed class Heroes_DebugService(HeroesService heroes, ItemComplectsDataAsset styles, SavesService saves)
    : DebugServiceBase
{
    private readonly FieldRef<int> _shards = new(10);

    protected override void OnInitialize()
    {
        OptionsBuilder
            .SetCathegory("Heroes")
            .SetOrder(2)
            .AddButton("All heroes", () => Do(heroes.UnlockAllHeroes))
            .AddButton("All styles for nothing", () => Do(styles.UnlockComplects))
            .AddField("Shards", _shards);
        foreach (HeroesType hero in heroes.HeroesMenu)
            OptionsBuilder.AddButton($"For {hero}", () => Do(() => heroes.AddHeroShards(hero, _shards)));
    }

    /// <summary>
    /// The order matters: the change comes first so that the save contains it, and the event last
    /// so that listeners find the new state.
    /// </summary>
    private void Do(Action change)
    {
        change();
        saves.SaveCachedData();
        EventAggregator.Invoke(new ReloadMainMenusData());
    }
}
