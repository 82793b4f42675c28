using Game.Battle.Waves;
using Game.Shell.Phases;
using Orix.Addressed;

namespace Game.Modes.Survivor;

/// <summary>A phase that is played wave by wave in one arena.</summary>
public sealed class SurvivorGameData : ABasePhaseData
{
    public override string __GameScene => "GameSurvivor";
    public override bool __IsBattleable => true;

    public string name { get; init; } = "";
    public ObjectReference<SurvivorLevelCtrl>? Level { get; init; }
    public ObjectReference<ActData>? ActWaves { get; init; }

    /// <summary>Of all acts before this one.</summary>
    public int PrevActsWavesSum { get; init; }
    public bool LockRewards { get; init; }
    public float RewardGPlayPause { get; init; }

    /// <summary>Seconds of calm after each wave.</summary>
    public float StateWaveChill { get; init; }
}
