using Engine.Diagnostics;
using Game.Kinds;
using Game.Shell.Phases;

namespace Game.Hero.Roster;

// Battles that are played wave by wave. A phase may begin with a stretch of waves that wins a hero; the waves after it then
// repeat for ever, and both stretches are counted apart.
public sealed partial class HeroesService
{
    public int ActiveHeroNextWaveIndex => ActiveHero?.nextWaveIndex ?? 0;
    public int ActiveHeroWavesComplete => ActiveHero?.wavesCompleted ?? 0;

    public bool IsArenaOpen => FindWaves() is { } phase && TotalFloorsCompleteByAllHeroes >= phase.OpensAfterFloors;

    /// <summary>The waves of the best run in the arena. Whoever has won its act once has finished them all for good.</summary>
    public int BestInArena => ActiveHeroWavesComplete >= TotalWavesNumber ? Math.Max(TotalWavesNumber, 0) : NextWaveNumber - 1;

    /// <summary>How far the best run in the arena went.</summary>
    public HeroBattleWaveAmountData GetArenaAmountData() =>
        new()
        {
            fromAmount = 1,
            nextNrToBattle = BestInArena + 1,
            maxAmount = Math.Max(TotalWavesNumber, 0),
            HideHeroUnlocker =
                FindWaves() is not { } phase
                || phase.unlockHero == HeroesType.None
                || IsPastUnlock(phase, ActiveHeroNextWaveIndex),
            IsPlayable = IsArenaOpen,
        };

    /// <summary>As the player is told, from 1; -1 if the next battle has no waves to count.</summary>
    public int NextWaveNumber
    {
        get
        {
            if (FindWaves() is not { } phase)
                return -1;
            int wave = ActiveHeroNextWaveIndex;
            return IsPastUnlock(phase, wave) ? wave - phase.wavesAmountToUnlock + 1 : wave + 1;
        }
    }

    /// <summary>Of the stretch that is being played; -1 if the next battle has no waves to count.</summary>
    public int TotalWavesNumber
    {
        get
        {
            if (FindWaves() is not { } phase)
                return -1;
            if (phase.unlockHero == HeroesType.None)
                return phase.TotalWaves;
            return IsPastUnlock(phase, ActiveHeroNextWaveIndex)
                ? phase.TotalWaves - phase.wavesAmountToUnlock
                : phase.wavesAmountToUnlock;
        }
    }

    /// <param name="simulated">Only tried out, which may not win a hero.</param>
    /// <returns>False if it was refused for that; then nothing has changed.</returns>
    public bool OnWaveComplete(bool simulated)
    {
        if (FindWaves() is not { } phase)
            return true;
        int next = ActiveHeroNextWaveIndex + 1;
        bool winsHero = phase.unlockHero != HeroesType.None;
        if (winsHero && next == phase.wavesAmountToUnlock)
        {
            if (simulated)
            {
                Log.Warning(
                    ">>><color=red> PLEASE, use normal battle mode.</color><color=yellow>This request is ignored!</color>"
                );
                return false;
            }
            Progression.TryUnlockHero(phase.unlockHero, defaultHero: false);
        }
        else if (winsHero)
            Log.Info(
                $"<color=yellow>need to complete {phase.wavesAmountToUnlock - next} waves before unlock: {phase.unlockHero}</color>"
            );
        if (next >= phase.TotalWaves)
            next = winsHero ? phase.wavesAmountToUnlock : 0;
        Progression.SetNextWaveIndex(next);
        Progression.OnWaveComplete();
        return true;
    }

    private static bool IsPastUnlock(SurvivorGameData phase, int wave) =>
        phase.unlockHero != HeroesType.None && wave >= phase.wavesAmountToUnlock;

    private SurvivorGameData? FindWaves() =>
        master?.GetPhaseData(GetEndGamePhaseIndexHero(ActiveHeroType), out SurvivorGameData? phase) == true ? phase : null;
}
