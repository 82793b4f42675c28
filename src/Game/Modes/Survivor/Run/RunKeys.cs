using Engine.Input;
using Engine.Scenes;

namespace Game.Modes.Survivor.Run;

/// <summary>For tests: F7 ends the wave, F8 wins the run, F9 loses it.</summary>
internal sealed class RunKeys : Component
{
    private GameLoopStateMachineService _run = null!;

    public void Construct(GameLoopStateMachineService run) => _run = run;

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
