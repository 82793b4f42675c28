using Engine.Diagnostics;
using Engine.Scenes;
using Game.Battle.Lifecycle;
using Game.Battle.Players;
using Game.Hero;
using Game.Hero.Catalogue;
using Game.Hero.Roster;
using Game.Kinds;
using Game.Profile.Saves;
using Toolkit.Utils;

namespace Game.Modes.PvP;

/// <summary>
/// Makes up the opponent of the next duel and plays him in it. He lives in the player's record, so that who was found in the
/// menu is the same in the fight.
/// </summary>
public sealed partial class AIPlayerService : IComputerPlayers, IDisposable
{
    private readonly DataProvider<AIPlayerService>? _dataProvider;
    private readonly PvPFakePlayerGenSettings? _settings;
    private readonly HeroBuilderService _heroBuilder;
    private readonly CurrentGamemode? _currentGamemode;
    private readonly SavesService _savesService;
    private readonly Chance _chance;
    private readonly OpponentEquipment? _equipment;
    private readonly List<HeroBuilder> _aiPlayers = [];

    public AIPlayerService(
        GameLoop loop,
        HeroBuilderService heroBuilder,
        SavesService savesService,
        DataProvider<AIPlayerService>? dataProvider = null,
        PvPFakePlayerGenSettings? settings = null,
        HeroesService? heroesService = null,
        IBodyPartsDB? bodyParts = null,
        CurrentGamemode? currentGamemode = null
    )
    {
        (_chance, _heroBuilder, _savesService, _dataProvider) = (loop.Chance, heroBuilder, savesService, dataProvider);
        (_settings, _currentGamemode) = (settings, currentGamemode);
        if (heroesService is not null)
            _equipment = new OpponentEquipment(heroesService, bodyParts ?? PartsContent.Of(loop), _chance);
        dataProvider?.SetValue(this);
    }

    public SaveData Save => _savesService.ActualData.SurvivorData.aIPlayerSave;

    /// <summary>The heroes in the scene that the computer plays.</summary>
    public IReadOnlyList<HeroBuilder> AIPlayers => _aiPlayers;

    /// <summary>How this duel's opponent differs from the player.</summary>
    public AIGenerationSettings GetCurrentAIPreset()
    {
        if (_settings?.settings is not { Length: > 0 and var count } presets)
            return AIGenerationSettings.GetDefault;
        Save.currAIPresetIndex = (Save.currAIPresetIndex % count + count) % count;
        return presets[Save.currAIPresetIndex];
    }

    /// <summary>The next opponent is of another strength.</summary>
    public void IncreaseAIPresetIndex() => Save.currAIPresetIndex++;

    /// <summary>Dresses him in other parts than the player's, about as good as those.</summary>
    public void GenerateNextPvPEnemy()
    {
        Save.nextAIPlayerHeroType = HeroesType.Morty;
        _equipment?.Fill(Save.AIPlayerEquipement, HeroesType.Morty, GetCurrentAIPreset().partsLvlDiff);
    }

    /// <summary>For opponents that have nothing to do with the player.</summary>
    public void CreateRandomEquipment(HeroesType hero, List<(PartType Type, int Level)> equipment) =>
        _equipment?.FillAtRandom(equipment, hero);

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

    /// <summary>Builds the opponent for the fight; none if there is nobody to fight.</summary>
    public HeroBuilder? AddAIPlayer()
    {
        if (_currentGamemode?.Type != Gamemode.PvP)
        {
            Log.Error("AIPlayerSerice: AddAIPlayer - current gamemode is not PvP");
            return null;
        }
        if (GetNextEnemyInfo(out HeroesType type, out var equipment))
            return AddAIPlayer(type, equipment);
        Log.Error("AIPlayerSerice: AddAIPlayer - failed to get next enemy info");
        return null;
    }

    public HeroBuilder AddAIPlayer(HeroesType type, IReadOnlyList<(PartType Type, int Level)> equipment)
    {
        HeroBuilder hero = _heroBuilder.CreateHero(type);
        foreach ((PartType part, int level) in equipment)
            hero.Equip(part, level);
        _aiPlayers.Add(hero);
        return hero;
    }

    public bool IsAnyAIPlayerAlive()
    {
        if (_currentGamemode?.Type == Gamemode.PvP)
            return _aiPlayers.Exists(hero => hero.IsValid && IsAlive(hero.Value));
        Log.Error("AIPlayerSerice: IsAnyAIPlayerAlive - current gamemode is not PvP");
        return false;
    }

    /// <summary>A made-up player's rating, not far from the given one.</summary>
    public int GetRandomRating(int startRating)
    {
        if (_settings?.ratingGenSettings is not { } rules)
            return startRating;
        int steps = _chance.Next(rules.minMaxDiff[0], rules.minMaxDiff[1] + 1);
        return Math.Max(rules.minPossibleRating, Math.Max(rules.minPossibleRating, startRating) + rules.multipleOf * steps);
    }

    /// <summary>An opponent is good for one duel.</summary>
    public void Dispose()
    {
        if (_currentGamemode?.Type == Gamemode.PvP)
            ClearNextEnemyInfo();
        // That of the next scene may be there already.
        if (_dataProvider?.Value == this)
            _dataProvider.SetValue(null);
    }

    private static bool IsAlive(PlayerHero hero) =>
        hero.PlayerSharedData.IsInBattle
        && hero.PlayerSharedData.ecsWorld is var world
        && world.TryUnpack(hero.Entity, out int entity)
        && !world.Pool<DestroyTag>().Has(entity);
}
