using Game.Hero;
using Game.Kinds;
using Game.Profile.Saves;
using Toolkit.Utils;

namespace Game.Modes.PvP;

/// <summary>Keeps the opponent of the next duel. He lives in the player's record, so that he is the same in the fight.</summary>
public sealed partial class AIPlayerService
{
    private readonly SavesService _savesService;

    public AIPlayerService(DataProvider<AIPlayerService> dataProvider, SavesService savesService)
    {
        _savesService = savesService;
        dataProvider.SetValue(this);
    }

    public SaveData Save => _savesService.ActualData.SurvivorData.aIPlayerSave;

    /// <summary>The heroes in the scene that the computer plays.</summary>
    public List<HeroBuilder> AIPlayers { get; } = [];

    /// <summary>The next opponent is of another strength.</summary>
    public void IncreaseAIPresetIndex() => Save.currAIPresetIndex++;

    /// <summary>False while there is no opponent.</summary>
    public bool GetNextEnemyInfo(out HeroesType hero, out IReadOnlyList<(PartType Type, int Level)> equipment)
    {
        bool isThere = Save.nextAIPlayerHeroType is not null;
        hero = Save.nextAIPlayerHeroType ?? default;
        equipment = isThere ? Save.AIPlayerEquipement : [];
        return isThere;
    }

    public void ClearNextEnemyInfo()
    {
        Save.nextAIPlayerHeroType = null;
        Save.AIPlayerEquipement.Clear();
    }
}
