using Game.Battle.Waves;
using Game.Kinds;
using Game.Shell.Popups;
using Orix.Addressed;

namespace Game.Shell.Phases;

/// <summary>A phase that is played wave by wave in one arena.</summary>
public sealed class SurvivorGameData : ARunGameData
{
    public override string __GameScene => "GameSurvivor";
    public override bool __IsBattleable => true;
    public override ConfirmationPreset LeaveQuestion => ConfirmationPreset.LeaveArena;

    public ObjectReference<SurvivorLevelCtrl>? Level { get; init; }
    public ObjectReference<ActData>? ActWaves { get; init; }

    /// <summary>So many floors must be won before.</summary>
    public int OpensAfterFloors { get; init; }

    /// <summary>As the player is told.</summary>
    public int TotalWaves { get; init; }

    /// <summary>Of all acts before this one.</summary>
    public int PrevActsWavesSum { get; init; }
    public HeroesType hero { get; init; }
    public HeroesType unlockHero { get; init; } = HeroesType.None;
    public int wavesAmountToUnlock { get; init; }
    public string QuestRewardsFileName { get; init; } = "";

    // What all acts share is written into each of them.
    public bool LockRewards { get; set; }
    public float RewardGPlayPause { get; set; }

    /// <summary>Seconds of calm after each wave.</summary>
    public float StateWaveChill { get; set; }
}
