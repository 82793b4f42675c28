using Game.Profile.Saves;
using Toolkit.Features;

namespace Game.Modes.Floors.Chest;

/// <summary>Victories fill a chest, step by step. Nobody has put anything into the chests yet.</summary>
public sealed class CasinoChestRewardService : AScriptableObjectFeature
{
    private SavesService _savesService = null!;
    private SavesServiceV2 _savesServiceV2 = null!;

    /// <summary>The victories that each chest takes; the last number holds for all further ones.</summary>
    public int[] winStepToOpen { get; init; } = [];

    public override void Install(IDiProvider diProvider)
    {
        base.Install(diProvider);
        if (diProvider is InjectDiProvider { Container: { } container })
            (_savesService, _savesServiceV2) = (container.Resolve<SavesService>(), container.Resolve<SavesServiceV2>());
    }

    /// <summary>Takes the victories since the last call into account.</summary>
    public CasinoChestRewardData NextChestProgressionStep()
    {
        int wins = _savesService.ActualData.SurvivorData.ActWinLoseAmount.WinAmount;
        CasinoChestData saved = _savesServiceV2.GetDataOrDefault<CasinoChestData>();
        (int current, int next, int length) = GetWinProgress(winStepToOpen, wins);
        bool isNew = saved.StepAmount < wins;
        saved.StepAmount = Math.Max(saved.StepAmount, wins);
        return new CasinoChestRewardData(isNew ? current : next, next, length, NoReward.Instance);
    }

    /// <summary>The chest is full when the next position is the sector's length.</summary>
    public static (int Current, int Next, int SectorLength) GetWinProgress(IReadOnlyList<int> stepsToOpen, int winCounter)
    {
        if (stepsToOpen.Count == 0)
            return default;
        if (winCounter == 0)
            return (0, 0, stepsToOpen[0]);
        int sector = 0;
        int before = 0;
        while (sector < stepsToOpen.Count - 1 && winCounter > before + stepsToOpen[sector])
            before += stepsToOpen[sector++];
        int current = (winCounter - before - 1) % stepsToOpen[sector];
        return (current, current + 1, stepsToOpen[sector]);
    }
}
