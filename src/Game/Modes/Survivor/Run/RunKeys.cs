using Engine.Input;
using Engine.Scenes;
using Game.Battle.Display;
using Game.Battle.Waves;

namespace Game.Modes.Survivor.Run;

/// <summary>For tests: F6 brings the next level, F7 ends the wave, F8 wins the run, F9 loses it.</summary>
internal sealed class RunKeys : Component
{
    private GameLoopStateMachineService _run = null!;
    private ExpService _exp = null!;
    private ExpProgressData _levels = null!;

    public void Construct(GameLoopStateMachineService run, ExpService exp, ExpProgressData levels) =>
        (_run, _exp, _levels) = (run, exp, levels);

    protected override void EveryFrame()
    {
        foreach (InputEvent happened in Loop.Get<InputState>().Events)
            if (happened.Kind == InputKind.KeyDown)
                Do(happened.Code);
    }

    private void Do(string? key)
    {
        switch (key)
        {
            case "F6":
                _exp.Transfer(_levels.GetExpAmountToNextLevel(_exp.Total));
                break;
            case "F7":
                _run.SkipCurrWave();
                break;
            case "F8":
                _run.EndNow(isWon: true);
                break;
            case "F9":
                _run.EndNow(isWon: false);
                break;
        }
    }
}
