/*
 * Actions for the battle, each an IHotkeyable with its kind, its description and whether it is
 * disabled. Some pass the work on to DebugHotButtons; others raise events in the running battle or
 * use services of the scene being played. Battle and services are looked up on each Execute,
 * because these objects can outlast a scene. Where nothing is found, an action does nothing, logs
 * an error or shows a notice.
 */
using System.Numerics;
using Engine.Diagnostics;
using Game.Battle.Places;
using Game.Battle.Players;
using Game.Battle.Running;
using Game.Battle.Signals;
using Game.Battle.Templates;
using Game.Battle.Units;
using Game.Hero;
using Game.Hero.Roster;
using Game.Modes.Floors.Boosters;
using Game.Profile.Records;
using Game.Profile.Saves;
using Game.Shell.DebugTools;
using Toolkit.Utils;

namespace Game.Tools.HotKeys;

internal sealed class SkipBattle(DebugHotButtons buttons) : IHotkeyable
{
    public HotFunctionType FuncType => HotFunctionType.SkipBattle;
    public string Description => "Пропустит текущий бой и перепрыгнет к следующему (без зачисления наград)";
    public bool isDisabled => false;

    public void Execute() => buttons.SkipBattleHandler();
}

internal sealed class SimulateBattle(DebugHotButtons buttons) : IHotkeyable
{
    public HotFunctionType FuncType => HotFunctionType.SimulateBattle;
    public string Description =>
        "Попробует зачислить доступные награды за прохождения текущего уровня, засчитав победу и перепрыгнет на следующий.";
    public bool isDisabled => false;

    public void Execute() => buttons.SimulateBattleHandler();
}

/// <summary>Notes down that the battle was entered, without going there.</summary>
internal sealed class LaunchBattle(SavesService saves, HeroesService heroes) : IHotkeyable
{
    public HotFunctionType FuncType => HotFunctionType.LaunchBattle;
    public string Description =>
        $"Запустит текущий бой (тип фазы: '{typeof(Shell.Phases.FloorsOneHeroGridsGameData).FullName}' )";
    public bool isDisabled => true;

    public void Execute()
    {
        // One index goes to both the player's record and the location data, so that the two agree
        // on which phase was entered.
        int phase = heroes.GetBattlePhaseIndexHero();
        SurvivorUserData player = saves.ActualData.SurvivorData;
        player.TrackPhaseStart(phase);
        DataPhaseMediator.Instance.LocationData.PhaseIndex = phase;
        player.LvlData.WaveCompletedCount = heroes.ActiveHeroNextWaveIndex;
    }
}

/// <summary>
/// Without a running battle the null-conditional call drops the request.
/// </summary>
internal sealed class KillEnemies(DataProvider<EcsStartupService> battle) : IHotkeyable
{
    public HotFunctionType FuncType => HotFunctionType.KillEnemies;
    public string Description => "Убить всех заспауневных врагов.";
    public bool isDisabled => false;

    public void Execute() => battle.Value?.Events.KillAllUnits();
}

/// <summary>Puts everything on anew, and with it the spells.</summary>
internal sealed class ReloadSkillsSettings : IHotkeyable
{
    public HotFunctionType FuncType => HotFunctionType.ReloadSkillsSettings;
    public string Description => "Reset hero's active spell settings in battle";
    public bool isDisabled => false;

    public void Execute()
    {
        if (Played.Find<HeroBuilderService>()?.ActiveHero is not { IsValid: true } hero)
            return;
        // The list is filled before anything comes off, since the hero is the source of what has
        // to be put back on.
        var worn = new List<SurvivorUserData.CellItemSave>();
        hero.GetEquipedItems(worn);
        hero.UnequipAll().Equip(worn);
    }
}

internal sealed class SpawnDummyEnemy(DataProvider<EcsStartupService> battle) : IHotkeyable
{
    private const string Dummy = "creatures/dummy";

    public HotFunctionType FuncType => HotFunctionType.SpawnDummyEnemy;
    public string Description => "Spawn almost immortal enemy on player position.";
    public bool isDisabled => false;

    public void Execute()
    {
        // Checked before the template is looked up, so that pressing this outside a battle logs no
        // error about a prefab.
        if (battle.Value is not { } running)
            return;
        if (Played.Find<EntityTemplates>()?.Find(Dummy) is not { } prefab)
        {
            Log.Error("Prefab not found");
            return;
        }
        // Stays at the origin if no player with a TRS is found; if there are several, the last one
        // visited decides.
        Vector3 place = default;
        foreach (int player in running.World.Filter<PlayerMarker>().With<TRS>().Build())
            place = running.World.Pool<TRS>().Get(player).pos;
        // New hands out a reference to the event, which is filled here in one assignment. Amount,
        // positions and rotations have to agree: one enemy, one place, one rotation. The
        // quaternion has y = 1 and w = 0, a half turn about the vertical axis.
        running.Events.New<SpawnBakedEnemiesEvent>() = new SpawnBakedEnemiesEvent
        {
            prefab = prefab,
            amount = 1,
            parentTRS = TRSExtentions.DEFAULT_TRS,
            positions = [place],
            rotations = [new Quaternion(0, 1, 0, 0)],
        };
    }
}

internal sealed class BattleBooster : IHotkeyable
{
    public HotFunctionType FuncType => HotFunctionType.BattleBoosters;
    public string Description => "Запустит окно выдачи боевых бустеров";
    public bool isDisabled => false;

    /// <summary>
    /// The callback is empty because nothing has to follow the choice. A scene without the booster
    /// service gets a notice, so that the key doesn't seem dead.
    /// </summary>
    public void Execute()
    {
        if (Played.Find<UIBoosterService>() is { } boosters)
            boosters.GiveBoosters(static () => { });
        else
            Shell.Popups.PopupsService.ShowNotification("Warning", "-UIBoosterService- is disabled in -FeaturesCollection-");
    }
}
