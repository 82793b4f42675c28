/*
 * Loads the act and the level of the current phase, creates the level in the scene and sets its
 * light. Initialize must run first: until then, or when the phase data is of another kind, the
 * properties give null, empty, zero or false. Dispose unloads both assets.
 */
using Engine.Composition;
using Engine.Diagnostics;
using Engine.Scenes;
using Game.Battle.Waves;
using Game.Shell.Phases;
using Gloomhold;
using Orix.Addressed;

namespace Game.Modes.Survivor;

/// <summary>Puts the arena of the phase into the scene, and knows the act that is fought there.</summary>
public sealed class CreateLevelService(StraelSceneModuleRunner sceneModule, Scene scene, LightManager lightManager)
    : IInitializable,
        IDisposable
{
    private SurvivorGameData? _phaseData;

    public ActData? GetCurrentActWavesData { get; private set; }
    public SurvivorLevelCtrl? LevelInstance { get; private set; }
    public bool RewardsAreLocked => _phaseData is { LockRewards: true };
    public float RewardGamePlayPause => _phaseData?.RewardGPlayPause ?? 0;
    public float StateWaveChill => _phaseData?.StateWaveChill ?? 0;
    public string ActGUID => _phaseData?.ActWaves?.AssetGUID ?? "";
    public string ActName => _phaseData?.name ?? "";
    public int PrevActsWavesSum => _phaseData?.PrevActsWavesSum ?? 0;

    public void Initialize()
    {
        _phaseData = sceneModule.PhaseData as SurvivorGameData;
        if (_phaseData is null)
        {
            Log.Error("CreateLevelPrefabService - input data isn't SurvivorGameData");
            return;
        }
        // Neither asset is loaded when the level reference is missing or invalid, though the
        // values read from _phaseData stay available.
        if (_phaseData.Level is not { IsValid: true })
        {
            Log.Error($"CreateLevelPrefabService - Prefab of level {sceneModule.PhaseIndex} is null");
            return;
        }
        // The act is set before the level is loaded, so it can be there while LevelInstance is
        // null: if the level has no template, the method ends below.
        GetCurrentActWavesData = AssetsDB.Manager.Load(_phaseData.ActWaves);
        if (AssetsDB.Manager.Load(_phaseData.Level)?.Object.Template is not { } level)
            return;
        LevelInstance = level.Create(scene).Require<SurvivorLevelCtrl>();
        lightManager.SetLightSetting(LevelInstance.ArenaData.lightType);
    }

    public void Dispose()
    {
        AssetsDB.Manager.Unload(_phaseData?.ActWaves);
        AssetsDB.Manager.Unload(_phaseData?.Level);
    }
}
