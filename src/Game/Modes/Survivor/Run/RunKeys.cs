using Game.Battle.Display;
using Game.Battle.Waves;
using Game.Shell.DebugTools;

namespace Game.Modes.Survivor.Run;

/// <summary>For tests: F6 brings the next level, F7 ends the wave, F8 wins the run, F9 loses it.</summary>
internal sealed class RunKeys : TestKeys
{
    public void Construct(GameLoopStateMachineService run, ExpService exp, ExpProgressData levels)
    {
        On("F6", () => exp.Transfer(levels.GetExpAmountToNextLevel(exp.Total)));
        On("F7", run.SkipCurrWave);
        On("F8", () => run.EndNow(isWon: true));
        On("F9", () => run.EndNow(isWon: false));
    }
}
